import { audioPlayer } from './audioPlayer'

type Status = { playing: boolean; didJustFinish: boolean; [other: string]: unknown }

let mockReport = (_status: Status) => {}

/** Reports a status as the phone's player does. */
const tell = (playing: boolean, didJustFinish = false) => {
  mockPlayer.paused = !playing
  mockReport({ currentTime: 1, duration: 30, playing, didJustFinish, isLoaded: true, isBuffering: false })
}

/** Ends the loading of a clip. An iPhone then plays it by itself if it replaced a playing one. */
let becomeReady = () => {}

const mockPlayer = {
  paused: true,
  addListener: (_event: string, listener: typeof mockReport) => (mockReport = listener),
  replace() {
    const playsOn = !mockPlayer.paused
    becomeReady = () => playsOn && tell(true)
  },
  setActiveForLockScreen: jest.fn(),
  updateLockScreenMetadata: jest.fn(),
  clearLockScreenControls: () => {},
  seekTo: async () => {},
  play: () => tell(true),
  pause: () => tell(false),
}

const mockSetActive = jest.fn(async (_isActive: boolean) => {})
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => mockPlayer,
  setAudioModeAsync: async () => {},
  setIsAudioActiveAsync: mockSetActive,
}))

const tracks = ['a', 'b'].map((id) => ({ id, url: `https://clips.test/${id}`, title: id }))

beforeEach(async () => {
  await audioPlayer.reset()
  await audioPlayer.add(tracks)
})

test('goes on to the next track by itself, and ends after the last', async () => {
  const active = jest.fn()
  const stopListening = audioPlayer.onActiveTrackChanged(active)
  await audioPlayer.play()
  tell(false, true)
  expect(active).toHaveBeenLastCalledWith(tracks[1], 1)
  expect(audioPlayer.state()).toBe('playing')
  tell(false, true)
  expect([audioPlayer.activeTrackIndex(), audioPlayer.state()]).toEqual([1, 'ended'])
  stopListening()
})

test('a pause from the lock screen is seen, and a skip beyond the queue changes nothing', async () => {
  await audioPlayer.skip(1)
  await audioPlayer.play()
  tell(false)
  expect(audioPlayer.state()).toBe('paused')
  await expect(audioPlayer.skipToNext()).rejects.toThrow('no such track')
  expect(audioPlayer.activeTrack()).toBe(tracks[1])
})

test('of two overlapping starts the later one wins, and its list is queued once', async () => {
  await Promise.all([
    audioPlayer.playTracks(tracks, 0),
    audioPlayer.reset(),
    audioPlayer.playTracks(tracks, 1),
  ])
  expect([audioPlayer.activeTrackIndex(), audioPlayer.state()]).toEqual([1, 'playing'])
  await expect(audioPlayer.skipToNext()).rejects.toThrow('no such track')
})

test('tracks without a clip keep their places and are passed over', async () => {
  const silent = { id: 'x', title: 'x', url: null }
  await audioPlayer.playTracks([silent, tracks[0]!, silent, tracks[1]!, silent], 0)
  expect(audioPlayer.activeTrackIndex()).toBe(1)
  tell(false, true)
  expect(audioPlayer.activeTrackIndex()).toBe(3)
  await audioPlayer.skipToPrevious()
  expect(audioPlayer.activeTrackIndex()).toBe(1)
})

test('a clip that fails does not count as playing, and the next one plays', async () => {
  await audioPlayer.play()
  mockReport({ currentTime: 0, duration: 0, playing: false, didJustFinish: false, error: 'Not found' })
  expect(audioPlayer.state()).toBe('error')
  await audioPlayer.skipToNext()
  expect(audioPlayer.state()).toBe('playing')
})

test('an iPhone keeps the audio session and the media controls from clip to clip, and releases them at the end', async () => {
  const { setActiveForLockScreen, updateLockScreenMetadata } = mockPlayer
  for (const calls of [setActiveForLockScreen, updateLockScreenMetadata, mockSetActive]) calls.mockClear()
  await audioPlayer.playTracks(tracks, 0)
  await audioPlayer.skipToNext()
  await audioPlayer.playTracks(tracks, 0)
  expect(setActiveForLockScreen).not.toHaveBeenCalled()
  expect(updateLockScreenMetadata.mock.calls.map(([{ title }]) => title)).toEqual(['a', 'b', 'a'])
  expect(mockSetActive).not.toHaveBeenCalled()

  await audioPlayer.reset()
  expect(mockSetActive.mock.calls).toEqual([[false]])
  // An odd number with the very first call, as `showControls` needs it.
  await audioPlayer.playTracks(tracks, 0)
  expect(setActiveForLockScreen).toHaveBeenCalledTimes(2)
})

test('after a reset nothing plays on, and the queue starts anew', async () => {
  await audioPlayer.play()
  await audioPlayer.reset()
  expect([audioPlayer.state(), audioPlayer.activeTrack()]).toEqual(['none', undefined])
  expect(mockPlayer.paused).toBe(true)
  await expect(audioPlayer.play()).rejects.toThrow('empty')
  // The system resumes playback after a phone call.
  tell(true)
  expect(mockPlayer.paused).toBe(true)
})

test.each(['pause', 'reset'] as const)('a %s holds while the next clip loads', async (command) => {
  await audioPlayer.play()
  await audioPlayer.skipToNext()
  await audioPlayer[command]()
  becomeReady()
  expect(mockPlayer.paused).toBe(true)
})
