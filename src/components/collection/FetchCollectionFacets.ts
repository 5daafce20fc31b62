import { useCollectionItemsFacetsQuery, type CollectionItemsFacetsVariables } from '@/core/graphqlDocuments'

/**
 * The counts for the filters of a user's collection; nothing until they have arrived. No screen uses them, since
 * `produceFilterOption` counts the stored list.
 */
export function FetchCollectionFacets(
  username: string,
  search: string,
  folderId: number,
  filters: CollectionItemsFacetsVariables['filters'],
) {
  return useCollectionItemsFacetsQuery({ variables: { username, search, folderId, filters } }).data
}
