import { createIdentityClient, type Credentials } from './identity'

const mockSecrets = new Map<string, string>()

jest.mock('./secureStore', () => ({
  secureStore: {
    read: async (service: string) => mockSecrets.get(service) ?? null,
    write: async (service: string, secret: string) => void mockSecrets.set(service, secret),
    remove: async (service: string) => void mockSecrets.delete(service),
  },
}))

const client = createIdentityClient({ issuer: 'https://id.test', clientId: 'app', maxRetries: 0 })

const secondsFromNow = (seconds: number) => Math.floor(Date.now() / 1000) + seconds

const credentials = (life: number, changes: Partial<Credentials> = {}): Credentials => ({
  accessToken: 'old',
  tokenType: 'Bearer',
  expiresAt: secondsFromNow(life),
  refreshToken: 'first',
  idToken: 'who',
  ...changes,
})

const reply = (status: number, body: unknown) => ({ status, text: async () => JSON.stringify(body) })

/** An identity service that answers each token request as given, and notes the refresh tokens it got. */
const serve = (answer: () => unknown) => {
  const refreshTokens: (string | null)[] = []
  globalThis.fetch = jest.fn(async (address: string, request?: RequestInit) => {
    if (address.endsWith('openid-configuration')) {
      return reply(200, {
        authorization_endpoint: 'https://id.test/auth',
        token_endpoint: 'https://id.test/token',
      })
    }
    refreshTokens.push(new URLSearchParams(String(request?.body)).get('refresh_token'))
    return answer()
  }) as unknown as typeof fetch
  return refreshTokens
}

const renewedTokens = { access_token: 'new', token_type: 'Bearer', expires_in: 3600, refresh_token: 'second' }

beforeEach(() => mockSecrets.clear())

test('credentials with enough life left come from the store, others are renewed once for all who ask', async () => {
  const refreshTokens = serve(() => reply(200, renewedTokens))

  await client.credentials.save(credentials(3600))
  expect((await client.credentials.get(300)).accessToken).toBe('old')

  await client.credentials.save(credentials(60))
  const both = await Promise.all([client.credentials.get(300), client.credentials.get(300)])
  expect(both.map(({ accessToken }) => accessToken)).toEqual(['new', 'new'])
  expect(refreshTokens).toEqual(['first'])

  // The rotated refresh token is the one that counts from now on; the identity token stays.
  expect(await client.credentials.get(0)).toMatchObject({ refreshToken: 'second', idToken: 'who' })
})

test('a token that the service refuses is renewed once, however long it should be valid', async () => {
  const refreshTokens = serve(() => reply(200, renewedTokens))
  await client.credentials.save(credentials(200_000))
  const both = await Promise.all([client.credentials.get(300, 'old'), client.credentials.get(300, 'old')])
  expect(both.map(({ accessToken }) => accessToken)).toEqual(['new', 'new'])
  expect(refreshTokens).toEqual(['first'])
})

test.each([
  [
    'a refusal',
    () => reply(400, { error: 'invalid_grant' }),
    { type: 'RENEW_FAILED', code: 'invalid_grant' },
  ],
  ['a failing service', () => reply(503, { error: 'server_error' }), { type: 'OTHER' }],
  ['an overloaded service', () => reply(429, { error: 'slow_down' }), { type: 'OTHER' }],
  ['an answer of something in between', () => reply(200, '<html>'), { type: 'OTHER' }],
  [
    'no network',
    () => Promise.reject(new TypeError('Network request failed')),
    { type: 'NO_NETWORK', code: 'a0.network_error' },
  ],
  [
    'a reply that breaks off',
    () => ({ status: 200, text: async () => '{"access_token":"ne' }),
    { type: 'NO_NETWORK', code: 'a0.network_error' },
  ],
])('a renewal that meets %s fails with its error and keeps what is stored', async (_, answer, error) => {
  serve(answer)
  await client.credentials.save(credentials(-60))

  await expect(client.credentials.get(300)).rejects.toMatchObject(error)
  expect(await client.credentials.hasValid(0)).toBe(true)
  expect((await client.credentials.get(0)).accessToken).toBe('old')
})

test('without credentials or without a refresh token, the error says so', async () => {
  await expect(client.credentials.get(300)).rejects.toMatchObject({ type: 'NO_CREDENTIALS' })
  await client.credentials.save(credentials(-60, { refreshToken: undefined }))
  await expect(client.credentials.get(300)).rejects.toMatchObject({ type: 'NO_REFRESH_TOKEN' })
  expect(await client.credentials.hasValid(0)).toBe(false)
})

test('a renewal that ends after the sign-out, or after a new sign-in, changes nothing', async () => {
  let answerNow = (_: unknown) => {}
  serve(() => new Promise((resolve) => (answerNow = resolve)))
  const requested = () => new Promise((resolve) => setTimeout(resolve, 10))

  await client.credentials.save(credentials(60))
  const afterSignOut = client.credentials.get(300)
  await requested()
  await client.credentials.clear()
  answerNow(reply(200, renewedTokens))
  await expect(afterSignOut).rejects.toMatchObject({ type: 'NO_CREDENTIALS' })
  expect(mockSecrets.size).toBe(0)

  await client.credentials.save(credentials(60))
  const afterSignIn = client.credentials.get(300)
  await requested()
  await client.credentials.save(credentials(3600, { accessToken: 'other user', refreshToken: 'other' }))
  answerNow(reply(200, renewedTokens))
  expect((await afterSignIn).accessToken).toBe('other user')
})
