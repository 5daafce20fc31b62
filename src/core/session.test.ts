import { IdentityError, type Credentials } from '@/platform/identity'
import { remoteConfigInstance } from '@/platform/monitoring'
import { secureStore } from '@/platform/secureStore'
import { settings } from '@/platform/settings'
import { allowTokens, getToken } from './getToken'
import { restoreSession } from './restoreSession'
import { currentSession, endSession, onSessionEnd } from './sessionEnd'
import { sessionUser } from './sessionUser'
import { login, logout } from './signInAndOut'
import { getItem, setItem, storage } from './storage'
import { storedIdentity } from './storedIdentity'

const mockIdentity = {
  authorize: jest.fn<Promise<Credentials>, [parameters?: unknown]>(),
  credentials: {
    get: jest.fn<Promise<Credentials>, [minimumSeconds: number, refusedToken?: string]>(),
    save: jest.fn<Promise<void>, []>(),
    clear: jest.fn<Promise<void>, []>(),
  },
}
jest.mock('./config', () => ({
  get identityClient() {
    return mockIdentity
  },
  buildAuthorizeParams: () => ({}),
}))
jest.mock('./consent', () => ({ initializeOneTrust: async () => {} }))
jest.mock('@/platform/device', () => ({ device: { platform: 'android', version: '2.1', buildNumber: '7' } }))

const credentialsOf = (name: string): Credentials => ({
  accessToken: name,
  tokenType: 'Bearer',
  expiresAt: 1000,
})
const refused = new IdentityError('RENEW_FAILED', 'The user was locked out.', 'invalid_grant')
const unreachable = new IdentityError('NO_NETWORK', 'Nothing there.', 'a0.network_error')

/** A request to the identity service that the test answers when it likes. */
function pendingCredentials() {
  let answer!: (credentials: Credentials) => void
  let refuse!: (error: Error) => void
  const promise = new Promise<Credentials>((resolve, reject) => {
    answer = resolve
    refuse = reject
  })
  mockIdentity.credentials.get.mockReturnValueOnce(promise)
  return { answer, refuse }
}

const ended = jest.fn()
onSessionEnd(ended)

beforeEach(() => {
  settings.outsideAddress = ''
  jest.restoreAllMocks()
  for (const key of storage.getAllKeys()) storage.remove(key)
  void setItem('UserIdentity', JSON.stringify({ id: 1, username: 'nora' }))
  mockIdentity.credentials.clear.mockResolvedValue()
  mockIdentity.credentials.get.mockReset().mockResolvedValue(credentialsOf('nora'))
  allowTokens()
  sessionUser.set('Pending')
})

test('requests at the same time share one renewal, and the same credentials notify nobody', async () => {
  const redraw = jest.fn()
  const unsubscribe = sessionUser.subscribe(redraw)

  expect(await Promise.all([getToken(), getToken()])).toEqual(['Bearer nora', 'Bearer nora'])
  expect(mockIdentity.credentials.get).toHaveBeenCalledTimes(1)
  mockIdentity.credentials.get.mockResolvedValue(credentialsOf('nora'))
  await getToken()
  expect(redraw).toHaveBeenCalledTimes(1)
  unsubscribe()
})

test('a refused token is renewed once for all, also while somebody is still reading the stored one', async () => {
  const { answer } = pendingCredentials()
  const early = getToken()
  mockIdentity.credentials.get.mockResolvedValue(credentialsOf('new'))
  const renewed = Promise.all([getToken('Bearer nora'), getToken('Bearer nora'), getToken()])
  answer(credentialsOf('nora'))
  expect([await early, ...(await renewed)]).toEqual(['Bearer nora', 'Bearer new', 'Bearer new', 'Bearer new'])
  expect(mockIdentity.credentials.get.mock.calls.map(([, refused]) => refused)).toEqual([undefined, 'nora'])
})

test('a refused renewal ends the session for everybody, until the next sign-in', async () => {
  await getToken()
  const session = currentSession()
  mockIdentity.credentials.get.mockRejectedValue(refused)

  expect(await Promise.all([getToken(), getToken()])).toEqual([null, null])
  expect(sessionUser.get()).toBeNull()
  expect(storedIdentity()).toBeNull()
  expect(ended).toHaveBeenCalledTimes(1)
  expect(currentSession()).not.toBe(session)

  mockIdentity.credentials.get.mockClear()
  expect(await getToken()).toBeNull()
  expect(mockIdentity.credentials.get).not.toHaveBeenCalled()

  mockIdentity.authorize.mockResolvedValue(credentialsOf('sam'))
  mockIdentity.credentials.get.mockResolvedValue(credentialsOf('sam'))
  await login()
  expect(await getToken()).toBe('Bearer sam')
})

test('a renewal that ends after a sign-out or a new sign-in is ignored', async () => {
  const beforeLogout = pendingCredentials()
  const token = getToken()
  await logout()
  beforeLogout.answer(credentialsOf('nora'))
  expect(await token).toBeNull()
  expect(sessionUser.get()).toBeNull()

  allowTokens()
  const beforeLogin = pendingCredentials()
  const lateToken = getToken()
  mockIdentity.authorize.mockResolvedValue(credentialsOf('sam'))
  await login()
  mockIdentity.credentials.clear.mockClear()
  beforeLogin.refuse(refused)
  await lateToken
  expect(sessionUser.get()).toEqual(credentialsOf('sam'))
  expect(mockIdentity.credentials.clear).not.toHaveBeenCalled()
})

test('an iPhone that does not know the web address yet returns through the custom scheme', async () => {
  mockIdentity.authorize.mockRejectedValueOnce(new IdentityError('RETURN_UNKNOWN', 'Not yet.'))
  mockIdentity.authorize.mockResolvedValue(credentialsOf('nora'))
  await login()
  expect(mockIdentity.authorize).toHaveBeenLastCalledWith(
    expect.objectContaining({ redirectUrl: expect.stringMatching(/^com\.Vellomi\.App\.auth0:.*callback$/) }),
    undefined,
  )
})

test('only the sign-in of another user empties the device, and it begins a new session', async () => {
  const signIn = async (name: string) => {
    const idToken = ['', btoa(JSON.stringify({ sub: name })), ''].join('.')
    mockIdentity.authorize.mockResolvedValue({ ...credentialsOf(name), idToken })
    await login()
  }
  const searches = () => storage.getString('SearchHistory')
  const secret = jest.spyOn(secureStore, 'remove').mockResolvedValue()
  storage.set('SearchHistory', 'of a guest')
  await signIn('nora')
  expect(searches()).toBe('of a guest')

  await endSession()
  await signIn('nora')
  expect([searches(), secret.mock.calls.length]).toEqual(['of a guest', 0])

  await endSession()
  const session = currentSession()
  await signIn('sam')
  expect([searches(), secret.mock.calls.length]).toEqual([undefined, 1])
  // What the next user did before signing in, such as linking an account, may rest on the former one's data.
  expect(currentSession()).not.toBe(session)
})

test('credentials that could not be cleared sign nobody in at the next start', async () => {
  await getToken()
  mockIdentity.credentials.clear.mockRejectedValueOnce(new Error('The device is locked.'))
  await logout()
  expect(sessionUser.get()).toBeNull()
  expect(await getToken()).toBeNull()

  sessionUser.set('Pending')
  await restoreSession()
  expect(mockIdentity.credentials.clear).toHaveBeenCalledTimes(2)
  expect(sessionUser.get()).toBeNull()
})

test('a sign-in after such a sign-out lasts', async () => {
  mockIdentity.credentials.clear.mockRejectedValueOnce(new Error('The device is locked.'))
  await logout()
  mockIdentity.authorize.mockResolvedValue(credentialsOf('nora'))
  await login()

  sessionUser.set('Pending')
  await restoreSession()
  expect(sessionUser.get()).toEqual(credentialsOf('nora'))
})

test('a start without network opens with the stored credentials', async () => {
  mockIdentity.credentials.get.mockImplementation(async (minimumSeconds) => {
    if (minimumSeconds > 0) throw unreachable
    return credentialsOf('nora')
  })
  jest.spyOn(remoteConfigInstance, 'fetchAndActivate').mockRejectedValue(new Error('No network'))
  jest.useFakeTimers()
  void restoreSession()
  // With a bad connection, as in a shop, nobody should wait longer than that.
  await jest.advanceTimersByTimeAsync(3000)
  jest.useRealTimers()
  expect(sessionUser.get()).toEqual(credentialsOf('nora'))
  expect(storedIdentity()?.username).toBe('nora')
})

test.each([
  ['this build', { versionName: '2.1', versionCode: '7' }, true],
  ['a number in place of a text', { versionName: '2.1', versionCode: 7 }, false],
  ['another version', { versionName: '2.0', versionCode: '7' }, false],
])('a forced logout that names %s', async (_, entry, isForced) => {
  jest.spyOn(remoteConfigInstance, 'fetchAndActivate').mockResolvedValue(true)
  jest.spyOn(remoteConfigInstance, 'getText').mockReturnValue(JSON.stringify(entry))
  await restoreSession()
  expect(sessionUser.get()).toEqual(isForced ? null : credentialsOf('nora'))
  expect(getItem('forceLogoutVersion')).toBe(isForced ? '2.1' : null)

  // It happens once for each version.
  allowTokens()
  sessionUser.set('Pending')
  await restoreSession()
  expect(sessionUser.get()).toEqual(credentialsOf('nora'))
})
