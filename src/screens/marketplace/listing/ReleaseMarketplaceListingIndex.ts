export { ReleaseMarketplaceListing } from './ReleaseMarketplaceListing'
