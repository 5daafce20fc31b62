export { CollectionSetting } from './webPages'
