import type { AudioStatus } from 'expo-audio'
import { DeviceEventEmitter, Platform } from 'react-native'
import type { Clip, ClipListeners, ClipPlayer, ClipStatus } from './clipPlayer.types'

/** A phone's media controls play, pause and seek the player by themselves, so they show only in its status. */
export async function openClipPlayer({ onStatus }: ClipListeners): Promise<ClipPlayer> {
  const { createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } = await import('expo-audio')
  await setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  })
  // An iPhone would give the sound away at the end of each clip, while the next one loads.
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
    // Android gives the sound away at each halt, be it for a seek, and asks for it again only when told to play. Else the
    // user's own music would play along, and a call would not silence the clip.
    const sounds = status.playing && !status.isBuffering
    if (Platform.OS === 'android' && sounds && !hasSounded && player.playing) player.play()
    hasSounded = sounds
  })

  function showControls(about: Omit<Clip, 'url'>) {
    // While a clip loads it has no length yet, and is taken for a live stream, in which nobody can seek.
    const show = () => player.setActiveForLockScreen(true, about, { isLiveStream: false })
    show()
    // On an iPhone each call adds the button of a headset once more, for good. Two of them would pause and play on at
    // once, so their number is kept odd.
    if (wasShown && Platform.OS === 'ios') show()
    wasShown = true
    isShown = true
  }

  return {
    load({ url, title, artist }) {
      // An iPhone would play on by itself once the new clip is there, be it paused or closed by then. On Android a pause
      // gives the sound away.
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
      // An iPhone fails while the clip still sounds for a moment, and obeys all the same.
      await setIsAudioActiveAsync(false).catch(() => {})
      // Android would play nothing more.
      if (Platform.OS === 'android') await setIsAudioActiveAsync(true)
    },
    play: () => player.play(),
    pause: () => player.pause(),
    seekTo: (seconds) => player.seekTo(seconds),
  }
}
