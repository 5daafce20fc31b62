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

/** When asked whether any app can open a link, both systems say no unless its scheme is declared here. */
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
 * Android keeps the link that once opened the app, and delivers it again when the app is opened from the list of recent
 * apps or after the system has ended it. The app would then follow it a second time, for example a link that puts a record
 * into the cart. A new link, such as the one back from a payment, replaces the old one: it may arrive before any JavaScript
 * can listen for it, and is read later.
 */
export function withLinksFollowedOnce(config: ExpoConfig): ExpoConfig {
  const keepsNew = withCode(config, withMainActivity, 'override fun onCreate(', KEEP_NEW_INTENT)
  return withCode(keepsNew, withMainActivity, 'super.onCreate(null)', DROP_OLD_INTENT)
}

const LEAVE_SPLASH = `if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) splashScreen.clearOnExitAnimationListener()
    `

/**
 * On Android 12 and later, the splash screen's package registers a listener and fades that screen out itself. Because of
 * that, Android 12 and 13 may end the app when the user leaves it during its start and comes back. Without the listener,
 * Android fades the screen out.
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
 * Changes two habits of Android's network client that the app's JavaScript can't see.
 *
 * When a connection breaks, the client repeats the request, even an order that the service has already received. Here it
 * may only repeat reads; what became of a write is found out in JavaScript.
 *
 * Mobile networks silently drop a connection that has been idle, for example while the phone slept. React Native sets no
 * timeout on the client, so it would go on using that connection, and one request after the other would fail at the app's
 * own time limit. Pings detect such a connection.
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

/** Otherwise the audio package would go on through Android's loudspeaker when headphones are unplugged or out of reach. */
export const withQuietUnplugging = (config: ExpoConfig) =>
  withCode(config, withMainApplication, 'loadReactNative(this)', TELL_OF_NOISE)

/** On a phone set to Arabic, Android would mirror the layout on the first start, before `setI18nConfig` can forbid it. */
export const withoutMirroring = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (mod) => {
    for (const { $ } of mod.modResults.manifest.application ?? []) $['android:supportsRtl'] = 'false'
    return mod
  })

/**
 * React Native measures a text by the advance widths of its letters. Since Android 15, the system breaks lines by their
 * visible bounds, which reach further after a bold "k" or in italics: the last word would wrap to a line that has no room.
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
 * The notifications' package adds the entitlement for push messages, which this app never receives. A free Apple account
 * can't sign a build with it.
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
