import type { AudioStatus } from 'expo-audio'
import { DeviceEventEmitter, Platform } from 'react-native'
import type { Clip, ClipListeners, ClipPlayer, ClipStatus } from './clipPlayer.types'

/** The media controls of a phone act on the player directly, so their commands show only in its status. */
export async function openClipPlayer({ onStatus }: ClipListeners): Promise<ClipPlayer> {
  const { createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } = await import('expo-audio')
  await setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  })
  // Without this an iPhone gives up the audio session at the end of each clip, while the next one loads.
  const player = createAudioPlayer(null, { keepAudioSessionActive: true })
  // Sent by `withQuietUnplugging`. An iPhone pauses by itself.
  DeviceEventEmitter.addListener('headphonesGone', () => player.pause())
  let isShown = false
  let wasShown = false

  function phaseOf(status: AudioStatus): ClipStatus['phase'] {
    if (status.error) return 'failed'
    if (status.didJustFinish) return 'finished'
    if (status.playing) return 'playing'
    return player.paused && status.isLoaded && !status.isBuffering ? 'paused' : 'loading'
  }
  let hasSounded = false
  player.addListener('playbackStatusUpdate', (status) => {
    onStatus({ phase: phaseOf(status), position: status.currentTime, duration: status.duration })
    // The player gives up Android's audio focus at each halt, even for a seek, and requests it only when told to play.
    // Without it the user's own music would play along, and a phone call would not silence the clip.
    const sounds = status.playing && !status.isBuffering
    if (Platform.OS === 'android' && sounds && !hasSounded && player.playing) player.play()
    hasSounded = sounds
  })

  function showControls(about: Omit<Clip, 'url'>) {
    // A clip that is still loading has no length, and would be taken for a live stream, in which nobody can seek.
    const show = () => player.setActiveForLockScreen(true, about, { isLiveStream: false })
    show()
    // On iOS each call adds another handler for the headset's button, and none is ever removed. Two of them would pause
    // and resume at once, so their number is kept odd.
    if (wasShown && Platform.OS === 'ios') show()
    wasShown = true
    isShown = true
  }

  return {
    load({ url, title, artist }) {
      // An iPhone would start the new clip by itself once it has loaded, even if paused or closed by then. On Android a
      // pause would give up the audio focus.
      if (Platform.OS === 'ios') player.pause()
      player.replace({ uri: url })
      if (isShown) player.updateLockScreenMetadata({ title, artist })
      else showControls({ title, artist })
    },
    async unload() {
      if (!isShown) return
      isShown = false
      player.pause()
      player.clearLockScreenControls()
      // An iPhone reports an error if the clip can still be heard, but obeys all the same.
      await setIsAudioActiveAsync(false).catch(() => {})
      // Otherwise Android would play nothing from then on.
      if (Platform.OS === 'android') await setIsAudioActiveAsync(true)
    },
    play: () => player.play(),
    pause: () => player.pause(),
    seekTo: (seconds) => player.seekTo(seconds),
  }
}
