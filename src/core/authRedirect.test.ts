import { chooseAuthRedirect } from './authRedirect'

test.each([
  ['android', '36', 'https://id.test/android/com.vellomi.app/callback', 'https'],
  ['ios', '17.3', 'com.Vellomi.App.auth0://id.test/ios/com.Vellomi.App/callback', 'com.Vellomi.App.auth0'],
  ['ios', '17.4.1', 'https://id.test/ios/com.Vellomi.App/callback', 'https'],
  ['ios', '18', 'https://id.test/ios/com.Vellomi.App/callback', 'https'],
  ['ios', '17', 'com.Vellomi.App.auth0://id.test/ios/com.Vellomi.App/callback', 'com.Vellomi.App.auth0'],
])('%s %s comes back to %s', (platform, version, url, scheme) => {
  expect(chooseAuthRedirect(platform, version, 'id.test')).toEqual({ url, scheme })
})
