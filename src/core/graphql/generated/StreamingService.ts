// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
import type { StreamingServiceName } from './schema'

export type StreamingServiceVariables = {
  vellomiId?: number | null
  streamingServiceName?: StreamingServiceName | null
}
export type StreamingServiceData = {
  __typename?: 'Query'
  release: {
    __typename?: 'Release'
    streamingService: { __typename?: 'StreamingService'; id: string | null } | null
  } | null
}

export const StreamingServiceDocument = graphqlDocument<StreamingServiceData, StreamingServiceVariables>(
  'query StreamingService($vellomiId:Int$streamingServiceName:StreamingServiceName){release(vellomiId:$vellomiId){streamingService(streamingServiceName:$streamingServiceName){id}}}',
)

export const { useWatched: useStreamingServiceQuery, useDeferred: useStreamingServiceLazyQuery } =
  queryHooks(StreamingServiceDocument)
