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

/** The engine refuses to skip beyond the ends of its queue, which needs no word. */
const ignoreRefusal = () => {}

const showFailure = () => showErrorMessage(translate('PreviewFailed'))

/** Plays the tracks for as long as the caller is mounted, anew with each `start`. */
export function usePlayback(
  tracks: AppleMusicTrack[],
  start: Partial<CurrentTrack>,
  releaseId: number | undefined,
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
  usePauseWhileCovered()
  useEffect(() => () => void audioPlayer.reset(), [])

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

/** The gallery and the checkout cover the tabs and the player with them; nothing sounds without its controls. */
function usePauseWhileCovered() {
  const tabScreen = use(NavigationContext)
  useEffect(() => {
    let wasPlaying = true
    // On a slow connection the player may come only after its page was left.
    if (tabScreen?.isFocused() === false) void audioPlayer.pause()
    const stops = [
      tabScreen?.addListener('blur', () => {
        wasPlaying = audioPlayer.state() === 'playing'
        void audioPlayer.pause()
      }),
      tabScreen?.addListener('focus', () => {
        if (wasPlaying) audioPlayer.play().catch(ignoreRefusal)
      }),
    ]
    return () => stops.forEach((stop) => stop?.())
  }, [tabScreen])
}

/** Changes several times a second, so only what draws it should ask. */
export const useProgress = () => useSyncExternalStore(audioPlayer.onProgress, audioPlayer.progress)
