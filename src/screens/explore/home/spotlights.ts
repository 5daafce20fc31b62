import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import { storage } from '@/core/storage'

/** A title written by the editors: as the service sends it, and as it is drawn. */
export type Title = { html: string; runs: { text: string; italic?: true }[] }

export type SpotlightRelease = {
  id: number
  title?: string
  artist_name?: string
  featured_media_url?: string
}

export type Spotlight = { title: Title; releases: SpotlightRelease[] }

/** Titles are HTML, though few hold more than text; the parser is loaded only for those. */
export async function readTitle(html = ''): Promise<Title> {
  if (!/[<&]/.test(html)) return { html, runs: [{ text: html }] }
  const { readHTML } = await import('@/components/markup/readHTML')
  return { html, runs: readHTML(html).flatMap((block) => ('runs' in block ? block.runs : [])) }
}

/** One of the three spotlights, a choice of releases under a headline. */
export async function getCarouselsListing(carousel: 1 | 2 | 3): Promise<Spotlight> {
  type SpotlightReply = { spotlights?: { title?: string; releases?: SpotlightRelease[] } }
  const { data } = await getAPIRequest<SpotlightReply>(address(requestURL.GET_CAROUSELS, { carousel }))
  const { title, releases } = data?.spotlights ?? {}
  return { title: await readTitle(title), releases: releases ?? [] }
}

let firstSpotlight: Promise<Spotlight> | undefined

export const spotlightKey = (carousel: number) => `home:spotlight:${carousel}`

/** Requests the first spotlight while the app still renders, unless a stored one can be shown. */
export function requestFirstSpotlight() {
  if (storage.contains(spotlightKey(1))) return
  firstSpotlight = getCarouselsListing(1)
  // Whoever takes the request handles its failure.
  firstSpotlight.catch(() => {})
}

/** Returns the request above, once; after that, a new one. */
export function takeFirstSpotlight(): Promise<Spotlight> {
  const request = firstSpotlight ?? getCarouselsListing(1)
  firstSpotlight = undefined
  return request
}
