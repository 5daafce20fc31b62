import type { AudioPlayer, AudioStatus } from 'expo-audio'

export type AudioTrack = { id: string; url: string; title: string; artist?: string; duration?: number }

export type PlaybackState = 'none' | 'playing' | 'paused' | 'stopped' | 'ended'

/** In seconds. */
export type PlaybackProgress = { position: number; duration: number }

const listeners = {
  state: new Set<(state: PlaybackState) => void>(),
  activeTrack: new Set<(track: AudioTrack | undefined, index: number) => void>(),
  progress: new Set<(progress: PlaybackProgress) => void>(),
}

let queue: AudioTrack[] = []
let activeIndex = -1
let state: PlaybackState = 'none'
let progress: PlaybackProgress = { position: 0, duration: 0 }
let player: AudioPlayer | undefined

const setState = (next: PlaybackState) => {
  if (next === state) return
  state = next
  listeners.state.forEach((listener) => listener(next))
}

const setProgress = (next: PlaybackProgress) => {
  if (next.position === progress.position && next.duration === progress.duration) return
  progress = next
  listeners.progress.forEach((listener) => listener(next))
}

const setActiveIndex = (index: number) => {
  activeIndex = index
  setProgress({ position: 0, duration: 0 })
  listeners.activeTrack.forEach((listener) => listener(queue[index], index))
}

const followStatus = (status: AudioStatus) => {
  if (activeIndex < 0) return
  setProgress({ position: status.currentTime, duration: status.duration })
  if (status.didJustFinish) {
    if (activeIndex < queue.length - 1) {
      load(activeIndex + 1)
      player?.play()
    } else setState('ended')
  } else if (status.playing) setState('playing')
  // A clip that is loading or seeking doesn't play, but isn't paused either.
  else if (state === 'playing' && player?.paused && !status.isBuffering) setState('paused')
}

let pendingPlayer: Promise<AudioPlayer> | undefined

/** The audio package is loaded by the first clip, not by the start of the app. */
const openPlayer = () => {
  pendingPlayer ??= (async () => {
    const { createAudioPlayer, setAudioModeAsync } = await import('expo-audio')
    await setAudioModeAsync({
      playsInSilentMode: true,
      shouldPlayInBackground: true,
      interruptionMode: 'doNotMix',
    })
    player = createAudioPlayer(null)
    player.addListener('playbackStatusUpdate', followStatus)
    return player
  })().catch((error: unknown) => {
    pendingPlayer = undefined
    throw error
  })
  return pendingPlayer
}

const load = (index: number) => {
  const track = queue[index]
  if (!player || !track) throw new RangeError('There is no such track in the queue.')
  player.replace({ uri: track.url })
  // The system's media controls, which this switches on, play and pause the player by themselves.
  player.setActiveForLockScreen(true, { title: track.title, artist: track.artist })
  setActiveIndex(index)
}

const subscribe = <Listener>(set: Set<Listener>, listener: Listener) => {
  set.add(listener)
  return () => {
    set.delete(listener)
  }
}

/** Plays a queue of tracks, in the background too, with the system's media controls. */
export const audioPlayer = {
  async reset(): Promise<void> {
    queue = []
    if (player) {
      player.pause()
      player.clearLockScreenControls()
    }
    if (activeIndex >= 0) setActiveIndex(-1)
    setState('none')
  },

  async add(tracks: AudioTrack[]): Promise<void> {
    queue = [...queue, ...tracks]
    await openPlayer()
    if (activeIndex < 0 && queue.length > 0) load(0)
  },

  async skip(index: number): Promise<void> {
    const wasPlaying = state === 'playing'
    await openPlayer()
    load(index)
    if (wasPlaying) player?.play()
  },
  skipToNext: (): Promise<void> => audioPlayer.skip(activeIndex + 1),
  skipToPrevious: (): Promise<void> => audioPlayer.skip(activeIndex - 1),

  async play(): Promise<void> {
    if (activeIndex < 0) throw new Error('The queue is empty.')
    if (state === 'ended') await player?.seekTo(0)
    player?.play()
  },
  async pause(): Promise<void> {
    player?.pause()
  },
  async stop(): Promise<void> {
    player?.pause()
    await player?.seekTo(0)
    if (activeIndex >= 0) setState('stopped')
  },
  async seekTo(seconds: number): Promise<void> {
    await player?.seekTo(seconds)
  },

  activeTrack: (): AudioTrack | undefined => queue[activeIndex],
  /** −1 while the queue is empty. */
  activeTrackIndex: (): number => activeIndex,
  state: (): PlaybackState => state,
  progress: (): PlaybackProgress => progress,

  onStateChanged: (listener: (state: PlaybackState) => void) => subscribe(listeners.state, listener),
  onActiveTrackChanged: (listener: (track: AudioTrack | undefined, index: number) => void) =>
    subscribe(listeners.activeTrack, listener),
  onProgress: (listener: (progress: PlaybackProgress) => void) => subscribe(listeners.progress, listener),
}
