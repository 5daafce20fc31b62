import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { countBy } from '../world/countBy.ts'
import { artistText, mainLabel, searchable, searchText } from '../world/releases.ts'
import type { Artist, ItemKind, Label, Master, Release } from '../world/types.ts'
import { paged, sorted } from './paging.ts'
import {
  cover,
  formatRecord,
  labelRecords,
  ownCounts,
  releaseStats,
  restUrl,
  thumbnail,
  webUrl,
} from './records.ts'

export const searchRoutes: Route[] = [['GET', '/database/search', search]]

type Hit = {
  kind: ItemKind
  id: number
  title: string
  /** The release itself or a master's key release; facets are counted by it. */
  release: Release | undefined
  have: number
  want: number
  relevance: number
}

const kinds: ItemKind[] = ['release', 'master', 'artist', 'label']

function wantedKinds({ query }: Request): Set<string> {
  const names = query.get('type')?.split(',').filter(Boolean) ?? []
  const unknown = names.find((name) => !kinds.some((kind) => kind === name))
  if (unknown) throw new HttpError(400, `type must be one of: ${kinds.join(', ')}.`)
  return new Set(names.length > 0 ? names : kinds)
}

function search(request: Request) {
  const { world, query } = request
  const words = searchable(query.get('q') ?? query.get('query') ?? '')
    .split(/\s+/)
    .filter(Boolean)
  const wanted = wantedKinds(request)
  const isMatch = (text: string) => words.every((word) => text.includes(word))
  const score = (name: string, kind: ItemKind, have: number) => {
    const plain = searchable(name)
    const phrase = words.join(' ')
    const closeness = !phrase
      ? 0
      : plain === phrase
        ? 900
        : plain.startsWith(phrase)
          ? 300
          : plain.includes(phrase)
            ? 120
            : 0
    return closeness + { artist: 90, master: 60, label: 40, release: 0 }[kind] + Math.log10(have + 1) * 20
  }

  const hits: Hit[] = []
  const add = (
    kind: ItemKind,
    id: number,
    title: string,
    release: Release | undefined,
    have: number,
    want: number,
  ) => hits.push({ kind, id, title, release, have, want, relevance: score(title, kind, have) })

  const passes = releaseFilter(request)
  const releases = [...world.releases.values()].filter(
    (release) => passes(release) && isMatch(searchText(world, release)),
  )
  if (wanted.has('release')) {
    for (const release of releases)
      add('release', release.id, release.title, release, release.have, release.want)
  }
  if (wanted.has('master')) {
    const found = new Map<number, { have: number; want: number }>()
    for (const { masterId, have, want } of releases) {
      if (masterId === null) continue
      const total = found.get(masterId) ?? { have: 0, want: 0 }
      found.set(masterId, { have: total.have + have, want: total.want + want })
    }
    for (const [id, { have, want }] of found) {
      const master = world.masters.get(id)
      if (master) add('master', id, master.title, world.releases.get(master.keyReleaseId), have, want)
    }
  }
  // Artists and labels have no format, year or country to filter by.
  if (!isFiltered(request)) {
    if (wanted.has('artist')) {
      for (const { id, name, nameVariations } of world.artists.values()) {
        const count = world.index.releasesByArtist.get(id)?.size ?? 0
        if (isMatch(searchable([name, ...nameVariations].join(' '))))
          add('artist', id, name, undefined, count, 0)
      }
    }
    if (wanted.has('label')) {
      for (const { id, name } of world.labels.values()) {
        const count = world.index.releasesByLabel.get(id)?.size ?? 0
        if (isMatch(searchable(name))) add('label', id, name, undefined, count, 0)
      }
    }
  }

  const { pagination, records } = paged(request, inOrder(request, hits), (hit) => resultRecord(request, hit))
  return ok({ pagination, results: records, filter_facets: countFacets(hits) })
}

type Facet = { id: string; title: string; several: boolean; valuesOf: (release: Release) => string[] }

const facets: Facet[] = [
  {
    id: 'format',
    title: 'Format',
    several: true,
    valuesOf: ({ formats }) => formats.flatMap((format) => [format.name, ...format.descriptions]),
  },
  { id: 'genre', title: 'Genre', several: true, valuesOf: ({ genres }) => genres },
  { id: 'style', title: 'Style', several: true, valuesOf: ({ styles }) => styles },
  { id: 'year', title: 'Year', several: false, valuesOf: ({ year }) => [String(year)] },
  { id: 'country', title: 'Country', several: false, valuesOf: ({ country }) => [country] },
]

const isFiltered = ({ query }: Request) =>
  [...facets.map(({ id }) => id), 'artist_id', 'label_id', 'master_id', 'barcode', 'catno'].some((key) =>
    query.get(key),
  )

/** Several values of one facet narrow the search; a year may be a span such as "1970-1979". */
function releaseFilter({ world, query }: Request): (release: Release) => boolean {
  const tests: ((release: Release) => boolean)[] = []
  for (const { id, valuesOf } of facets) {
    for (const value of query.getAll(id).filter(Boolean)) {
      const [, from, to] = (id === 'year' && /^(\d{4})-(\d{4})$/.exec(value)) || []
      if (from && to) tests.push(({ year }) => year >= Number(from) && year <= Number(to))
      else tests.push((release) => valuesOf(release).some((own) => own.toLowerCase() === value.toLowerCase()))
    }
  }
  const byId = (key: string, has: (release: Release, id: number) => boolean) => {
    const text = query.get(key)
    if (text) tests.push((release) => has(release, Number(text)))
  }
  byId('artist_id', (release, id) => world.index.releasesByArtist.get(id)?.has(release.id) ?? false)
  byId('label_id', (release, id) => world.index.releasesByLabel.get(id)?.has(release.id) ?? false)
  byId('master_id', (release, id) => release.masterId === id)
  const barcode = query.get('barcode')?.replace(/\D/g, '')
  if (barcode)
    tests.push(({ identifiers }) =>
      identifiers.some(({ type, value }) => type === 'BARCODE' && value.replace(/\D/g, '') === barcode),
    )
  const number = query.get('catno')?.toLowerCase()
  if (number)
    tests.push(({ labels }) => labels.some(({ catalogNumber }) => catalogNumber.toLowerCase() === number))
  return (release) => tests.every((test) => test(release))
}

/** By default, texts and years are in ascending order, and everything else, such as the relevance, in descending order. */
function inOrder(request: Request, hits: Hit[]): Hit[] {
  const name = request.query.get('sort') || 'relevance'
  return sorted(
    request,
    hits,
    {
      relevance: ({ relevance }) => relevance,
      have: ({ have }) => have,
      want: ({ want }) => want,
      hot: ({ want, have, release }) =>
        (want / Math.sqrt(have + 20)) * (release && release.year > 2000 ? 1.5 : 1),
      date_added: ({ release }) => (release ? Date.parse(release.added) : 0),
      date_changed: ({ release }) => (release ? Date.parse(release.changed) : 0),
      title: ({ title }) => title,
      year: ({ release }) => release?.year ?? 0,
      artist: ({ release, title }) => (release ? artistText(request.world, release.artists) : title),
      label: ({ release, title }) => (release ? mainLabel(request.world, release).name : title),
      format: ({ release }) => release?.formats[0]?.name ?? '',
      country: ({ release }) => release?.country ?? '',
      catno: ({ release }) => (release ? mainLabel(request.world, release).catalogNumber : ''),
    },
    'relevance',
    ['title', 'year', 'artist', 'label', 'format', 'country', 'catno'].includes(name) ? 'asc' : 'desc',
  )
}

function countFacets(hits: Hit[]) {
  return facets.flatMap(({ id, title, several, valuesOf }) => {
    const counts = countBy(hits, ({ release }) => (release ? valuesOf(release) : []))
    const values = [...counts]
      .sort((a, b) => b[1] - a[1])
      .map(([value, count]) => ({ title: value, value: encodeURIComponent(value), count }))
    return values.length > 0 ? [{ id, title, allows_multiple_values: several, values }] : []
  })
}

function resultRecord(request: Request, hit: Hit) {
  const { world } = request
  const shared = {
    id: hit.id,
    type: hit.kind,
    resource_url: restUrl(request, `/${hit.kind}s/${hit.id}`),
    uri: webUrl(request, hit.kind, hit.id, hit.title),
  }
  if (!hit.release) {
    const record: Artist | Label | undefined =
      hit.kind === 'artist' ? world.artists.get(hit.id) : world.labels.get(hit.id)
    const index = hit.kind === 'artist' ? world.index.releasesByArtist : world.index.releasesByLabel
    return {
      ...shared,
      title: hit.title,
      thumb: thumbnail(request, record?.images ?? []),
      cover_image: cover(request, record?.images ?? []),
      stats: { user: ownCounts(request, index.get(hit.id) ?? []) },
    }
  }
  const { release } = hit
  const master: Master | undefined =
    release.masterId === null ? undefined : world.masters.get(release.masterId)
  const labels = labelRecords(request, release)
  return {
    ...shared,
    title: `${artistText(world, release.artists)} - ${hit.title}`,
    master_id: release.masterId ?? 0,
    master_url: release.masterId === null ? null : restUrl(request, `/masters/${release.masterId}`),
    thumb: thumbnail(request, release.images),
    cover_image: cover(request, release.images),
    year: String(hit.kind === 'master' ? (master?.year ?? release.year) : release.year),
    country: release.country,
    genre: release.genres,
    style: release.styles,
    format: release.formats.flatMap(({ name, descriptions }) => [name, ...descriptions]),
    formats: release.formats.map(formatRecord),
    label: labels.map(({ name }) => name),
    labels: labels.map(({ name, catno }) => ({ name, catno })),
    catno: labels[0]?.catno ?? '',
    barcode: release.identifiers.filter(({ type }) => type === 'BARCODE').map(({ value }) => value),
    community: { have: hit.have, want: hit.want },
    stats:
      hit.kind === 'master'
        ? { user: ownCounts(request, master?.releaseIds ?? []) }
        : releaseStats(request, release),
  }
}
