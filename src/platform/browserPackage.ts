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
