export { PublicCollection } from './PublicCollection'
export { PublicWantlist } from './PublicWantlist'
