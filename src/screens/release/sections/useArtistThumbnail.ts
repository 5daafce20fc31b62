import { useEffect, useState } from 'react'
import { userData } from '@/core/userData'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { Image } from '@/state/records'

const AT_ONCE = 3
/** Cards that only scroll past are unmounted before they send a request. */
const SETTLE_TIME = 150

/** Keyed by the artist's address; empty for an artist without a picture. */
const known = new Map<string, string>()
userData.push([() => known.clear()])
const waiting = new Set<{ url: string; tell: (picture: string) => void }>()
const underWay = new Set<string>()

function askNext() {
  for (const card of waiting) {
    const picture = known.get(card.url)
    if (picture !== undefined) {
      waiting.delete(card)
      card.tell(picture)
    } else if (underWay.size < AT_ONCE && !underWay.has(card.url)) void ask(card.url)
  }
}

async function ask(url: string) {
  underWay.add(url)
  try {
    const artist = await getServiceRecord<{ images?: Image[] }>(url)
    known.set(url, artist.images?.[0]?.uri ?? '')
  } catch {
    // These cards keep the stock picture; a later one asks again.
    for (const card of waiting) if (card.url === url) waiting.delete(card)
  }
  underWay.delete(url)
  askNext()
}

/** The address of an artist's first picture; empty until it is known. Cards share their requests, a few at a time. */
export function useArtistThumbnail(url: string | undefined): string | undefined {
  const [found, setFound] = useState<{ url: string; picture: string }>()

  useEffect(() => {
    if (!url) return
    const card = { url, tell: (picture: string) => setFound({ url, picture }) }
    const join = () => {
      waiting.add(card)
      askNext()
    }
    const timer = setTimeout(join, known.has(url) ? 0 : SETTLE_TIME)
    return () => {
      clearTimeout(timer)
      waiting.delete(card)
    }
  }, [url])

  if (!url) return undefined
  return found?.url === url ? found.picture : (known.get(url) ?? '')
}
