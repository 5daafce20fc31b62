import {
  manageStopSoundTrack,
  manageVideoPlayTrack,
  manageVideoStopTrack,
  playingVideoReleaseSuccess,
  setVideoIndex,
} from '@/state/actions/player'
import type { Release } from '@/state/records'
import type { Thunk } from '@/state/request'

/** Hands one of a record's videos to the video player, in place of whatever plays. */
export const playVideo =
  (record: Release, type: 'release' | 'master', index: number): Thunk<void> =>
  (dispatch) => {
    const video = record.videos?.[index]
    if (!video) return
    dispatch(playingVideoReleaseSuccess({ ...record, type }))
    dispatch(manageStopSoundTrack())
    dispatch(manageVideoStopTrack())
    dispatch(manageVideoPlayTrack(video))
    dispatch(setVideoIndex(index))
  }
