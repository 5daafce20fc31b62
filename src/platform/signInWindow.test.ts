import { openAuthSessionAsync } from 'expo-web-browser'
import { openSignInWindow } from './signInWindow'

jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: jest.fn() }))

const BACK = 'https://id.test/ios/app/callback'

// An iPhone gives the reason in the user's language, except for the word `webcredentials`.
test.each([
  [{ type: 'success', url: `${BACK}?code=1` }, `${BACK}?code=1`],
  [{ type: 'cancel', url: null, error: 'The operation failed. (WebAuthenticationSession error 1.)' }, null],
  [{ type: 'cancel', url: null, error: 'HTTPS callbacks require the `webcredentials` service.' }, undefined],
])('the answer %j means %s', async (answer, expected) => {
  jest.mocked(openAuthSessionAsync).mockResolvedValue(answer as never)
  expect(await openSignInWindow().visit('http://id.test/auth', BACK, {})).toBe(expected)
})
