import { openClipPlayer } from './clipPlayer'
import type { ClipPlayer, ClipStatus, RemoteCommand } from './clipPlayer.types'
import { subscribeTo } from './subscribeTo'

/** A track without a `url` keeps its place in the queue and is passed over. */
export type AudioTrack = {
  id: string
  url?: string | null
  title: string
  artist?: string
  duration?: number
}

export type PlaybackState = 'none' | 'playing' | 'paused' | 'stopped' | 'ended' | 'error'

/** In seconds. */
export type PlaybackProgress = { position: number; duration: number }

const listeners = {
  state: new Set<(state: PlaybackState) => void>(),
  activeTrack: new Set<(track: AudioTrack | undefined, index: number) => void>(),
  progress: new Set<(progress: PlaybackProgress) => void>(),
  remoteCommand: new Set<(command: RemoteCommand) => void>(),
}

let queue: AudioTrack[] = []
let activeIndex = -1
let state: PlaybackState = 'none'
let progress: PlaybackProgress = { position: 0, duration: 0 }
let player: ClipPlayer | undefined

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

/** The index of the first track with a clip, from `index` on in steps of `step`; outside the queue if there is none. */
const playableFrom = (index: number, step = 1): number =>
  queue[index] && !queue[index].url ? playableFrom(index + step, step) : index

function followStatus({ phase, position, duration }: ClipStatus) {
  if (activeIndex < 0) {
    // After a phone call the system resumes what it interrupted, even if that was closed meanwhile.
    if (phase === 'playing') player?.pause()
    return
  }
  setProgress({ position, duration })
  if (phase === 'failed') setState('error')
  else if (phase === 'playing') setState('playing')
  else if (phase === 'paused' && state === 'playing') setState('paused')
  else if (phase === 'finished') {
    const next = playableFrom(activeIndex + 1)
    if (queue[next]) skip(next)
    else setState('ended')
  }
}

function load(index: number) {
  const track = queue[index]
  if (!player || !track?.url) throw new RangeError('There is no such track in the queue.')
  player.load({ url: track.url, title: track.title, artist: track.artist })
  setActiveIndex(index)
}

function emptyQueue() {
  queue = []
  if (activeIndex >= 0) {
    setActiveIndex(-1)
    player?.pause()
  }
  setState('none')
}

async function reset() {
  emptyQueue()
  await player?.unload()
}

async function add(tracks: AudioTrack[], first = 0) {
  // The audio package is loaded by the first clip, not by the start of the app.
  player ??= await openClipPlayer({
    onStatus: followStatus,
    onRemoteCommand: (command) => listeners.remoteCommand.forEach((listener) => listener(command)),
  })
  queue = [...queue, ...tracks]
  if (activeIndex < 0) load(playableFrom(first))
}

function skip(index: number) {
  const playsOn = state === 'playing' || state === 'error'
  load(index)
  if (playsOn) resume()
  else if (state === 'ended') setState('paused')
}

function resume() {
  setState('playing')
  player?.play()
}

async function play() {
  if (activeIndex < 0) throw new Error('The queue is empty.')
  if (state === 'error') load(activeIndex)
  if (state === 'ended') await seekTo(0)
  resume()
}

function pause() {
  player?.pause()
  if (state === 'playing') setState('paused')
}

async function seekTo(position: number) {
  if (activeIndex < 0) return
  setProgress({ ...progress, position })
  if (state === 'ended') pauseAtEnd()
  await player?.seekTo(position)
}

/** At the end of a clip some phones are still set to play, and would start by themselves after a seek. */
function pauseAtEnd() {
  player?.pause()
  setState('paused')
}

let lastCommand: Promise<unknown> = Promise.resolve()

/** Commands run one after the other, so that a reset never overtakes the tracks it is meant to remove. */
const inOrder =
  <Args extends unknown[]>(command: (...args: Args) => void | Promise<void>) =>
  (...args: Args): Promise<void> => {
    const done = lastCommand.then(() => command(...args))
    lastCommand = done.catch(() => {})
    return done
  }

/** Plays a queue of tracks, in the background too, with the system's media controls. */
export const audioPlayer = {
  /** Replaces the queue with these tracks, and plays from `index`. */
  playTracks: inOrder(async (tracks: AudioTrack[], index: number) => {
    // Unlike `reset`, this keeps the system's media controls.
    emptyQueue()
    await add(tracks, index).catch(async (error: unknown) => {
      await reset()
      throw error
    })
    await play()
  }),
  reset: inOrder(reset),
  add: inOrder((tracks: AudioTrack[]) => add(tracks)),
  skip: inOrder(skip),
  skipToNext: inOrder(() => skip(playableFrom(activeIndex + 1))),
  skipToPrevious: inOrder(() => skip(playableFrom(activeIndex - 1, -1))),
  play: inOrder(play),
  pause: inOrder(pause),
  stop: inOrder(async () => {
    pause()
    await seekTo(0)
    if (activeIndex >= 0) setState('stopped')
  }),
  seekTo: inOrder(seekTo),

  activeTrack: (): AudioTrack | undefined => queue[activeIndex],
  /** −1 while the queue is empty. */
  activeTrackIndex: (): number => activeIndex,
  state: (): PlaybackState => state,
  progress: (): PlaybackProgress => progress,

  onStateChanged: subscribeTo(listeners.state),
  onActiveTrackChanged: subscribeTo(listeners.activeTrack),
  onProgress: subscribeTo(listeners.progress),
  onRemoteCommand: subscribeTo(listeners.remoteCommand),
}
