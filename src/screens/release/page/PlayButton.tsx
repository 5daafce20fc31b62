import { useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PlayIcon, StopIcon } from '@/icons'
import { audioPlayer } from '@/platform/audioPlayer'
import {
  appleMusicList,
  currentTrackDetails,
  managePlaySoundTrack,
  manageStopSoundTrack,
  manageVideoStopTrack,
  playingVideoReleaseSuccess,
} from '@/state/actions/player'
import { useAppDispatch } from '@/state/hooks'
import type { AppleMusicTrack, Release } from '@/state/records'

/** Plays a release's previews from the first, or stops what plays. */
export function PlayButton({ release, previews }: { release: Release; previews: AppleMusicTrack[] }) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const isPlaying = useSyncExternalStore(audioPlayer.onStateChanged, audioPlayer.state) === 'playing'

  const stop = () => {
    void audioPlayer.pause()
    dispatch(manageStopSoundTrack())
  }
  const play = () => {
    dispatch(manageVideoStopTrack())
    dispatch(manageStopSoundTrack())
    dispatch(currentTrackDetails({ ...release.tracklist?.[0], trackIndex: 0 }))
    dispatch(appleMusicList(previews))
    dispatch(managePlaySoundTrack())
    dispatch(playingVideoReleaseSuccess({ ...release }))
  }

  return (
    <IconButton label={isPlaying ? 'Stop previews' : 'Play previews'} onPress={isPlaying ? stop : play}>
      {isPlaying ? (
        <StopIcon width={32} height={32} bgColor={colors.textPrimary} color={colors.textPrimaryInverse} />
      ) : (
        <View
          style={{
            width: 32,
            height: 32,
            borderRadius: 16,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colors.textPrimary,
          }}
        >
          <PlayIcon width={11} height={11} color={colors.textPrimaryInverse} />
        </View>
      )}
    </IconButton>
  )
}
