import { settings } from '@/platform/settings'
import { getYouTubeVideoId } from './getYouTubeVideoId'

/** The address of a video's still picture; none when the video's address has no plain id. */
export function videoStill(uri: string | null | undefined) {
  const id = getYouTubeVideoId(uri)
  return id && `${settings.videoStillHost}/vi/${id}/0.jpg`
}

/** 185 seconds are "3:05". */
export function videoLength(duration: number | null | undefined) {
  const seconds = Math.floor(Number(duration)) || 0
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}
