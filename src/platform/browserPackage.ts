import { Platform } from 'react-native'

/**
 * The browser in which Android should open a page. Without it a page on a host that the app claims would come straight
 * back to the app. iOS never hands an app its own link.
 */
export async function browserPackage(): Promise<string | undefined> {
  if (Platform.OS !== 'android') return undefined
  const { getCustomTabsSupportingBrowsersAsync } = await import('expo-web-browser')
  const browsers = await getCustomTabsSupportingBrowsersAsync()
  return browsers.preferredBrowserPackage ?? browsers.servicePackages[0] ?? browsers.browserPackages[0]
}

/**
 * Makes Android open a page in the app's own task. By default the package uses another one, in which a page that the
 * user has left open, such as an abandoned sign-in, comes back in place of the next.
 */
export const inOwnTask = { createTask: false }
