// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.

import { queryHooks } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'

export type StyleDetailsVariables = { name?: string | null }
export type StyleDetailsData = {
  __typename?: 'Query'
  style: {
    __typename?: 'Style'
    vellomiId: number
    name: string | null
    description: string | null
    genre: { __typename?: 'Genre'; name: string | null } | null
  } | null
}

export const StyleDetailsDocument = graphqlDocument<StyleDetailsData, StyleDetailsVariables>(
  'query StyleDetails($name:String){style(name:$name){vellomiId name description genre{name}}}',
)

export const { useWatched: useStyleDetailsQuery, useDeferred: useStyleDetailsLazyQuery } =
  queryHooks(StyleDetailsDocument)
