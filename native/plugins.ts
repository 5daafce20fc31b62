import type { ExpoConfig } from 'expo/config'
// Gradle reads this file with the machine's own Node.js, and version 22 does not find this package's `AndroidConfig`.
import {
  type ConfigPlugin,
  type Mod,
  withAndroidManifest,
  withAndroidStyles,
  withAppDelegate,
  withEntitlementsPlist,
  withInfoPlist,
  withMainActivity,
  withMainApplication,
} from 'expo/config-plugins.js'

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

/** Adds code before a line of the native project, whose files are made anew from a template for each build. */
const withCode = <File extends { contents: string }>(
  config: ExpoConfig,
  withFile: ConfigPlugin<Mod<File>>,
  line: string,
  code: string,
): ExpoConfig =>
  withFile(config, (mod) => {
    const { contents } = mod.modResults
    if (!contents.includes(line)) throw new Error(`The native project has no line "${line}".`)
    if (!contents.includes(code)) mod.modResults.contents = contents.replace(line, code + line)
    return mod
  })

const KEEP_NEW_INTENT = `override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  `

const DROP_OLD_INTENT = `val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }
    `

/**
 * Android keeps the link that once opened the app, and hands it over again when the app comes back after the system has
 * ended it, or from the list of recent apps. The script would then follow it a second time, such as one that puts a
 * record into the cart. A new link, such as the one back from a payment, takes its place: it can come before any script
 * could hear of it, and the script asks for it later.
 */
export function withLinksFollowedOnce(config: ExpoConfig): ExpoConfig {
  const keepsNew = withCode(config, withMainActivity, 'override fun onCreate(', KEEP_NEW_INTENT)
  return withCode(keepsNew, withMainActivity, 'super.onCreate(null)', DROP_OLD_INTENT)
}

const LEAVE_SPLASH = `if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) splashScreen.clearOnExitAnimationListener()
    `

/**
 * The splash screen's package has Android 12 and later hand that screen over to the app, which fades it out. When the
 * user leaves the app during its start, Android 12 and 13 may end it at the return because of that. Without the package's
 * listener Android fades the screen itself.
 */
export const withSystemSplash = (config: ExpoConfig) =>
  withCode(config, withMainActivity, 'super.onCreate(null)', LEAVE_SPLASH)

const SET_UP_NETWORK = `val network = com.facebook.react.modules.network.OkHttpClientProvider
    network.setOkHttpClientFactory(com.facebook.react.modules.network.OkHttpClientFactory {
      network.createClientBuilder()
        .pingInterval(10, java.util.concurrent.TimeUnit.SECONDS)
        .addInterceptor { chain ->
          val request = chain.request()
          val body = request.body
          val sentOnce = object : okhttp3.RequestBody() {
            override fun isOneShot(): Boolean = true
            override fun contentType(): okhttp3.MediaType? = body?.contentType()
            override fun contentLength(): Long = body?.contentLength() ?: 0L
            override fun writeTo(sink: okio.BufferedSink) {
              body?.writeTo(sink)
            }
          }
          val isRead = request.method == "GET" || request.method == "HEAD"
          chain.proceed(if (isRead) request else request.newBuilder().method(request.method, sentOnce).build())
        }
        .build()
    })
    `

/**
 * Changes two ways of Android's network client that the script can't know of.
 *
 * When a connection breaks it sends what was on its way once more, be it an order that the service has received already.
 * Only reads may be repeated here; the script finds out what became of a write.
 *
 * Mobile networks forget a connection that has been idle, as while the phone slept, and tell nobody. React Native has the
 * client wait without end, so that one request after the other would be sent there and time out. Pings find out.
 */
export const withCarefulNetwork = (config: ExpoConfig) =>
  withCode(config, withMainApplication, 'loadReactNative(this)', SET_UP_NETWORK)

const TELL_OF_NOISE = `registerReceiver(
      object : android.content.BroadcastReceiver() {
        override fun onReceive(context: android.content.Context, intent: android.content.Intent) {
          reactHost.currentReactContext?.emitDeviceEvent("headphonesGone")
        }
      },
      android.content.IntentFilter(android.media.AudioManager.ACTION_AUDIO_BECOMING_NOISY)
    )
    `

/** The audio package would go on through Android's loudspeaker when the headphones are pulled out or out of reach. */
export const withQuietUnplugging = (config: ExpoConfig) =>
  withCode(config, withMainApplication, 'loadReactNative(this)', TELL_OF_NOISE)

/** On a phone set to Arabic, Android would mirror the first start, before `setI18nConfig` can forbid it. */
export const withoutMirroring = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (mod) => {
    for (const { $ } of mod.modResults.manifest.application ?? []) $['android:supportsRtl'] = 'false'
    return mod
  })

/**
 * React Native measures a text by the places of its letters. Since Android 15 the system breaks lines by their ink, which
 * reaches further after a bold "k" or in italics: the last word would go to a line that has no room.
 */
export const withMeasuredLines = (config: ExpoConfig): ExpoConfig =>
  withAndroidStyles(config, (mod) => {
    const theme = mod.modResults.resources.style?.find(({ $ }) => $.name === 'AppTheme')
    if (!theme) throw new Error('The native project has no style "AppTheme".')
    const name = 'android:useBoundsForWidth'
    if (!theme.item.some(({ $ }) => $.name === name)) theme.item.push({ $: { name }, _: 'false' })
    return mod
  })

/**
 * The notifications' package claims push messages, which this app never receives. A free Apple account can't sign a
 * build with that claim.
 */
export const withoutPushMessages = (config: ExpoConfig): ExpoConfig =>
  withEntitlementsPlist(config, (mod) => {
    delete mod.modResults['aps-environment']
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
export const withStoresOutsideBackup = (config: ExpoConfig) =>
  withCode(
    config,
    withAppDelegate,
    'return super.application(application, didFinishLaunchingWithOptions: launchOptions)',
    EXCLUDE_STORES,
  )
