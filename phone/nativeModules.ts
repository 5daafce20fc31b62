// Mocks of native code. Nothing in the app itself is mocked.
import type { View } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { isWrite, outside as mockOutside } from './outside'

jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)

jest.mock('expo-secure-store', () => {
  const secrets = new Map<string, string>()
  return {
    ...jest.requireActual('expo-secure-store'),
    getItemAsync: async (key: string) => secrets.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => {
      if (!/^[\w.-]+$/.test(key)) throw new Error(`The secure store refuses the key ${key}.`)
      secrets.set(key, value)
    },
    deleteItemAsync: async (key: string) => void secrets.delete(key),
  }
})

jest.mock('expo-crypto', () => {
  const { createHash, randomFillSync } = require('node:crypto')
  return {
    CryptoDigestAlgorithm: { SHA256: 'SHA-256' },
    CryptoEncoding: { BASE64: 'base64', HEX: 'hex' },
    getRandomValues: randomFillSync,
    digestStringAsync: async (_: string, text: string, { encoding = 'hex' } = {}) =>
      createHash('sha256').update(text).digest(encoding),
  }
})

jest.mock('react-native-mmkv', () => {
  const { createMMKV } = jest.requireActual('../__mocks__/react-native-mmkv')
  return {
    createMMKV(...options: unknown[]) {
      const store = createMMKV(...options)
      mockOutside.stores.push(store)
      return store
    },
  }
})

// The system browser: fills in the service's own sign-in page and follows it back to the app.
jest.mock('expo-web-browser', () => ({
  ...jest.requireActual('expo-web-browser'),
  openBrowserAsync: jest.fn(async () => ({ type: 'opened' })),
  getCustomTabsSupportingBrowsersAsync: async () => ({
    preferredBrowserPackage: 'org.example.browser',
    browserPackages: ['org.example.browser'],
    servicePackages: ['org.example.browser'],
  }),
  async openAuthSessionAsync(url: string, returnAddress: string) {
    const { account } = mockOutside
    const cookies = new Map<string, string>()
    for (let body: string | undefined, step = 0; step < 9; step++) {
      const cookie = [...cookies.values()].join('; ')
      const method = body ? 'POST' : 'GET'
      const reply = await fetch(url, { method, body, headers: { cookie }, redirect: 'manual' })
      for (const line of reply.headers.getSetCookie()) cookies.set(line.split('=')[0]!, line.split(';')[0]!)
      const next = reply.headers.get('location')
      if (next?.startsWith(returnAddress)) return { type: 'success', url: next }
      body = next ? undefined : `view=sign-in&username=${account}&password=${account}`
      if (next) url = new URL(next, url).href
    }
    throw new Error(`The sign-in ended at ${url}.`)
  },
}))

// jest-expo claims to be Expo Go, of which two packages warn.
jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}))

// Nothing is laid out here, and a list without a size would draw no rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const sized = (height: number) => () => ({ x: 0, y: 0, width: 390, height })
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: sized(844),
    measureFirstChildLayout: sized(844),
    measureItemLayout: sized(100),
  }
})

// Here, a native view is just an element with its name. `emit` sends its events.
const mockAllowed = {
  status: 'granted',
  granted: true,
  canAskAgain: true,
  expires: 'never',
  accessPrivileges: 'all',
}
const mockAsk = () => jest.fn(async () => mockAllowed)
const mockDone = () => jest.fn(async () => {})

jest.mock('react-native-vision-camera', () => {
  const zoom = { minZoom: 1, maxZoom: 4, zoomLensSwitchFactors: [] }
  const device = { id: 'back', ...zoom, hasTorch: true, supportsFocusMetering: true }
  const { createElement } = require('react')
  return {
    VisionCamera: { cameraPermissionStatus: 'authorized', requestCameraPermission: async () => true },
    getAllCameraDevices: () => [device],
    getDefaultCameraDevice: async () => device,
    // The events of its scanner are sent to the view itself.
    Camera: ({ outputs, ...props }: { outputs: Record<string, unknown>[] }) =>
      createElement('Camera', { ...outputs[0], ...props }),
  }
})
jest.mock('react-native-vision-camera-barcode-scanner', () => ({
  useBarcodeScannerOutput: (options: unknown) => options,
  createBarcodeScanner: () => ({ scanCodesInImageAsync: async () => [] }),
}))
jest.mock('react-native-nitro-image', () => ({ loadImage: mockDone() }))
jest.mock('expo-image-picker', () => ({
  launchCameraAsync: async () => ({ canceled: false, assets: [{ uri: 'file:///cache/photo.jpg' }] }),
}))

jest.mock('react-native-webview', () => ({ __esModule: true, default: 'WebView', WebView: 'WebView' }))
jest.mock('@react-native-community/slider', () => ({ __esModule: true, default: 'Slider' }))

jest.mock('react-native-view-shot', () => ({
  captureRef: async (view: View) => {
    const { Platform } = jest.requireActual('react-native')
    const { screen } = jest.requireActual('@testing-library/react-native')
    const [part]: ReactTestInstance[] = screen.UNSAFE_root.findAll(
      ({ instance }: ReactTestInstance) => instance === view,
    )
    const pictures = part?.findAll(({ type }) => String(type) === 'ViewManagerAdapter_ExpoImage')
    if (Platform.OS === 'android' && pictures?.length)
      throw new Error('Android captures none of these pictures.')
    return 'file:///cache/shot.png'
  },
  releaseCapture: jest.fn(),
}))

jest.mock('react-native-share', () => {
  const share = () => jest.fn(async () => ({ success: true, message: '' }))
  const { Social } = jest.requireActual('react-native-share/src/types')
  const isPackageInstalled = jest.fn(async () => ({ isInstalled: true, message: '' }))
  return {
    __esModule: true,
    Social,
    default: { Social, open: share(), shareSingle: share(), isPackageInstalled },
  }
})

jest.mock('react-native-blob-util', () => ({
  fs: { dirs: { LegacyDownloadDir: '/Download' } },
  config: () => ({ fetch: mockDone() }),
}))

const mockMediaPermissions = () => ({ getPermissionsAsync: mockAsk(), requestPermissionsAsync: mockAsk() })
jest.mock('expo-media-library', () => ({
  ...mockMediaPermissions(),
  Album: { get: async () => null, create: mockDone() },
  Asset: { create: jest.fn(async () => ({ id: 'asset' })) },
}))
jest.mock('expo-media-library/legacy', () => ({ ...mockMediaPermissions(), saveToLibraryAsync: mockDone() }))

type MockListener = (status: Partial<import('expo-audio').AudioStatus>) => void
jest.mock('expo-audio', () => ({
  setAudioModeAsync: mockDone(),
  setIsAudioActiveAsync: mockDone(),
  createAudioPlayer() {
    const listeners = new Set<MockListener>()
    const status = { playing: false, currentTime: 0, duration: 30, isLoaded: true }
    const change = (next: Partial<typeof status>) => {
      Object.assign(status, next)
      setTimeout(() => listeners.forEach((listener) => listener({ ...status })))
    }
    return {
      get paused() {
        return !status.playing
      },
      play: () => change({ playing: true }),
      pause: () => change({ playing: false }),
      replace: () => change({ currentTime: 0 }),
      seekTo: async (currentTime: number) => change({ currentTime }),
      remove: () => listeners.clear(),
      setActiveForLockScreen() {},
      updateLockScreenMetadata() {},
      clearLockScreenControls() {},
      addListener(_event: string, listener: MockListener) {
        listeners.add(listener)
        return { remove: () => listeners.delete(listener) }
      },
    }
  },
}))

const mockListen = () => jest.fn(() => ({ remove() {} }))

jest.mock('expo-notifications', () => ({
  AndroidImportance: { HIGH: 6 },
  getPermissionsAsync: mockAsk(),
  requestPermissionsAsync: mockAsk(),
  setNotificationChannelAsync: mockDone(),
  setNotificationHandler: jest.fn(),
  scheduleNotificationAsync: mockDone(),
  addNotificationReceivedListener: mockListen(),
  addNotificationResponseReceivedListener: mockListen(),
}))

jest.mock('expo-device', () => ({ ...jest.requireActual('expo-device'), isDevice: true }))
jest.mock('expo-sensors', () => ({ Accelerometer: { setUpdateInterval() {}, addListener: mockListen() } }))

jest.mock('expo-clipboard', () => ({
  ...jest.requireActual('expo-clipboard'),
  setStringAsync: jest.fn(async () => true),
}))

jest.mock('expo-network', () => {
  const state = { type: 'WIFI', isConnected: true, isInternetReachable: true }
  return {
    ...jest.requireActual('expo-network'),
    getNetworkStateAsync: async () => state,
    useNetworkState: () => state,
    addNetworkStateListener: mockListen(),
  }
})

// React Native's own mocks have a window of 750 points and text of twice the size, and open nothing.
const { Alert, AppState, Dimensions, Linking, PermissionsAndroid, Share } =
  require('react-native') as typeof import('react-native')
const size = { width: 390, height: 844, scale: 3, fontScale: 1 }
Dimensions.set({ window: size, screen: size })
AppState.currentState = 'active'
Alert.alert = jest.fn()
Linking.openURL = mockDone()
Linking.openSettings = mockDone()
PermissionsAndroid.check = async () => true
Share.share = jest.fn(async () => ({ action: 'sharedAction' as const }))
// The mocked clock stores each reading, and React reads it for every element.
performance.now = () => Date.now() + mockOutside.turnedBack

// The walk waits for the replies that are under way.
const send = fetch
globalThis.fetch = async (...sent: Parameters<typeof send>) => {
  const request = new Request(...sent)
  mockOutside.openRequests++
  try {
    const reply = await mockOutside.onRequest(request.clone())
    if (!reply && (await isWrite(request))) mockOutside.isChanged = true
    return reply ?? (await send(request))
  } finally {
    mockOutside.openRequests--
  }
}
