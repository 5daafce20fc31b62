import type { ScrobbledTrack } from './lastFMClient'

type Artists = readonly { name: string }[] | null

export type TracklistEntry = {
  type_?: string
  title?: string | null
  artists?: Artists
  duration?: string | null
}

/** A release or a master. */
export type ScrobbledRelease = {
  title?: string
  artists?: Artists
  tracklist?: readonly TracklistEntry[] | null
}

type ScrobbleObject = {
  artist: string
  album: string | undefined
  track: string
  duration: number | undefined
}

/** For a track without a duration, in seconds. */
const USUAL_DURATION = 180

/** "4:30" and "1:02:03" in seconds. */
export function parseDuration(text: string | null | undefined): number | undefined {
  const parts = (text ?? '').split(':').map(Number)
  if (parts.length < 2 || parts.length > 3 || !parts.every(Number.isFinite)) return undefined
  return parts.reduce((sum, part) => sum * 60 + part)
}

/** Drops the number by which the database tells namesakes apart: "Name (2)". */
export const cleanArtist = (name: string) => name.replace(/\s*\(\d+\)\s*$/, '').trim()

export const formatArtists = (artists: Artists | undefined) => cleanArtist(artists?.[0]?.name ?? '')

/** Headings, index entries and tracks without a title can't be scrobbled. */
export const isScrobblable = (entry: TracklistEntry) =>
  entry.type_ === 'track' && Boolean(entry.title?.trim())

export function toScrobbleObject(
  releaseArtist: string,
  album: string | undefined,
  entry: TracklistEntry,
): ScrobbleObject | undefined {
  if (!isScrobblable(entry)) return undefined
  return {
    artist: entry.artists?.length ? formatArtists(entry.artists) : releaseArtist.trim(),
    album,
    track: entry.title?.trim() ?? '',
    duration: parseDuration(entry.duration),
  }
}

/** The whole tracklist or the entry at `index`, as played back to back until now. The last track comes first. */
export function tracksPlayedUntilNow(release: ScrobbledRelease, index?: number): ScrobbledTrack[] {
  const releaseArtist = formatArtists(release.artists)
  let time = Math.floor(Date.now() / 1000)
  return (release.tracklist ?? [])
    .filter((_, position) => index === undefined || position === index)
    .flatMap((entry) => toScrobbleObject(releaseArtist, release.title, entry) ?? [])
    .reverse()
    .map(({ track, artist, album, duration }) => {
      time -= duration ?? USUAL_DURATION
      return { track, artist, ...(album ? { album } : {}), timestamp: String(time) }
    })
}
