export { BuyerSettings } from './BuyerSettings'
