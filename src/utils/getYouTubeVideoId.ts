const WATCH_LINK = /youtube\.com\/.*[?&]v=([^&#]+)/
const SHORT_LINK = /youtu\.be\/([^?&#/]+)/

/** The id in a video's address. Users enter these addresses, so only a plain id is handed on. */
export function getYouTubeVideoId(uri: string | null | undefined): string | undefined {
  const id = (WATCH_LINK.exec(uri ?? '') ?? SHORT_LINK.exec(uri ?? ''))?.[1]
  return id && /^[\w-]+$/.test(id) ? id : undefined
}
