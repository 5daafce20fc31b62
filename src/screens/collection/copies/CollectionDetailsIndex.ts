export { CollectionDetails } from './CollectionDetails'
export { EditCollectionDetails } from './EditCollectionDetails'
