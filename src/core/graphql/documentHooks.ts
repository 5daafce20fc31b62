import type {
  DefaultContext,
  DocumentNode,
  ErrorLike,
  ErrorPolicy,
  FetchPolicy,
  OperationVariables,
  TypedDocumentNode,
} from '@apollo/client'
import { useMutation, useQuery } from '@apollo/client/react'
import { useCallback, useEffect, useRef, useState } from 'react'
import { graphqlClient as client } from '../graphqlClient'

type RequestOptions = {
  fetchPolicy?: FetchPolicy | 'cache-and-network'
  /** Of every run but the first, unless that run names a policy itself. */
  nextFetchPolicy?: FetchPolicy | 'cache-and-network'
  errorPolicy?: ErrorPolicy
  context?: DefaultContext
}

type WatchedOptions = RequestOptions & {
  skip?: boolean
  notifyOnNetworkStatusChange?: boolean
}

/** Options that may be left out when every variable may. */
type OptionsWith<TVariables, TOptions> = {} extends TVariables
  ? [options?: TOptions & { variables?: TVariables }]
  : [options: TOptions & { variables: TVariables }]

export type QueryOutcome<TData> = { data?: TData; error?: ErrorLike }

/** The watched and the deferred hook of a query. */
export function queryHooks<TData, TVariables extends OperationVariables>(
  typedDocument: TypedDocumentNode<TData, TVariables>,
) {
  // The client's own types cannot follow variables that are not known yet; the hooks' arguments check them.
  const query: DocumentNode = typedDocument

  /** Runs the query with its component and follows the result. */
  function useWatched(...[options]: OptionsWith<TVariables, WatchedOptions>) {
    return useQuery<TData>(query, { ...options, client })
  }

  /**
   * Runs the query when asked to. Unlike the client's own deferred hook it takes all options with each run too,
   * and every run yields its outcome, also when another one follows or the component goes away. A failure is
   * an outcome.
   */
  function useDeferred(options?: RequestOptions & { variables?: TVariables }) {
    const [state, setState] = useState<QueryOutcome<TData> & { loading: boolean; called: boolean }>({
      loading: false,
      called: false,
    })
    const runCount = useRef(0)
    const hookOptions = useRef(options)
    useEffect(() => {
      hookOptions.current = options
    })

    // Callers' effects depend on this function, so it has to stay the same.
    const run = useCallback(
      async (...[runOptions]: OptionsWith<TVariables, RequestOptions>): Promise<QueryOutcome<TData>> => {
        const { fetchPolicy, nextFetchPolicy, ...request } = { ...hookOptions.current, ...runOptions, query }
        const thisRun = ++runCount.current
        const policy = runOptions?.fetchPolicy ?? ((thisRun > 1 && nextFetchPolicy) || fetchPolicy)
        const storedFirst = policy === 'cache-and-network'

        const stored = storedFirst ? client.readQuery<TData>(request) : null
        setState({ data: stored ?? undefined, loading: true, called: true })
        const outcome = await client
          .query<TData>({ ...request, fetchPolicy: storedFirst ? 'network-only' : policy })
          .catch((error: ErrorLike) => ({ data: undefined, error }))
        if (thisRun === runCount.current) setState({ ...outcome, loading: false, called: true })
        return outcome
      },
      [],
    )

    return [run, state] as const
  }

  return { useWatched, useDeferred }
}

/** The hook of a mutation: a function that sends it, and the state of the last one sent. */
export function mutationHook<TData, TVariables extends OperationVariables>(
  document: TypedDocumentNode<TData, TVariables>,
) {
  return function useSend(options?: Omit<useMutation.Options<TData, TVariables>, 'variables'>) {
    return useMutation(document, { ...options, client })
  }
}
