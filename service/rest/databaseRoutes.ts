import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { countBy } from '../world/countBy.ts'
import { markupToHtml, markupToPlain } from '../world/markup.ts'
import { formatText } from '../world/releases.ts'
import type { Artist, Label, Master, Release, Track } from '../world/types.ts'
import { namedRelease, pathNumber } from './access.ts'
import { paged, sorted } from './paging.ts'
import {
  artistsSort,
  creditRecord,
  formatRecord,
  imageRecord,
  labelRecords,
  marketRecord,
  notesRecord,
  ownCounts,
  releaseStats,
  restUrl,
  thumbnail,
  videoRecord,
  webUrl,
} from './records.ts'

/** Also served without the API's prefix, since links in texts use these paths. */
export const entityRoutes: Route[] = [
  ['GET', '/releases/:id', (request) => ok(releaseRecord(request, namedRelease(request)))],
  ['GET', '/masters/:id', (request) => ok(masterRecord(request, namedMaster(request)))],
  ['GET', '/artists/:id', (request) => ok(artistRecord(request, namedArtist(request)))],
  ['GET', '/labels/:id', (request) => ok(labelRecord(request, namedLabel(request)))],
]

export const databaseRoutes: Route[] = [
  ...entityRoutes,
  ['GET', '/masters/:id/versions', listVersions],
  ['GET', '/artists/:id/releases', listArtistReleases],
  ['GET', '/labels/:id/releases', listLabelReleases],
  ['GET', '/user/count/master/:id', (request) => ok(ownCounts(request, namedMaster(request).releaseIds))],
  [
    'GET',
    '/user/count/artist/:id',
    (request) =>
      ok(ownCounts(request, request.world.index.releasesByArtist.get(namedArtist(request).id) ?? [])),
  ],
]

function named<Kind>(request: Request, records: Map<number, Kind>, kind: string): Kind {
  const record = records.get(pathNumber(request, 'id'))
  if (!record) throw new HttpError(404, `${kind} not found.`)
  return record
}

export const namedMaster = (request: Request) => named(request, request.world.masters, 'Master Release')
const namedArtist = (request: Request) => named(request, request.world.artists, 'Artist')
const namedLabel = (request: Request) => named(request, request.world.labels, 'Label')

const trackRecord = (request: Request, track: Track) => ({
  position: track.position,
  type_: track.type.toLowerCase(),
  title: track.title,
  duration: track.duration,
  artists: track.credits.filter(({ role }) => !role).map((credit) => creditRecord(request, credit)),
  extraartists: track.credits.filter(({ role }) => role).map((credit) => creditRecord(request, credit)),
  sub_tracks: track.parts?.map(({ position, title, duration }) => ({
    type_: 'track',
    position,
    title,
    duration,
  })),
})

const isSeries = ({ entity_type_name }: { entity_type_name: string }) => entity_type_name === 'Series'

const releaseRecord = (request: Request, release: Release) => ({
  id: release.id,
  status: 'Accepted',
  title: release.title,
  year: release.year,
  released: release.released,
  country: release.country,
  resource_url: restUrl(request, `/releases/${release.id}`),
  uri: webUrl(request, 'release', release.id, release.title),
  master_id: release.masterId ?? undefined,
  master_url: release.masterId === null ? undefined : restUrl(request, `/masters/${release.masterId}`),
  artists: release.artists.map((credit) => creditRecord(request, credit)),
  artists_sort: artistsSort(request, release),
  extraartists: release.credits.map((credit) => creditRecord(request, credit)),
  labels: labelRecords(request, release),
  series: labelRecords(request, release, false).filter(isSeries),
  companies: labelRecords(request, release, false).filter((entry) => !isSeries(entry)),
  formats: release.formats.map(formatRecord),
  format_quantity: release.formats.reduce((count, { quantity }) => count + quantity, 0),
  genres: release.genres,
  styles: release.styles,
  tracklist: release.tracks.map((track) => trackRecord(request, track)),
  identifiers: release.identifiers.map(({ type, value, description }) => ({
    type: identifierNames[type],
    value,
    description,
  })),
  images: release.images.map((picture) => imageRecord(request, picture)),
  thumb: thumbnail(request, release.images),
  videos: release.videos.map(videoRecord),
  ...notesRecord(request, release.notes),
  estimated_weight: release.weight,
  blocked_from_sale: release.blockedFromSale,
  is_offensive: release.offensive,
  date_added: release.added,
  date_changed: release.changed,
  community: {
    have: release.have,
    want: release.want,
    rating: {
      count: release.rating.count,
      average: release.rating.count ? Math.round((release.rating.sum / release.rating.count) * 100) / 100 : 0,
    },
  },
  stats: releaseStats(request, release),
  ...marketRecord(request, [release.id]),
})

const identifierNames: Record<Release['identifiers'][number]['type'], string> = {
  BARCODE: 'Barcode',
  MATRIX_RUNOUT: 'Matrix / Runout',
  LABEL_CODE: 'Label Code',
  RIGHTS_SOCIETY: 'Rights Society',
  ISRC: 'ISRC',
  MASTERING_SID_CODE: 'Mastering SID Code',
  OTHER: 'Other',
}

function masterRecord(request: Request, master: Master) {
  const main = request.world.releases.get(master.keyReleaseId)
  return {
    id: master.id,
    title: master.title,
    year: master.year,
    resource_url: restUrl(request, `/masters/${master.id}`),
    uri: webUrl(request, 'master', master.id, master.title),
    versions_url: restUrl(request, `/masters/${master.id}/versions`),
    main_release: master.keyReleaseId,
    main_release_url: restUrl(request, `/releases/${master.keyReleaseId}`),
    artists: master.artists.map((credit) => creditRecord(request, credit)),
    genres: master.genres,
    styles: master.styles,
    tracklist: main?.tracks.map((track) => trackRecord(request, track)) ?? [],
    images: main?.images.map((picture) => imageRecord(request, picture)) ?? [],
    videos: main?.videos.map(videoRecord) ?? [],
    ...notesRecord(request, ''),
    ...marketRecord(request, master.releaseIds),
  }
}

function artistRecord(request: Request, artist: Artist) {
  const { world, origin } = request
  const people = (ids: number[], active: boolean) =>
    ids.flatMap((id) => {
      const other = world.artists.get(id)
      const resource_url = restUrl(request, `/artists/${id}`)
      return other
        ? [{ id, name: other.name, active, resource_url, thumbnail_url: thumbnail(request, other.images) }]
        : []
    })
  return {
    id: artist.id,
    name: artist.name,
    realname: artist.realName || undefined,
    profile: markupToPlain(world, artist.profile),
    profile_html: markupToHtml(world, artist.profile, origin),
    resource_url: restUrl(request, `/artists/${artist.id}`),
    uri: webUrl(request, 'artist', artist.id, artist.name),
    releases_url: restUrl(request, `/artists/${artist.id}/releases`),
    images: artist.images.map((picture) => imageRecord(request, picture)),
    members: [...people(artist.memberIds, true), ...people(artist.formerMemberIds, false)],
    groups: artist.groupIds.flatMap((id) =>
      people([id], !world.artists.get(id)?.formerMemberIds.includes(artist.id)),
    ),
    aliases: people(artist.aliasIds, true),
    namevariations: artist.nameVariations,
    urls: artist.urls,
  }
}

function labelRecord(request: Request, label: Label) {
  const { world, origin } = request
  const related = (id: number) => ({
    id,
    name: world.labels.get(id)?.name ?? '',
    resource_url: restUrl(request, `/labels/${id}`),
  })
  return {
    id: label.id,
    name: label.name,
    profile: markupToPlain(world, label.profile),
    profile_html: markupToHtml(world, label.profile, origin),
    contact_info: label.contact,
    parent_label: label.parentId === null ? undefined : related(label.parentId),
    sublabels: label.subLabelIds.map(related),
    urls: label.urls,
    images: label.images.map((picture) => imageRecord(request, picture)),
    resource_url: restUrl(request, `/labels/${label.id}`),
    uri: webUrl(request, 'label', label.id, label.name),
    releases_url: restUrl(request, `/labels/${label.id}/releases`),
  }
}

const existing = ({ world }: Request, ids: Iterable<number>): Release[] =>
  [...ids].flatMap((id) => world.releases.get(id) ?? [])

export const releaseSortKeys = (request: Request): Record<string, (release: Release) => string | number> => ({
  year: ({ year, released }) => year + Number(`0.${released.replaceAll('-', '').slice(4) || '0'}`),
  released: ({ released }) => released,
  title: ({ title }) => title,
  artist: (release) => artistsSort(request, release),
  format: ({ formats }) => formatText(formats),
  label: (release) => labelRecords(request, release)[0]?.name ?? '',
  catno: (release) => labelRecords(request, release)[0]?.catno ?? '',
  country: ({ country }) => country,
})

const rowRecord = (request: Request, release: Release) => {
  const [label] = labelRecords(request, release)
  return {
    id: release.id,
    type: 'release',
    status: 'Accepted',
    title: release.title,
    artist: artistsSort(request, release),
    format: formatText(release.formats),
    label: label?.name ?? '',
    catno: label?.catno ?? '',
    year: release.year,
    thumb: thumbnail(request, release.images),
    resource_url: restUrl(request, `/releases/${release.id}`),
    stats: releaseStats(request, release),
  }
}

function listVersions(request: Request) {
  const versions = existing(request, namedMaster(request).releaseIds)
  const count = (valuesOf: (release: Release) => string[]) => Object.fromEntries(countBy(versions, valuesOf))
  const { pagination, records } = paged(
    request,
    sorted(request, versions, releaseSortKeys(request), 'year'),
    (release) => ({
      ...rowRecord(request, release),
      country: release.country,
      released: release.released,
      labels: labelRecords(request, release),
      formats: release.formats.map(formatRecord),
      major_formats: release.formats.map(({ name }) => name),
    }),
  )
  return ok({
    pagination,
    versions: records,
    filters: {
      applied: {},
      available: {
        format: count(({ formats }) => formats.map(({ name }) => name)),
        label: count((release) => labelRecords(request, release).map(({ name }) => name)),
        country: count(({ country }) => [country]),
        released: count(({ year }) => [String(year)]),
      },
    },
  })
}

function listArtistReleases(request: Request) {
  const releases = existing(request, request.world.index.releasesByArtist.get(namedArtist(request).id) ?? [])
  const { pagination, records } = paged(
    request,
    sorted(request, releases, releaseSortKeys(request), 'year'),
    (release) => rowRecord(request, release),
  )
  return ok({ pagination, releases: records })
}

function listLabelReleases(request: Request) {
  const releases = existing(request, request.world.index.releasesByLabel.get(namedLabel(request).id) ?? [])
  const { pagination, records } = paged(
    request,
    sorted(request, releases, releaseSortKeys(request), 'year'),
    (release) => rowRecord(request, release),
  )
  return ok({ pagination, releases: records })
}
