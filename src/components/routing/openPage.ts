import { invalidArtists } from '@/constants/invalidArtists'
import { ROUTES } from '@/constants/routes'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { actOrOfferSignIn } from './actOrOfferSignIn'
import { openScreen } from './navigate'
import type { RouteParams } from './routeParams'

type PageRecord = {
  /** Of a GraphQL or mirror record, whose `id` is of another kind. */
  vellomiId?: number | null
  id?: number | string | null
  resource_url?: string | null
  name?: string | null
}

/** A release, master, artist or label: its id or its own record. Without an id there is nothing to open. */
export type PageTarget = number | string | PageRecord | null | undefined

type PageScreen =
  | typeof ROUTES.SEARCH_RELEASE_ALBUM
  | typeof ROUTES.MASTER_RELEASE
  | typeof ROUTES.SEARCH_ARTIST_ALBUM
  | typeof ROUTES.SEARCH_LABEL

/** Opens the screen. Links pass another function than `openScreen`. */
type Show = (name: PageScreen, params: RouteParams[PageScreen]) => void

const kinds = {
  release: { path: '/releases', searchKey: 'release_id' },
  master: { path: '/masters', searchKey: 'master_id' },
  artist: { path: '/artists', searchKey: 'm_artist_id' },
  label: { path: '/labels', searchKey: 'm_label_id' },
} as const

type Kind = keyof typeof kinds

const recordOf = (target: PageTarget): PageRecord => (target instanceof Object ? target : { id: target })

function locate(kind: Kind, target: PageTarget) {
  const record = recordOf(target)
  const id = parseVellomiId(record.vellomiId ?? record.id ?? record.resource_url?.split('/').pop())
  return id ? { id, url: record.resource_url || `${kinds[kind].path}/${id}` } : undefined
}

export function openRelease(release: PageTarget, show: Show = openScreen) {
  const page = locate('release', release)
  if (page) show(ROUTES.SEARCH_RELEASE_ALBUM, { resource_url: page.url, release_id: page.id })
}

/** For the master of a release, pass its `master_id`. */
export function openMaster(master: PageTarget, show: Show = openScreen) {
  const page = locate('master', master)
  if (page) show(ROUTES.MASTER_RELEASE, { master_url: page.url, release_id: page.id })
}

const locateArtist = (artist: PageTarget) =>
  invalidArtists.includes(recordOf(artist).name ?? '') ? undefined : locate('artist', artist)

/** False for "Various" and the like, whose names are drawn as plain text. */
export const hasArtistPage = (artist: PageTarget) => !!locateArtist(artist)

export function openArtist(artist: PageTarget, show: Show = openScreen) {
  const page = locateArtist(artist)
  if (page) show(ROUTES.SEARCH_ARTIST_ALBUM, { resource_url: page.url })
}

export function openLabel(label: PageTarget, show: Show = openScreen) {
  const page = locate('label', label)
  if (page) show(ROUTES.SEARCH_LABEL, { resource_url: page.url })
}

/** The four above by their kind, for links and mixed lists: `openPage[result.type](result)`. */
export const openPage = { release: openRelease, master: openMaster, artist: openArtist, label: openLabel }

/** All listings of a release, or of a master, artist or label. Offers sign-in while nobody is signed in. */
export function openCopiesForSale(target: PageTarget, kind: Kind = 'release') {
  const page = locate(kind, target)
  if (!page) return
  const params = { albumID: page.id, type: kinds[kind].searchKey, resource_url: page.url }
  actOrOfferSignIn(() => openScreen(ROUTES.MARKETPLACE_LISTING, params))
}
