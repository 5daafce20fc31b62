import type { DocumentNode, OperationVariables, TypedDocumentNode } from '@apollo/client'
import { graphqlClient } from '@/core/graphqlClient'

/**
 * Asks the service itself, and keeps its long replies out of the client's cache. An equal question that is still
 * unanswered does not count, since the list may have changed after it.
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
