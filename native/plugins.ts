import type { ExpoConfig } from 'expo/config'
import { withAndroidManifest, withAppDelegate, withInfoPlist, withMainActivity } from 'expo/config-plugins.js'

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

/** Adds code to a file of the native project, which is made anew from a template for each build. */
function insertBefore(line: string, code: string, contents: string) {
  if (contents.includes(code)) return contents
  if (!contents.includes(line)) throw new Error(`The native project has no line "${line}".`)
  return contents.replace(line, code + line)
}

const KEEP_NEW_INTENT = `override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  `

/**
 * When the system has ended the app behind a payment's page, the link back starts it anew, and comes before any script
 * could hear of it. The script asks for it later, and would be given what first opened the app.
 */
export const withLinkAfterRestart = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (mod) => {
    const { modResults } = mod
    modResults.contents = insertBefore('override fun onCreate(', KEEP_NEW_INTENT, modResults.contents)
    return mod
  })

const EXCLUDE_STORES = `let documents = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask)[0]
    var noBackup = URLResourceValues()
    noBackup.isExcludedFromBackup = true
    for name in ["SQLite", "mmkv"] {
      var store = documents.appendingPathComponent(name, isDirectory: true)
      try? FileManager.default.createDirectory(at: store, withIntermediateDirectories: true)
      try? store.setResourceValues(noBackup)
    }

    `

/**
 * Keeps the folders of expo-sqlite and react-native-mmkv out of an iPhone's backups; Android's leave them out already.
 * The cache folder would do that too, but the system empties it at will, and the mirror has to be there without a
 * network.
 */
export const withStoresOutsideBackup = (config: ExpoConfig): ExpoConfig =>
  withAppDelegate(config, (mod) => {
    const { modResults } = mod
    modResults.contents = insertBefore(
      'return super.application(application, didFinishLaunchingWithOptions: launchOptions)',
      EXCLUDE_STORES,
      modResults.contents,
    )
    return mod
  })
