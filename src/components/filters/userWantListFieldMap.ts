import type { WantlistOrderByField } from '@/core/graphqlDocuments'

/**
 * The sort labels of the wantlist, and what the service sorts by for each. No screen uses them, since `wantlistView`
 * sorts the stored list.
 */
export const userWantListFieldMap: Readonly<Record<string, WantlistOrderByField>> = {
  Artist: 'ARTIST',
  Year: 'YEAR',
  Title: 'TITLE',
  'Date Added': 'ADDED',
  Label: 'LABEL',
  'Catalog Number': 'CATNO',
}
