export { MarketplaceListing } from './MarketplaceListing'
