export { ShippingAndSellerTerms } from './ShippingAndSellerTerms'
