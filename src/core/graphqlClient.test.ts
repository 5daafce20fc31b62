import { gql } from '@apollo/client'
import { settings } from '@/platform/settings'
import { graphqlClient } from './graphqlClient'
import { SessionEnded } from './SessionEnded'
import { endSession } from './sessionEnd'
import { setItem } from './storage'
import { removeStoredIdentity } from './storedIdentity'

jest.mock('./getToken', () => ({
  getToken: async (refused?: string) => (refused ? 'Bearer new' : 'Bearer old'),
}))
jest.mock('@/platform/hash', () => ({ sha256: async () => 'hash' }))

type Sent = { operationName: string; headers: Record<string, string> }
let sent: Sent[]
let answers: (() => Response)[]

const data = (value: unknown) => () => Response.json({ data: value })
const lost = () => {
  throw new TypeError('Network request failed')
}
const signIn = (id: number) => setItem('UserIdentity', JSON.stringify({ id, username: `user ${id}` }))

beforeEach(async () => {
  settings.outsideAddress = ''
  sent = []
  answers = []
  globalThis.fetch = async (_, options) => {
    const { operationName } = JSON.parse(String(options?.body))
    sent.push({ operationName, headers: Object.fromEntries(new Headers(options?.headers)) })
    const answer = answers.shift()
    if (!answer) throw new Error('Nothing more was expected.')
    return answer()
  }
  removeStoredIdentity()
  await graphqlClient.clearStore()
})

const reviews = gql`
  query Reviews {
    reviews {
      user {
        id
        username
      }
    }
  }
`

test('each reviewer keeps their own name', async () => {
  const users = [
    { user: { __typename: 'User', id: 'a', username: 'nora' }, __typename: 'Review' },
    { user: { __typename: 'User', id: 'b', username: 'sam' }, __typename: 'Review' },
  ]
  answers = [data({ reviews: users })]
  await graphqlClient.query({ query: reviews })
  expect(graphqlClient.readQuery({ query: reviews })).toEqual({ reviews: users })
})

test('a record without an id is cached under the field that asked for it, with all the fields that came', async () => {
  const cart = (fields: string) => gql(`query Cart { cart { ${fields} } }`)
  answers = [
    data({ cart: { __typename: 'Cart', count: 4 } }),
    data({ cart: { __typename: 'Cart', total: 9 } }),
  ]
  await graphqlClient.query({ query: cart('count') })
  await graphqlClient.query({ query: cart('total') })
  expect(graphqlClient.readQuery({ query: cart('count total') })).toMatchObject({
    cart: { count: 4, total: 9 },
  })
})

test('the next user gets nothing from the cache of the former one', async () => {
  const mark = gql`
    query Mark {
      inWantlist
    }
  `
  await signIn(1)
  answers = [data({ inWantlist: true }), data({ inWantlist: false })]
  await graphqlClient.query({ query: mark })
  await signIn(2)
  const { data: seen } = await graphqlClient.query({ query: mark })
  expect(seen).toEqual({ inWantlist: false })
  expect(sent.map(({ headers }) => headers['vellomi-authenticated-user-id'])).toEqual(['1', '2'])
})

test('after a sign-out only the queries that are still shown are sent again', async () => {
  jest.useFakeTimers()
  await signIn(1)
  const names = ['Leaving', 'Staying']
  answers = [...names, 'Staying'].map(() => data({ inWantlist: true }))
  const [leaving, staying] = names.map((name) =>
    graphqlClient.watchQuery({ query: gql(`query ${name} { inWantlist }`) }).subscribe(() => {}),
  )
  await jest.advanceTimersByTimeAsync(100)
  removeStoredIdentity()
  await jest.advanceTimersByTimeAsync(100)
  leaving?.unsubscribe()
  await jest.advanceTimersByTimeAsync(2000)
  expect(sent.map(({ operationName }) => operationName)).toEqual([...names, 'Staying'])
  staying?.unsubscribe()
  jest.useRealTimers()
})

test('a refused query is asked once, and again only when the service may have recovered', async () => {
  const refused = (status: number) => () => Response.json({ errors: [{ message: 'No.' }] }, { status })
  const ask = () => graphqlClient.query({ query: gql('query Release { release }') })
  answers = [refused(422), data({ release: 1 })]
  await expect(ask()).rejects.toThrow()
  expect(sent).toHaveLength(1)

  answers = [refused(503), refused(429), data({ release: 1 })]
  await expect(ask()).resolves.toMatchObject({ data: { release: 1 } })
})

test('a lost reply repeats a query and a removal, but never what adds something', async () => {
  answers = [lost, data({ inWantlist: true })]
  await graphqlClient.query({ query: gql('query Mark { inWantlist }') })

  answers = [lost, data({ remove: true })]
  await graphqlClient.mutate({ mutation: gql('mutation RemoveReleaseFromWantlist { remove }') })

  answers = [lost, data({ add: true })]
  await expect(graphqlClient.mutate({ mutation: gql('mutation AddCollectionItem { add }') })).rejects.toThrow(
    'Network request failed',
  )
  expect(sent.map(({ operationName }) => operationName)).toEqual([
    'Mark',
    'Mark',
    'RemoveReleaseFromWantlist',
    'RemoveReleaseFromWantlist',
    'AddCollectionItem',
  ])
})

const unauthenticated = (...path: string[]) => ({
  message: 'Sign in first.',
  path,
  extensions: { code: 'UNAUTHENTICATED' },
})

test.each([
  ['a status', () => new Response('', { status: 401 }), ['Bearer old', 'Bearer new']],
  ['an error', () => Response.json({ errors: [unauthenticated('add')] }), ['Bearer old', 'Bearer new']],
  [
    'an error beside what was done',
    () => Response.json({ data: { add: { owner: null } }, errors: [unauthenticated('add', 'owner')] }),
    ['Bearer old'],
  ],
])('a token refused by %s is replaced once, unless the write was carried out', async (_, refusal, tokens) => {
  await signIn(1)
  answers = [refusal, refusal]
  const mutation = gql('mutation AddCollectionItem { add { owner } }')
  await expect(graphqlClient.mutate({ mutation })).rejects.toThrow()
  expect(sent.map(({ headers }) => headers['authorization'])).toEqual(tokens)
})

test('nothing is sent again, and no reply arrives, once its session has ended', async () => {
  const add = () => graphqlClient.mutate({ mutation: gql('mutation AddCollectionItem { add }') })
  await signIn(1)
  for (const answer of [
    () => Response.json({ errors: [{ message: 'PersistedQueryNotFound' }] }),
    data({ add: true }),
  ]) {
    answers = [
      () => {
        void endSession()
        return answer()
      },
      data({ add: true }),
    ]
    await expect(add()).rejects.toThrow(SessionEnded)
  }
  expect(sent).toHaveLength(2)
})

test('without an account a request carries neither token nor id', async () => {
  answers = [data({ inWantlist: null })]
  await graphqlClient.query({ query: gql('query Mark { inWantlist }') })
  expect(sent[0]?.headers).not.toHaveProperty('authorization')
  expect(sent[0]?.headers).not.toHaveProperty('vellomi-authenticated-user-id')
})
