export { EditInventoryBottomsheet } from '../form/EditInventoryBottomsheet'
export { SelfInventoryDetails } from './SelfInventoryDetails'
