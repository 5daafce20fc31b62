import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { audioPlayer, type AudioTrack } from '@/platform/audioPlayer'
import type { AppleMusicTrack } from '@/state/records'
import type { CurrentTrack } from '@/state/slices/players'
import { showErrorMessage } from '@/utils/banners'
import { PlaybackService } from '../PlaybackService'

export type Playback = ReturnType<typeof usePlayback>

const toAudioTrack = (track: AppleMusicTrack): AudioTrack => ({
  id: track.playParamsId,
  url: track.previews,
  title: track.name,
  artist: track.artistName,
  duration: track.durationInMillis / 1000,
})

/** The player refuses to skip beyond the ends of its queue, which users need not be told. */
const ignoreRefusal = () => {}

const showFailure = () => showErrorMessage(translate('PreviewFailed'))

/** Plays the tracks for as long as the caller is mounted, anew with each `start`. */
export function usePlayback(
  tracks: AppleMusicTrack[],
  start: Partial<CurrentTrack>,
  releaseId: number | undefined,
  isBehindForm: boolean,
) {
  const [isPlaying, setPlaying] = useState(true)
  const activeTrack = useSyncExternalStore(audioPlayer.onActiveTrackChanged, audioPlayer.activeTrack)
  const engineIndex = useSyncExternalStore(audioPlayer.onActiveTrackChanged, audioPlayer.activeTrackIndex)

  const fail = () => {
    setPlaying(false)
    showFailure()
  }

  useEffect(() => PlaybackService(), [])

  useEffect(
    () =>
      audioPlayer.onStateChanged((state) => {
        setPlaying(state === 'playing')
        if (state === 'error') showFailure()
      }),
    [],
  )

  const started = useEffectEvent(() => {
    void logEvent(AnalyticsGeneralEventKey.TRACKLIST_CLICK_YOUTUBE, { item_id: releaseId ?? '' })
  })
  const failed = useEffectEvent(fail)

  useEffect(() => {
    let isWanted = true
    audioPlayer.playTracks(tracks.map(toAudioTrack), start.trackIndex ?? 0).then(
      () => isWanted && started(),
      () => isWanted && failed(),
    )
    return () => {
      isWanted = false
    }
  }, [tracks, start])
  useEffect(() => () => void audioPlayer.reset(), [])
  usePauseWhileCovered(isBehindForm)

  return {
    isPlaying,
    activeTrack,
    activeIndex: engineIndex < 0 ? (start.trackIndex ?? 0) : engineIndex,
    togglePlayback() {
      setPlaying(!isPlaying)
      ;(isPlaying ? audioPlayer.pause() : audioPlayer.play()).catch(fail)
    },
    playTrack: (index: number) => void audioPlayer.skip(index).then(audioPlayer.play).catch(ignoreRefusal),
    next: () => void audioPlayer.skipToNext().catch(ignoreRefusal),
    previous: () => void audioPlayer.skipToPrevious().catch(ignoreRefusal),
    seekTo: (seconds: number) => void audioPlayer.seekTo(seconds).catch(ignoreRefusal),
  }
}

/** Pauses, and returns a function that resumes from there. */
function hush() {
  // A player that has just been opened is about to play.
  const playsOn = ['none', 'playing'].includes(audioPlayer.state())
  void audioPlayer.pause()
  return () => {
    if (playsOn) audioPlayer.play().catch(ignoreRefusal)
  }
}

/**
 * The gallery and the checkout cover the tabs and with them the player, and so do forms on an iPhone. Nothing may be
 * heard while its controls are hidden.
 */
function usePauseWhileCovered(isBehindForm: boolean) {
  const tabScreen = use(NavigationContext)
  useEffect(() => {
    // On a slow connection the player may come only after its page was left.
    let playOn = tabScreen?.isFocused() === false ? hush() : ignoreRefusal
    const stops = [
      tabScreen?.addListener('blur', () => {
        playOn = hush()
      }),
      tabScreen?.addListener('focus', () => playOn()),
    ]
    return () => stops.forEach((stop) => stop?.())
  }, [tabScreen])
  useEffect(() => (isBehindForm ? hush() : undefined), [isBehindForm])
}

/** Changes several times a second, so use it only in the component that shows it. */
export const useProgress = () => useSyncExternalStore(audioPlayer.onProgress, audioPlayer.progress)
