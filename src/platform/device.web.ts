import Constants from 'expo-constants'

const version = Constants.expoConfig?.version ?? ''
const buildNumber = String(Constants.expoConfig?.android?.versionCode ?? 1)

export const device = {
  version,
  buildNumber,
  readableVersion: `${version}.${buildNumber}`,
  packageId: Constants.expoConfig?.android?.package ?? '',
  platform: 'web' as const,
  platformVersion: '',
  isEmulator: true,
  locale: (): string => navigator.language,
  fontScale: async (): Promise<number> => 1,
  installerPackageName: async (): Promise<string> => '',
}
