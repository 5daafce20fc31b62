import type { TypedDocumentNode } from '@apollo/client'
import { Kind, parse } from 'graphql'

/** The document of a text. It is parsed when it is first used, so that loading it costs the start nothing. */
export function graphqlDocument<TData, TVariables>(source: string): TypedDocumentNode<TData, TVariables> {
  let document: TypedDocumentNode<TData, TVariables> | undefined
  return {
    kind: Kind.DOCUMENT,
    get definitions() {
      document ??= parse(source, { noLocation: true })
      return document.definitions
    },
  }
}
