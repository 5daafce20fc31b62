import { Platform } from 'react-native'
import { openClipPlayer } from './clipPlayer'

type State = { willPlay: boolean; isReady: boolean }

/** Android's player gives up the audio focus at each halt, and requests it when it is told to play. */
const mockAndroid = {
  willPlay: false,
  isReady: false,
  isEnabled: true,
  hasSound: false,
  report: (_status: object) => {},

  get playing() {
    return mockAndroid.willPlay && mockAndroid.isReady
  },
  change(next: Partial<State>) {
    const sounded = mockAndroid.playing
    Object.assign(mockAndroid, next)
    const { playing, isReady } = mockAndroid
    if (sounded && !playing) mockAndroid.hasSound = false
    mockAndroid.report({
      playing: playing || (sounded && !isReady),
      isBuffering: !isReady,
      isLoaded: isReady,
    })
  },

  addListener: (_event: string, listener: (status: object) => void) => (mockAndroid.report = listener),
  replace: () => mockAndroid.change({ isReady: false }),
  play() {
    if (!mockAndroid.isEnabled) return
    mockAndroid.hasSound = true
    if (!mockAndroid.willPlay) mockAndroid.change({ willPlay: true })
  },
  pause: () => mockAndroid.change({ willPlay: false }),
  seekTo: async () => mockAndroid.change({ isReady: false }),
  setActiveForLockScreen() {},
  updateLockScreenMetadata() {},
  clearLockScreenControls() {},
}

jest.mock('expo-audio', () => ({
  createAudioPlayer: () => mockAndroid,
  setAudioModeAsync: async () => {},
  async setIsAudioActiveAsync(isActive: boolean) {
    mockAndroid.isEnabled = isActive
    if (!isActive) mockAndroid.hasSound = false
  },
}))

test('on Android the app has the audio focus for as long as a clip plays, and no longer', async () => {
  jest.replaceProperty(Platform, 'OS', 'android')
  const player = await openClipPlayer({ onStatus() {}, onRemoteCommand() {} })
  const clip = { url: 'https://clips.test/a', title: 'A' }
  player.load(clip)
  player.play()
  mockAndroid.change({ isReady: true })
  await player.seekTo(20)
  mockAndroid.change({ isReady: true })
  expect([mockAndroid.playing, mockAndroid.hasSound]).toEqual([true, true])

  // Closed before it sounds.
  player.load(clip)
  player.play()
  await player.unload()
  expect(mockAndroid.hasSound).toBe(false)
  player.load(clip)
  player.play()
  expect(mockAndroid.hasSound).toBe(true)
})
