// Adds to app.json the links that open the app, which depend on the build's settings, and the permissions.
import type { ConfigContext, ExpoConfig } from 'expo/config'
import { claimedPaths } from './native/claimedPaths.ts'
import { androidPermissions, iosPermissions, unusedAndroidPermissions } from './native/permissions.ts'
import {
  withCarefulNetwork,
  withLinksFollowedOnce,
  withMeasuredLines,
  withOpenedSchemes,
  withQuietUnplugging,
  withoutMirroring,
  withoutPushMessages,
  withStoresOutsideBackup,
  withSystemSplash,
} from './native/plugins.ts'

/** The app's own links, the return from a refund on the web site, and the return from Last.fm. */
const SCHEMES = ['dozavovive', 'vellomiapp', 'vezorivovu']
/** Where a sign-in returns to before iOS 17.4. */
const IOS_SIGN_IN_SCHEME = 'com.Vellomi.App.auth0'
const ANDROID_SIGN_IN_PATH = '/android/com.vellomi.app/callback'
/** The schemes of the links that the app opens in other apps. */
const OPENED_SCHEMES = ['https', 'http', 'mailto']

/** Reads a setting as `src/platform/settings.ts` does. Only an https host can be claimed, so the local service has none. */
function claimable(setting: string | undefined): URL[] {
  const value = setting || process.env.EXPO_PUBLIC_API_HOST
  if (!value) return []
  const url = new URL(value.includes('://') ? value : `https://${value}`)
  return url.protocol === 'https:' ? [url] : []
}

const appLink = ({ hostname, port }: URL, paths: string[]) => ({
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: paths.map((path) => ({
    scheme: 'https',
    host: hostname,
    ...(port && { port }),
    pathPattern: path.replaceAll('*', '.*'),
  })),
})

const inFull = (permission: string) => `android.permission.${permission}`

export default ({ config }: ConfigContext & { config: ExpoConfig }): ExpoConfig => {
  const site = claimable(process.env.EXPO_PUBLIC_WEB_HOST)
  const issuer = claimable(process.env.EXPO_PUBLIC_IDENTITY_ISSUER)
  const associatedDomains = [
    ...site.map(({ host }) => `applinks:${host}`),
    ...issuer.map(({ host }) => `webcredentials:${host}`),
  ]

  const app: ExpoConfig = {
    ...config,
    scheme: SCHEMES,
    ios: {
      ...config.ios,
      scheme: IOS_SIGN_IN_SCHEME,
      // Even an empty list asks for a signing certificate, also on the simulator.
      ...(associatedDomains.length > 0 && { associatedDomains }),
      infoPlist: { ...config.ios?.infoPlist, ...iosPermissions },
    },
    android: {
      ...config.android,
      intentFilters: [
        ...site.map((url) => appLink(url, claimedPaths)),
        ...issuer.map((url) => appLink(url, [ANDROID_SIGN_IN_PATH])),
      ],
      permissions: Object.keys(androidPermissions).map(inFull),
      blockedPermissions: unusedAndroidPermissions.map(inFull),
    },
  }
  const changes = [
    withCarefulNetwork,
    withLinksFollowedOnce,
    withMeasuredLines,
    withoutMirroring,
    withoutPushMessages,
    withQuietUnplugging,
    withStoresOutsideBackup,
    withSystemSplash,
  ]
  return changes.reduce((changed, change) => change(changed), withOpenedSchemes(app, OPENED_SCHEMES))
}
