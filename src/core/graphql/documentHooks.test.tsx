import { ApolloLink, Observable } from '@apollo/client'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { graphqlClient } from '../graphqlClient'
import { useGenreDetailsLazyQuery } from '../graphqlDocuments'

/** A client whose requests wait, by the name of the genre that they ask for, until they are answered. */
function setUp() {
  const waiting = new Map<string, (reply: { data: object } | Error) => void>()
  const link = new ApolloLink(
    ({ variables }) =>
      new Observable((observer) => {
        waiting.set(variables['name'], (reply) => {
          if (reply instanceof Error) return observer.error(reply)
          observer.next(reply)
          observer.complete()
        })
      }),
  )
  graphqlClient.setLink(link)
  void graphqlClient.cache.reset()
  const genre = (name: string) => ({
    data: { genre: { __typename: 'Genre', vellomiId: 1, name, description: '', styles: [] } },
  })
  return { waiting, genre }
}

test('each run of a deferred query gets its own outcome, and the state follows the latest', async () => {
  const { waiting, genre } = setUp()
  const { result } = renderHook(() => useGenreDetailsLazyQuery({ fetchPolicy: 'no-cache' }))
  expect(result.current[1]).toEqual({ loading: false, called: false })

  const [run] = result.current
  let runs: ReturnType<typeof run>[] = []
  act(() => {
    runs = ['Jazz', 'Rock', 'Folk'].map((name) => run({ variables: { name } }))
  })
  expect(result.current[1]).toMatchObject({ loading: true, called: true })
  await waitFor(() => expect(waiting.size).toBe(3))
  await act(async () => {
    waiting.get('Folk')?.(genre('Folk'))
    waiting.get('Rock')?.(new Error('No connection'))
    waiting.get('Jazz')?.(genre('Jazz'))
    await Promise.all(runs)
  })
  const outcomes = await Promise.all(runs)
  expect(outcomes.map(({ data, error }) => data?.genre?.name ?? error?.message)).toEqual([
    'Jazz',
    'No connection',
    'Folk',
  ])
  expect(result.current[1]).toMatchObject({ loading: false, data: { genre: { name: 'Folk' } } })
  expect(result.current[0]).toBe(run)
})

test('cached data is shown until the service has answered, and later runs obey the next policy', async () => {
  const { waiting, genre } = setUp()
  const options = { fetchPolicy: 'cache-and-network', nextFetchPolicy: 'cache-first' } as const
  const variables = { name: 'Jazz' }
  const stored = { genre: { name: 'Jazz' } }

  for (const dataBeforeReply of [undefined, stored]) {
    const { result } = renderHook(() => useGenreDetailsLazyQuery(options))
    let outcome: Promise<unknown> | undefined
    act(() => {
      outcome = result.current[0]({ variables })
    })
    await waitFor(() => expect(waiting.size).toBe(1))
    expect(result.current[1]).toMatchObject({
      loading: true,
      ...(dataBeforeReply && { data: dataBeforeReply }),
    })
    await act(async () => {
      waiting.get('Jazz')?.(genre('Jazz'))
      await outcome
    })
    waiting.clear()

    await act(() => result.current[0]({ variables }))
    expect(waiting.size).toBe(0)
    expect(result.current[1]).toMatchObject({ loading: false, data: stored })
  }
})
