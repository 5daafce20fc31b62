// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type AppleMusicTrackListVariables = { appleMusicId: number }
export type AppleMusicTrackListData = {
  __typename?: 'Query'
  appleMusicTrackList: {
    __typename?: 'AppleMusicTrackList'
    tracks: Array<{
      __typename?: 'AppleMusicTrack'
      artistName: string | null
      previews: string | null
      id: string
      durationInMillis: number | null
      name: string | null
      trackNumber: number | null
      playParamsId: string | null
    } | null> | null
  } | null
}

export const AppleMusicTrackListDocument = graphqlDocument<
  AppleMusicTrackListData,
  AppleMusicTrackListVariables
>(
  'query AppleMusicTrackList($appleMusicId:Int!){appleMusicTrackList(appleMusicId:$appleMusicId){tracks{artistName previews id durationInMillis name trackNumber playParamsId}}}',
)

export const { useWatched: useAppleMusicTrackListQuery, useDeferred: useAppleMusicTrackListLazyQuery } =
  queryHooks(AppleMusicTrackListDocument)
