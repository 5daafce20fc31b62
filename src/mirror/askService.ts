import type { DocumentNode, OperationVariables, TypedDocumentNode } from '@apollo/client'
import { graphqlClient } from '@/core/graphqlClient'
import type { Currency } from '@/core/graphqlDocuments'

/**
 * Queries the service without the client's cache, which must not hold these long replies. An equal query that is still
 * pending is not shared, since the list may have changed after it was sent.
 */
export const askService = <Data, Variables extends OperationVariables>(
  typedDocument: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => {
  // The client's own types cannot follow variables that are not known yet; this function's arguments check them.
  const query: DocumentNode = typedDocument
  return graphqlClient.query<Data>({
    query,
    variables,
    fetchPolicy: 'no-cache',
    errorPolicy: 'all',
    context: { queryDeduplication: false },
  })
}

interface NewestPage {
  readonly username: string
  readonly toCurrency: Currency
  readonly first: number
  readonly after?: string
}

/** The variables of a query for a page of the collection or the wantlist, newest first. */
export const newestFirst = ({ after = '', ...page }: NewestPage) =>
  ({ ...page, after, orderBy: { direction: 'DESC', field: 'ADDED' }, imagesFirst2: 1 }) as const
