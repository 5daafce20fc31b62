import { applicationId, nativeApplicationVersion, nativeBuildVersion } from 'expo-application'
import { isDevice } from 'expo-device'
import { getLocales } from 'expo-localization'
import { PixelRatio, Platform } from 'react-native'

const version = nativeApplicationVersion ?? ''
const buildNumber = nativeBuildVersion ?? ''

export const device = {
  version,
  buildNumber,
  readableVersion: `${version}.${buildNumber}`,
  packageId: applicationId ?? '',
  platform: Platform.OS,
  platformVersion: String(Platform.Version),
  isEmulator: !isDevice,
  locale: (): string => getLocales()[0]?.languageTag ?? '',
  fontScale: async (): Promise<number> => PixelRatio.getFontScale(),

  /** "TestFlight" for a build of Apple's test programme, otherwise an empty string. */
  async installerPackageName(): Promise<string> {
    if (Platform.OS !== 'ios') return ''
    const { File, Paths } = await import('expo-file-system')
    // Such builds keep their purchase receipt under this name, those of the store under "receipt".
    return new File(Paths.document, '..', 'StoreKit', 'sandboxReceipt').exists ? 'TestFlight' : ''
  },
}
