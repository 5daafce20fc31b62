import { createActs } from './acts.ts'
import type { Act, Acts } from './acts.ts'
import { createLabels } from './labels.ts'
import { createUnique, drawTitle, makeTitle } from './names.ts'
import type { Unique } from './names.ts'
import { pictures } from '../pictures.ts'
import { makeFormat, makeIdentifiers, makeLabels, makePrice, pressingCountries } from './pressings.ts'
import type { Random } from '../random.ts'
import { scenes } from './scenes.ts'
import type { Artist, ArtistCredit, Label, Release, ReleaseType, Track, Video, World } from '../types.ts'

const WORKS_PER_ACT = 9
const COMPILATIONS = 60
const DAY = 86_400_000
/** Not the current year: random choices depend on it, so each New Year would bring another catalogue. */
const LAST_YEAR = 2026

/** Fills artists, labels, releases and masters. */
export function createCatalogue(world: World, random: Random, now: Date) {
  const unique = createUnique(random)
  const labels = createLabels(world, random)
  const acts = createActs(world, random, unique, labels)
  const press = createPresses(world, random, now, labels)
  for (const act of acts.acts) {
    const count = random.int(3, WORKS_PER_ACT)
    for (let i = 0; i < count; i++) {
      const year = act.from + Math.round(((act.to - act.from) * i) / count)
      press(makeWork(random, unique, acts, act, year))
    }
  }
  for (let i = 0; i < COMPILATIONS; i++) press(makeCompilation(random, unique, acts, random.pick(labels)))
}

/** What all versions of a recording share. */
type Work = {
  title: string
  artists: ArtistCredit[]
  credits: ArtistCredit[]
  tracks: Track[]
  videos: Video[]
  genres: string[]
  styles: string[]
  type: ReleaseType
  year: number
  country: string
  /** The labels of the artist; the first one brought it out first. */
  labels: Label[]
}

const credit = (artistId: number, role = '', join = ''): ArtistCredit => ({
  artistId,
  nameVariation: '',
  join,
  role,
  tracks: '',
})

function makeWork(random: Random, unique: Unique, { acts, technicians }: Acts, act: Act, year: number): Work {
  const { artist, scene, tongue } = act
  const title = unique(() => drawTitle(random, tongue, scene))
  const isSingle = random.chance(0.28)
  const count = isSingle ? random.int(2, 4) : random.int(7, 13)
  const longest = scene.genre === 'Electronic' || scene.genre === 'Jazz' ? 560 : 330
  const titleTrack = random.int(0, count - 1)
  const tracks = layOut(
    random,
    year,
    Array.from({ length: count }, (_, i) => ({
      title: i === titleTrack ? title : makeTitle(random, tongue, scene),
      seconds: random.int(128, longest),
      credits: random.chance(0.15) ? [credit(artist.id, 'Written-By')] : [],
    })),
  )
  const guest = random.chance(0.06) ? random.pick(acts).artist : artist
  return {
    title,
    artists: guest === artist ? [credit(artist.id)] : [credit(artist.id, '', '&'), credit(guest.id)],
    credits: makeCredits(random, artist, technicians),
    tracks,
    videos: makeVideos(random, artist.name, tracks),
    genres: [...new Set([scene.genre, ...(random.chance(0.12) ? [random.pick(scenes).genre] : [])])],
    styles: random.some(scene.styles, random.int(1, 2)),
    type: isSingle ? 'SINGLES_EPS' : random.chance(0.1) ? 'COMPILATIONS' : 'ALBUMS',
    year,
    country: artist.country,
    labels: act.labels,
  }
}

/** One track each of several acts of a scene, put together by a label. */
function makeCompilation(
  random: Random,
  unique: Unique,
  { acts, technicians, various }: Acts,
  label: Label,
): Work {
  const scene = random.pick(scenes)
  const guests = random.some(
    acts.filter((act) => act.scene === scene),
    12,
  )
  const year = Math.max(...guests.map(({ from }) => from)) + 1
  const style = random.pick(scene.styles)
  const tracks = layOut(
    random,
    year,
    guests.map(({ artist, tongue }) => ({
      title: makeTitle(random, tongue, scene),
      seconds: random.int(128, 330),
      credits: [credit(artist.id)],
    })),
  )
  const title = unique(() =>
    random.pick([
      `${label.name}: The First ${random.pick(['Five', 'Ten', 'Twenty'])} Years`,
      `${makeTitle(random, 'en', scene)}: ${style} ${year - random.int(6, 15)}-${year}`,
      `A Handful of ${style}, Volume ${random.int(1, 6)}`,
    ]),
  )
  return {
    title,
    artists: [credit(various.id)],
    credits: [
      credit(random.pick(technicians).id, 'Compiled By'),
      credit(random.pick(technicians).id, 'Mastered By'),
    ],
    tracks,
    videos: makeVideos(random, 'Various', tracks),
    genres: [scene.genre],
    styles: [style],
    type: 'COMPILATIONS',
    year,
    country: label.country,
    labels: [label],
  }
}

type Song = { title: string; seconds: number; credits: ArtistCredit[] }

/** Numbers the songs, by sides where the first edition was a record. */
function layOut(random: Random, year: number, songs: Song[]): Track[] {
  const hasSides = year < 1989 || random.chance(0.45)
  const perSide = Math.ceil(songs.length / 2)
  return songs.map(({ title, seconds, credits }, i) => ({
    position: hasSides ? `${i < perSide ? 'A' : 'B'}${(i % perSide) + 1}` : `${i + 1}`,
    type: 'TRACK',
    title,
    duration: random.chance(0.95) ? `${Math.floor(seconds / 60)}:${pad(seconds % 60)}` : '',
    credits,
  }))
}

const pad = (n: number) => String(n).padStart(2, '0')

const bandRoles = ['Guitar', 'Bass', 'Drums', 'Vocals', 'Keyboards', 'Saxophone', 'Percussion']
const studioRoles = [
  'Producer',
  'Engineer',
  'Mixed By',
  'Mastered By',
  'Lacquer Cut By',
  'Artwork',
  'Photography By',
  'Liner Notes',
]

function makeCredits(random: Random, artist: Artist, technicians: Artist[]): ArtistCredit[] {
  const players = [...artist.memberIds, ...artist.formerMemberIds]
  return [
    ...players.map((id, i) => credit(id, bandRoles[i % bandRoles.length])),
    ...random.some(studioRoles, random.int(2, 6)).map((role) => credit(random.pick(technicians).id, role)),
  ]
}

const youtubeAlphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_'

const makeVideos = (random: Random, artist: string, tracks: Track[]): Video[] =>
  tracks.slice(0, random.int(0, 4)).map(({ title }) => ({
    youtubeId: Array.from({ length: 11 }, () => youtubeAlphabet[random.int(0, 63)]).join(''),
    title: `${artist} - ${title}`,
    description: '',
    duration: random.int(140, 420),
  }))

/** Gives a function that brings a work out in one or more versions, as releases and their master. */
function createPresses(world: World, random: Random, now: Date, allLabels: Label[]) {
  let lastReleaseId = 20_000
  let lastMasterId = 4000
  const today = now.getTime()

  return (work: Work) => {
    const { labels, type, ...shared } = work
    const isSingle = type === 'SINGLES_EPS'
    const popularity = random.next() ** 5
    const versions = 1 + Math.floor(random.next() ** 2 * (isSingle ? 4 : 9) + popularity * 12)
    const masterId = versions > 1 ? (lastMasterId += random.int(3, 700)) : null

    const releaseIds = Array.from({ length: versions }, (_, version) => {
      const id = (lastReleaseId += random.int(11, 2600))
      const isFirst = version === 0
      const later = isFirst ? 0 : Math.floor(random.next() ** 1.6 * (LAST_YEAR - work.year))
      const year = work.year + later
      const format = makeFormat(random, year, isSingle, later > 1)
      const have = Math.round(8 + popularity * 9000 * (isFirst ? 1 : random.next() * 0.6) + random.int(0, 90))
      const ratings = Math.round(have * 0.12)
      const added = today - random.next() ** 2 * 6500 * DAY - DAY
      const label = isFirst ? labels[0] : random.pick(random.chance(0.7) ? labels : allLabels)
      const release: Release = {
        ...shared,
        id,
        masterId,
        type,
        year,
        released: makeDate(random, year),
        country: isFirst || random.chance(0.3) ? work.country : random.pick(pressingCountries),
        labels: makeLabels(random, label, allLabels, year),
        formats: [format],
        identifiers: makeIdentifiers(random, year, format),
        images: pictures('sleeve', id, random.int(2, 6)),
        notes: makeNotes(random, work, masterId),
        rating: { count: ratings, sum: Math.round(ratings * (3.4 + random.next() * 1.5)) },
        have,
        want: Math.round(have * (0.05 + random.next() ** 3 * 2)) + random.int(0, 20),
        typicalPrice: random.chance(0.03) ? 0 : makePrice(random, isSingle, year, have),
        weight: format.name === 'Vinyl' ? 230 * format.quantity : 110,
        blockedFromSale: random.chance(0.004),
        offensive: false,
        submitterId: 0,
        contributorIds: [],
        added: new Date(added).toISOString(),
        changed: new Date(added + random.next() * (today - added)).toISOString(),
      }
      world.releases.set(id, release)
      return id
    })

    const [keyReleaseId] = releaseIds
    if (masterId !== null && keyReleaseId !== undefined) {
      const { title, artists, genres, styles, year } = work
      world.masters.set(masterId, {
        id: masterId,
        title,
        artists,
        keyReleaseId,
        releaseIds,
        genres,
        styles,
        year,
      })
    }
  }
}

/** The year, often the month, sometimes the day. */
function makeDate(random: Random, year: number) {
  const month = `${year}-${pad(random.int(1, 12))}`
  return random.pick([`${year}`, month, `${month}-${pad(random.int(1, 28))}`])
}

function makeNotes(random: Random, { artists }: Work, masterId: number | null) {
  const notes = [
    'Recorded in four days and mixed in one night.',
    'First issued with a fold-out poster.',
    `[a${artists[0]?.artistId}] asked for the running order to be kept as on the demo tape.`,
    'Durations are not printed on the release.',
    'Some copies come with a sticker on the front.',
    ...(masterId === null ? [] : [`See [m${masterId}] for all versions.`]),
  ]
  return random.some(notes, random.int(0, 3)).join('\n')
}
