import type { AudioStatus } from 'expo-audio'
import type { ClipListeners, ClipPlayer, ClipStatus } from './clipPlayer.types'

/** A phone's media controls play, pause and seek the player by themselves, so they show only in its status. */
export async function openClipPlayer({ onStatus }: ClipListeners): Promise<ClipPlayer> {
  const { createAudioPlayer, setAudioModeAsync } = await import('expo-audio')
  await setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  })
  const player = createAudioPlayer(null)

  function phaseOf(status: AudioStatus): ClipStatus['phase'] {
    if (status.error) return 'failed'
    if (status.didJustFinish) return 'finished'
    if (status.playing) return 'playing'
    return player.paused && status.isLoaded && !status.isBuffering ? 'paused' : 'loading'
  }
  player.addListener('playbackStatusUpdate', (status) =>
    onStatus({ phase: phaseOf(status), position: status.currentTime, duration: status.duration }),
  )

  return {
    load({ url, title, artist }) {
      player.replace({ uri: url })
      player.setActiveForLockScreen(true, { title, artist })
    },
    unload() {
      player.pause()
      player.clearLockScreenControls()
    },
    play: () => player.play(),
    pause: () => player.pause(),
    seekTo: (seconds) => player.seekTo(seconds),
  }
}
