/** @jest-environment node */
import { execFileSync } from 'node:child_process'
import { globSync, readFileSync } from 'node:fs'
import type { AndroidManifest, ConfigPlugin, ExportedConfig, InfoPlist } from 'expo/config-plugins'
import { chooseAuthRedirect } from '@/core/authRedirect'
import { androidPermissions, iosPermissions } from '../native/permissions'
import { claimedPaths } from '../native/claimedPaths'
import {
  withCarefulNetwork,
  withLinksFollowedOnce,
  withQuietUnplugging,
  withStoresOutsideBackup,
  withSystemSplash,
} from '../native/plugins'

type NativeFiles = {
  android: { manifest: AndroidManifest }
  ios: { infoPlist: InfoPlist; entitlements: Record<string, unknown> }
}

/** What a build with these settings writes into the manifest, the plist and the entitlements. */
function build(settings: Record<string, string>) {
  const others = Object.entries(process.env).filter(([name]) => !name.startsWith('EXPO_PUBLIC_'))
  const output = execFileSync('node_modules/.bin/expo', ['config', '--type', 'introspect', '--json'], {
    env: { ...Object.fromEntries(others), NODE_ENV: 'production', EXPO_OFFLINE: '1', ...settings },
    encoding: 'utf8',
  })
  const { android, ios } = (JSON.parse(output) as { _internal: { modResults: NativeFiles } })._internal
    .modResults
  const { manifest } = android.manifest
  const filters = manifest.application?.[0]?.activity?.[0]?.['intent-filter'] ?? []
  return {
    manifest,
    plist: ios.infoPlist,
    entitlements: ios.entitlements,
    androidSchemes: filters.flatMap(({ data = [] }) => data.map(({ $ }) => $['android:scheme'])),
    iosSchemes: ios.infoPlist.CFBundleURLTypes?.flatMap((type) => type.CFBundleURLSchemes),
    appLinks: filters
      .filter(({ $ }) => $?.['android:autoVerify'] === 'true')
      .flatMap(({ data = [] }) => data)
      .map(({ $ }) => `${$['android:scheme']}://${$['android:host']}${$['android:pathPattern'] ?? ''}`),
  }
}

const real = build({
  EXPO_PUBLIC_API_HOST: 'https://api.shop.test',
  EXPO_PUBLIC_WEB_HOST: 'www.shop.test',
  EXPO_PUBLIC_IDENTITY_ISSUER: 'https://login.shop.test/tenant/',
})

test('the pages that the app has and each address to which a sign-in returns are claimed', () => {
  const returnOf = (platform: string, version: string) =>
    chooseAuthRedirect(platform, version, 'login.shop.test')

  const pages = claimedPaths.map((path) => `https://www.shop.test${path.replaceAll('*', '.*')}`)
  expect(real.appLinks).toEqual([...pages, returnOf('android', '36').url])
  expect(real.entitlements).toEqual({
    'com.apple.developer.associated-domains': [
      'applinks:www.shop.test',
      `webcredentials:${new URL(returnOf('ios', '18').url).host}`,
    ],
  })
  expect(real.iosSchemes).toContain(returnOf('ios', '17.3').scheme)
})

const shopDomains = ['applinks:shop.test', 'webcredentials:shop.test']

// A simulator build needs a signing certificate if there is a list of domains, even an empty one, and a free account
// can't sign a build that claims anything.
test.each([
  ['https://shop.test', { 'com.apple.developer.associated-domains': shopDomains }],
  ['http://localhost:8080', {}],
  ['', {}],
])('with the API host "%s" alone the claims are %j', (EXPO_PUBLIC_API_HOST, claims) => {
  const app = build({ EXPO_PUBLIC_API_HOST })
  expect(app.entitlements).toEqual(claims)
  expect(app.appLinks.length > 0).toBe(Object.keys(claims).length > 0)
})

test('links with its own schemes reach the app, and it may ask whether an app opens the others', () => {
  const ours = expect.arrayContaining(['dozavovive', 'vellomiapp', 'vezorivovu'])
  expect(real.androidSchemes).toEqual(ours)
  expect(real.iosSchemes).toEqual(ours)

  const others = expect.arrayContaining(['http', 'https', 'mailto'])
  const intents = real.manifest.queries.flatMap(({ intent = [] }) => intent)
  expect(intents.map(({ data }) => data?.[0]?.$['android:scheme'])).toEqual(others)
  expect(real.plist.LSApplicationQueriesSchemes).toEqual(others)
})

const modsOf = (plugin: ConfigPlugin) => (plugin({ name: '', slug: '' }) as ExportedConfig).mods

test.each([
  [
    'Android keeps the link that starts the app again, and drops the one that it has followed',
    'android/app/src/main/java/com/helloworld/MainActivity.kt',
    modsOf(withLinksFollowedOnce)?.android?.mainActivity,
    /class MainActivity : ReactActivity\(\) \{\s+override fun onNewIntent\(.*\{\s+setIntent\(intent\)[^]+if \(savedInstanceState != null .*\s+setIntent\(.*ACTION_MAIN\)\)\s+\}\s+super\.onCreate\(null\)/,
  ],
  [
    'Android fades the splash screen by itself',
    'android/app/src/main/java/com/helloworld/MainActivity.kt',
    modsOf(withSystemSplash)?.android?.mainActivity,
    /splashScreen\.clearOnExitAnimationListener\(\)\s+super\.onCreate\(null\)/,
  ],
  [
    'Android sends no write twice, and notices that a connection is dead',
    'android/app/src/main/java/com/helloworld/MainApplication.kt',
    modsOf(withCarefulNetwork)?.android?.mainApplication,
    /setOkHttpClientFactory\([^]+\.pingInterval\([^]+isOneShot\(\): Boolean = true[^]+\}\)\s+loadReactNative\(this\)/,
  ],
  [
    'Android tells when the headphones are gone',
    'android/app/src/main/java/com/helloworld/MainApplication.kt',
    modsOf(withQuietUnplugging)?.android?.mainApplication,
    /registerReceiver\([^]+emitDeviceEvent\("headphonesGone"\)[^]+ACTION_AUDIO_BECOMING_NOISY\)\s+\)\s+loadReactNative\(this\)/,
  ],
  [
    'an iPhone backs up neither store',
    'ios/HelloWorld/AppDelegate.swift',
    modsOf(withStoresOutsideBackup)?.ios?.appDelegate,
    /isExcludedFromBackup = true\s+for name in \["SQLite", "mmkv"\]/,
  ],
])('%s', async (_, file, mod, code) => {
  const template = execFileSync('tar', ['-xzOf', 'node_modules/expo/template.tgz', `package/${file}`])
  const project = { modResults: { contents: String(template) }, modRequest: {} }
  await mod?.(project as never)
  expect(project.modResults.contents).toMatch(code)
})

test('Android is asked for the listed permissions alone, also once the packages have added theirs', () => {
  const asked = new Set(
    globSync('node_modules/{*,@*/*}/android/src/main/AndroidManifest.xml').flatMap((file) =>
      Array.from(
        readFileSync(file, 'utf8').matchAll(/<uses-permission[^>]*android:name="([^"]+)"/g),
        ([, name]) => name,
      ),
    ),
  )
  for (const { $ } of real.manifest['uses-permission'] ?? []) {
    if ($['tools:node'] === 'remove') asked.delete($['android:name'])
    else asked.add($['android:name'])
  }
  expect(asked).toEqual(new Set(Object.keys(androidPermissions).map((name) => `android.permission.${name}`)))
})

test('iOS is asked for the listed permissions alone, in the listed words, and for audio in the background', () => {
  const asked = Object.entries(real.plist).filter(([key]) => key.endsWith('UsageDescription'))
  expect(Object.fromEntries(asked)).toEqual(iosPermissions)
  expect(real.plist.UIBackgroundModes).toEqual(['audio'])
})

test('an iPhone app has scenes, without which iOS kills it at once', () => {
  expect(real.plist.UIApplicationSceneManifest).toMatchObject({
    UISceneConfigurations: { UIWindowSceneSessionRoleApplication: [expect.anything()] },
  })
})
