import { ApolloClient, ApolloLink, HttpLink, InMemoryCache, ServerError } from '@apollo/client'
import { PersistedQueryLink } from '@apollo/client/link/persisted-queries'
import { RetryLink } from '@apollo/client/link/retry'
import { OperationTypeNode } from 'graphql'
import { timeout } from 'rxjs'
import { bugReporter } from '@/platform/bugReporter'
import { sha256 } from '@/platform/hash'
import { settings } from '@/platform/settings'
import {
  authLink,
  errorLink,
  renewalLink,
  sameSessionLink,
  sessionLink,
  shouldRetryError,
} from './graphqlLinks'
import { logAppError } from './logAppError'
import { onStoredIdentityChange, storedIdentity } from './storedIdentity'

const TIME_LIMIT = 30_000

/** Other mutations would add the same thing again when only the reply was lost. */
const REPEATABLE_MUTATIONS = ['RemoveCollectionItemMutation', 'RemoveReleaseFromWantlist']

/** To skip the retries while the user waits, pass `context: { isAskedOnce: true }`. */
const retryLink = new RetryLink({
  delay: { initial: 300, max: 30_000, jitter: true },
  attempts: {
    max: 5,
    retryIf: (error, { operationType, operationName = '', getContext }) =>
      !getContext().isAskedOnce &&
      !['TimeoutError', 'SessionEnded'].includes(error.name) &&
      // What the service refuses, such as a release that it lacks, it refuses again.
      (!ServerError.is(error) || shouldRetryError(error)) &&
      (operationType === OperationTypeNode.QUERY || REPEATABLE_MUTATIONS.includes(operationName)),
  },
})

const timeLimitLink = new ApolloLink((operation, forward) =>
  forward(operation).pipe(timeout({ first: TIME_LIMIT })),
)

// Objects with an id are stored once. Those without one stay under the field that asked for them, where a later
// reply adds to their fields.
const cache = new InMemoryCache({
  // `AnyType` is made up, so that all types share its `merge`. The pattern misses the types that fragments ask for, as
  // with `... on Release`, so these are listed by name, too.
  possibleTypes: { AnyType: ['.*', 'Release', 'MasterRelease', 'Artist', 'Label'] },
  typePolicies: { AnyType: { merge: true } },
})

export const graphqlClient = new ApolloClient({
  clientAwareness: { name: 'rn-mobile-app' },
  cache,
  link: ApolloLink.from([
    new ApolloLink(bugReporter.graphqlRequestHandler),
    sessionLink,
    new PersistedQueryLink({ sha256 }),
    authLink,
    errorLink,
    renewalLink,
    retryLink,
    sameSessionLink,
    timeLimitLink,
    new HttpLink({ uri: `${settings.apiHost}/graphql` }),
  ]),
})

/** How long the pages take to close after a sign-out, in milliseconds. Their queries need not be sent again. */
const PAGES_GO = 1000

// Replies depend on the user. The stored id goes with each operation, so it tells whose replies the cache holds.
let askedBy = storedIdentity()?.id
onStoredIdentityChange(() => {
  const id = storedIdentity()?.id
  if (id === askedBy) return
  // Pending replies for a former user must not arrive; at a sign-in they already belong to the new one.
  const emptied = askedBy === undefined ? cache.reset() : graphqlClient.clearStore()
  askedBy = id
  const shown = graphqlClient.getObservableQueries()
  const askAgain = () => {
    const left = graphqlClient.getObservableQueries()
    // Each screen shows the failure of its own query, so there is nothing to report here.
    for (const query of shown) if (left.has(query)) query.refetch().catch(() => {})
  }
  emptied.then(
    () => void setTimeout(askAgain, id === undefined ? PAGES_GO : 0),
    (error: unknown) => logAppError(error, { fingerprint: 'graphqlClient|clearStore' }),
  )
})
