import type { AppleMusicTrack, PlayingRecord, Video } from '../records'
import { action } from '../slice'
import type { CurrentTrack } from '../slices/players'

// The preview player
export const managePlaySoundTrack = action('MANAGE_SOUND_PLAY')
export const manageStopSoundTrack = action('MANAGE_SOUND_STOP')
export const appleMusicList = action<AppleMusicTrack[]>('APPLE_MUSIC_LIST')
export const currentTrackDetails = action<CurrentTrack>('CURRENT_TRACK_DETAILS')

// The video player
export const manageVideoPlayTrack = action<Video>('MANAGE_VIDEO_SOUND_PLAY')
export const manageVideoStopTrack = action('MANAGE_VIDEO_SOUND_STOP')
export const setVideoIndex = action<number>('VIDEO_INDEX')

/** The release or master whose previews or videos play, for both players. */
export const playingVideoReleaseSuccess = action<PlayingRecord>('PLAYING_VIDEO_RELEASE')
