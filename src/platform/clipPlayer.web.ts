import type { ClipListeners, ClipPlayer, ClipStatus } from './clipPlayer.types'

/** Not the audio package's own web player: it drops the promise of `play`, and with it any refusal. */
export async function openClipPlayer({ onStatus, onRemoteCommand }: ClipListeners): Promise<ClipPlayer> {
  const audio = new Audio()
  const session: MediaSession | undefined = navigator.mediaSession

  const report = (phase: ClipStatus['phase']) =>
    onStatus({
      phase,
      position: audio.currentTime,
      duration: Number.isFinite(audio.duration) ? audio.duration : 0,
    })

  for (const event of ['play', 'pause', 'timeupdate', 'durationchange'])
    audio.addEventListener(event, () => {
      if (!audio.error && !audio.ended) report(audio.paused ? 'paused' : 'playing')
    })
  audio.addEventListener('ended', () => report('finished'))
  audio.addEventListener('error', () => report('failed'))

  for (const command of ['play', 'pause', 'stop'] as const)
    session?.setActionHandler(command, () => onRemoteCommand(command))

  return {
    load({ url, title, artist }) {
      audio.src = url
      if (session) session.metadata = new MediaMetadata({ title, artist })
    },
    async unload() {
      audio.removeAttribute('src')
      audio.load()
      if (session) session.metadata = null
    },
    // `play` is refused without a recent tap. A bad clip has its own event, and a skip is no failure.
    play: () => void audio.play().catch(({ name }: Error) => name === 'NotAllowedError' && report('paused')),
    pause: () => audio.pause(),
    seekTo: async (seconds) => void (audio.currentTime = seconds),
  }
}
