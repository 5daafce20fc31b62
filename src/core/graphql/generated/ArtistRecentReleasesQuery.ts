// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { OrderByDirection } from './schema'

export type ArtistRecentReleasesQueryVariables = {
  vellomiId?: number | null
  page: number
  sort_order?: OrderByDirection | null
  per_page: number
}
export type ArtistRecentReleasesQueryData = {
  __typename?: 'Query'
  artist: {
    __typename?: 'Artist'
    releases: {
      __typename?: 'ArtistReleases'
      releaseGroups: {
        __typename?: 'ArtistReleaseGroups'
        releaseGroupsByHeader: Array<{
          __typename?: 'ArtistReleaseGroupsOfHeader'
          releaseGroupDescriptions: Array<{
            __typename?: 'ArtistReleaseGroup'
            releaseCount: number | null
            keyRelease: {
              __typename?: 'Release'
              vellomiId: number
              title: string | null
              primaryArtists: Array<{
                __typename?: 'ReleaseArtist'
                displayName: string | null
              } | null> | null
              country: string | null
              images: {
                __typename?: 'ImageConnection'
                edges: Array<{
                  __typename?: 'ImageEdge'
                  node: {
                    __typename?: 'Image'
                    thumbnail: { __typename?: 'ImageSize'; webpUrl: string | null } | null
                  } | null
                } | null>
              } | null
              id: string
              masterRelease: { __typename?: 'MasterRelease'; vellomiId: number; id: string } | null
              inWantlist: { __typename?: 'WantlistItem'; addedAt: string | null } | null
              collectionItems: { __typename?: 'CollectionItemConnection'; totalCount: number } | null
            } | null
          } | null> | null
        } | null> | null
        paginationInfo: {
          __typename?: 'ArtistReleaseGroupPaginationInfo'
          keyReleaseIds: Array<number | null> | null
        } | null
      } | null
    } | null
  } | null
}

export const ArtistRecentReleasesQueryDocument = graphqlDocument<
  ArtistRecentReleasesQueryData,
  ArtistRecentReleasesQueryVariables
>(
  'query ArtistRecentReleasesQuery($vellomiId:Int$page:Int!$sort_order:OrderByDirection$per_page:Int!){artist(vellomiId:$vellomiId){releases(creditCategory:"Releases"){releaseGroups(paginationInfo:{artistPages:[]orderBy:{field:YEAR direction:$sort_order}desiredPage:$page perPage:$per_page allHeaders:[{headerName:"Albums" headerType:RELEASETYPE}{headerName:"Singles & EPs" headerType:RELEASETYPE}{headerName:"Compilations" headerType:RELEASETYPE}{headerName:"Videos" headerType:RELEASETYPE}{headerName:"Miscellaneous" headerType:RELEASETYPE}{headerName:"Mixes" headerType:RELEASETYPE}{headerName:"DJ Mixes" headerType:RELEASETYPE}{headerName:"Videos" headerType:RELEASETYPE}]}){releaseGroupsByHeader{releaseGroupDescriptions{releaseCount keyRelease{vellomiId title primaryArtists{displayName}country images(first:1){edges{node{thumbnail{webpUrl}}}}id masterRelease{vellomiId id}inWantlist{addedAt}collectionItems(first:1){totalCount}}}}paginationInfo{keyReleaseIds}}}}}',
)

export const {
  useWatched: useArtistRecentReleasesQuery,
  useDeferred: useArtistRecentReleasesQueryLazyQuery,
} = queryHooks(ArtistRecentReleasesQueryDocument)
