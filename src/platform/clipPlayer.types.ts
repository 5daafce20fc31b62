export type Clip = { url: string; title: string; artist?: string }

/** Times are in seconds. A clip that is loading or seeking doesn't play, but isn't paused either. */
export type ClipStatus = {
  phase: 'loading' | 'playing' | 'paused' | 'finished' | 'failed'
  position: number
  duration: number
}

export type RemoteCommand = 'play' | 'pause' | 'stop'

export type ClipListeners = {
  onStatus: (status: ClipStatus) => void
  onRemoteCommand: (command: RemoteCommand) => void
}

/** Plays one clip at a time, and shows it in the system's media controls. */
export type ClipPlayer = {
  load: (clip: Clip) => void
  /** Lets other apps play again. Settles at once when no clip is loaded. */
  unload: () => Promise<void>
  play: () => void
  pause: () => void
  seekTo: (seconds: number) => Promise<void>
}
