export { SellerInventory } from './SellerInventory'
