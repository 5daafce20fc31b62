import { CollectionItemOrderByField } from '@/core/graphqlDocuments'

/** The sort labels of the collection screen, and what the service sorts by for each. */
export const collectionSortFieldMap: Readonly<Record<string, CollectionItemOrderByField>> = {
  Artist: 'ARTIST',
  Year: 'YEAR',
  Title: 'TITLE',
  'Date Added': 'ADDED',
  Label: 'LABEL',
  Format: 'FORMAT',
  Rating: 'RATING',
  'Catalog Number': 'CATNO',
  'Maximum value': 'MAXIMUMVALUE',
  'Minimum value': 'MINIMUMVALUE',
  'Median value': 'MEDIANVALUE',
}
