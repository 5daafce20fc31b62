import { Platform } from 'react-native'

/**
 * The browser to which Android is to hand a page. A page of a host that the app claims would else come straight back to
 * the app. iOS never hands an app its own link.
 */
export async function browserPackage(): Promise<string | undefined> {
  if (Platform.OS !== 'android') return undefined
  const { getCustomTabsSupportingBrowsersAsync } = await import('expo-web-browser')
  const browsers = await getCustomTabsSupportingBrowsersAsync()
  return browsers.preferredBrowserPackage ?? browsers.servicePackages[0] ?? browsers.browserPackages[0]
}

/**
 * How Android is to open a page: in the app's own task. In another, where the package would put it, a page that the user
 * has left open comes back in place of the next one, as that of a sign-in which has been given up.
 */
export const inOwnTask = { createTask: false }
