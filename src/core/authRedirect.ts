import { device } from '@/platform/device'
import { settings } from '@/platform/settings'

const APP_SCHEME = 'com.Vellomi.App.auth0'

// From this version on, the system lets an app take over a web address at the end of a sign-in.
const opensWebAddresses = (iosVersion: string) => {
  const [major = 0, minor = 0] = iosVersion.split('.').map((piece) => Number.parseInt(piece, 10) || 0)
  return major > 17 || (major === 17 && minor >= 4)
}

/** Where the identity service sends the user back to after a sign-in. */
export const chooseAuthRedirect = (platform: string, version: string, host: string) => {
  if (platform !== 'ios') return { url: `https://${host}/android/com.vellomi.app/callback`, scheme: 'https' }
  const scheme = opensWebAddresses(version) ? 'https' : APP_SCHEME
  return { url: `${scheme}://${host}/ios/com.Vellomi.App/callback`, scheme }
}

const { protocol, host } = new URL(settings.identityIssuer)

/** The return address for older iPhones. It also works on newer ones. */
export const olderRedirectUrl = chooseAuthRedirect('ios', '', host).url

export const authRedirect =
  protocol === 'https:'
    ? chooseAuthRedirect(device.platform, device.platformVersion, host)
    : // The local service owns no web address that a phone could hand to the app.
      { url: 'dozavovive://signed-in', scheme: 'dozavovive' }
