import type { ExpoConfig } from 'expo/config'
import configPlugins from 'expo/config-plugins.js'

const { withAndroidManifest, withAppDelegate, withInfoPlist } = configPlugins

/** Both systems deny that any app opens a link whose scheme is not declared for that question. */
export function withOpenedSchemes(config: ExpoConfig, schemes: string[]): ExpoConfig {
  const forIos = withInfoPlist(config, (mod) => {
    mod.modResults.LSApplicationQueriesSchemes = schemes
    return mod
  })
  return withAndroidManifest(forIos, (mod) => {
    const { queries } = mod.modResults.manifest
    const declared = queries.flatMap(({ intent = [] }) => intent.flatMap(({ data = [] }) => data))
    const intent = schemes
      .filter((scheme) => !declared.some(({ $ }) => $['android:scheme'] === scheme))
      .map((scheme) => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      }))
    if (intent.length > 0) queries.push({ intent })
    return mod
  })
}

const END_OF_LAUNCH = 'return super.application(application, didFinishLaunchingWithOptions: launchOptions)'

const EXCLUDE_DATABASES = `var databases = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask)[0]
      .appendingPathComponent("SQLite", isDirectory: true)
    var noBackup = URLResourceValues()
    noBackup.isExcludedFromBackup = true
    try? FileManager.default.createDirectory(at: databases, withIntermediateDirectories: true)
    try? databases.setResourceValues(noBackup)

    `

/**
 * Keeps the folder of expo-sqlite out of an iPhone's backups; Android's leave it out already. The cache folder would do
 * that too, but the system empties it at will, and the mirror has to be there without a network.
 */
export const withMirrorOutsideBackup = (config: ExpoConfig): ExpoConfig =>
  withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(EXCLUDE_DATABASES)) return mod
    if (!contents.includes(END_OF_LAUNCH)) throw new Error('The end of the launch is not in the AppDelegate.')
    mod.modResults.contents = contents.replace(END_OF_LAUNCH, EXCLUDE_DATABASES + END_OF_LAUNCH)
    return mod
  })
