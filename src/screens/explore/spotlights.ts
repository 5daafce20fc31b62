import axios from 'axios'
import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'

const TIME_LIMIT = 30_000

/** A title of the editors: as the service sends it, and as it is drawn. */
export type Title = { html: string; runs: { text: string; italic?: true }[] }

export type SpotlightRelease = {
  id: number
  title?: string
  artist_name?: string
  featured_media_url?: string
}

export type Spotlight = { title: Title; releases: SpotlightRelease[] }

export type BlogPost = { title: Title; link: string; picture?: string }

/** Titles are HTML, though few hold more than text; the parser is loaded only for those. */
async function readTitle(html = ''): Promise<Title> {
  if (!/[<&]/.test(html)) return { html, runs: [{ text: html }] }
  const { readHTML } = await import('@/components/readHTML')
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

/** Asks for what the home shows first while the app is still being drawn. */
export function requestFirstSpotlight() {
  firstSpotlight = getCarouselsListing(1)
  // Whoever takes the answer hears of its failure.
  firstSpotlight.catch(() => {})
}

/** The answer to the request above, once; then asks anew. */
export function takeFirstSpotlight(): Promise<Spotlight> {
  const request = firstSpotlight ?? getCarouselsListing(1)
  firstSpotlight = undefined
  return request
}

/** The latest articles of the blog. Its site is no part of the service and gets no token. */
export async function getBlogPost(): Promise<BlogPost[]> {
  type Post = { title?: { rendered?: string }; link: string; vellomi_featured_image_url?: string }
  const { data } = await axios.get<Post[]>(requestURL.GET_BLOG_POST, { timeout: TIME_LIMIT })
  return Promise.all(
    data.map(async ({ title, link, vellomi_featured_image_url: picture }) => ({
      title: await readTitle(title?.rendered),
      link,
      picture,
    })),
  )
}
