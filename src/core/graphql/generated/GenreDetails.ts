// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type GenreDetailsVariables = { name?: string | null }
export type GenreDetailsData = {
  __typename?: 'Query'
  genre: {
    __typename?: 'Genre'
    vellomiId: number
    name: string | null
    description: string | null
    styles: Array<{ __typename?: 'Style'; name: string | null } | null> | null
  } | null
}

export const GenreDetailsDocument = graphqlDocument<GenreDetailsData, GenreDetailsVariables>(
  'query GenreDetails($name:String){genre(name:$name){vellomiId name description styles{name}}}',
)

export const { useWatched: useGenreDetailsQuery, useDeferred: useGenreDetailsLazyQuery } =
  queryHooks(GenreDetailsDocument)
