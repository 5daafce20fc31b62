import type { AppleMusicTrack, Video } from '../records'
import { blank, list, plain } from '../slice'

/** The track to start with: its place in `appleMusicList`. */
export type CurrentTrack = { trackIndex: number; [member: string]: unknown }

/** What the two players above all screens show. At most one of them is open. */
export const players = {
  managePlaySound: plain(
    {
      showPlayList: false,
      appleMusicList: list<AppleMusicTrack>(),
      currentTrackDetails: blank<CurrentTrack>(),
    },
    {
      MANAGE_SOUND_PLAY: () => ({ showPlayList: true }),
      MANAGE_SOUND_STOP: () => ({ showPlayList: false }),
      APPLE_MUSIC_LIST: (_, appleMusicList: AppleMusicTrack[]) => ({ appleMusicList }),
      CURRENT_TRACK_DETAILS: (_, currentTrackDetails: CurrentTrack) => ({ currentTrackDetails }),
    },
  ),

  manageVideoPlayer: plain(
    { isVideoPlay: false, release: blank<Video>(), index: 0 },
    {
      MANAGE_VIDEO_SOUND_PLAY: (_, release: Video) => ({ isVideoPlay: true, release }),
      MANAGE_VIDEO_SOUND_STOP: () => ({ isVideoPlay: false, release: {} }),
      VIDEO_INDEX: (_, index: number) => ({ index }),
    },
  ),
}
