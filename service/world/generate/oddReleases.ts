import { addReply, addReview } from '../community.ts'
import { pictures } from '../pictures.ts'
import { createRandom } from '../random.ts'
import type { Random } from '../random.ts'
import { addRelease } from '../releases.ts'
import type { Artist, ArtistCredit, Label, Release, Track, World } from '../types.ts'
import { blankArtist } from './acts.ts'
import { personName } from './names.ts'
import { replyTexts, reviewTexts } from './words.ts'

/** The id of the band; its releases and sidemen count on from it. */
const ID = 7_200_000
/** The id of the band's label; its other companies count on from it. */
const LABEL_ID = 7_250_000
const [BOX_SET, WHITE_LABEL, BOOTLEG] = [ID + 1, ID + 2, ID + 3]
const DAY = 86_400_000

const sampleAccounts = ['collector', 'seller', 'newcomer']
const roles = [
  'Producer',
  'Engineer',
  'Guitar',
  'Bass',
  'Drums',
  'Piano',
  'Violin',
  'Cello',
  'Trumpet',
  'Choir',
]

const longNotes = [
  `Everything that [a${ID}] put on tape between 1971 and 1979, in the order in which it was played. Issued by [l${LABEL_ID}] in a numbered edition of 3,000.`,
  'The tapes were found in a boathouse, in [b]eleven biscuit tins[/b]. All but two reels could be baked and played once; what was on those two is taken from acetates, and sounds like it.',
  'Comes in a cloth-bound box with a book of 120 pages, a poster and a facsimile of the studio diary. The first 500 copies also hold a strip of the original leader tape.',
  `Disc 3 has the same takes as [r${WHITE_LABEL}], at the right speed. Durations are from the book and differ by a few seconds from the discs.`,
].join('\n\n')

/** Releases at the edges of what a page shows: a huge box set, one of which nothing is known, and a blocked one. */
export function addOddReleases(world: World, now: Date) {
  const random = createRandom(ID)
  const known = [...world.releases.values()]
  const [model] = known
  if (!model) throw new Error('No release to begin from')

  const band = addArtist(world, ID, 'Harbour Lights (2)', 'group')
  const sidemen = Array.from({ length: 100 }, (_, i) =>
    addArtist(world, ID + 1 + i, personName(random, 'en'), 'person'),
  )
  const labels = (
    [
      ['Boathouse Archive', 'BOAT 001', 'LABEL'],
      ['Tins Of Tape', 'Vol. 1', 'SERIES'],
      ['Quayside Mastering', '', 'MASTERED_AT'],
    ] as const
  ).map(([name, catalogNumber, role], i) => ({
    labelId: addLabel(world, LABEL_ID + i, name).id,
    catalogNumber,
    role,
  }))

  const titles = [...new Set(known.flatMap(({ tracks }) => tracks.map(({ title }) => title)))]
  const tracks = boxSetTracks(random, titles, sidemen)
  const plain = {
    ...model,
    masterId: null,
    artists: [credit(band)],
    credits: [],
    labels: [],
    identifiers: [],
    videos: [],
    notes: '',
    tracks: titles.slice(0, 4).map((title, i) => track(`A${i + 1}`, title, '')),
    rating: { count: 0, sum: 0 },
    have: 2,
    want: 0,
    blockedFromSale: false,
  } satisfies Release

  const boxSet: Release = {
    ...plain,
    id: BOX_SET,
    title: 'The Complete Boathouse Tapes',
    labels,
    tracks,
    credits: Array.from({ length: 300 }, (_, i) => ({
      ...credit(sidemen[i % sidemen.length] ?? band, roles[Math.floor(i / 3) % roles.length]),
      nameVariation: i === 1 ? 'The Captain' : '',
    })),
    formats: [
      { name: 'CD', quantity: 6, text: '', descriptions: ['Album', 'Remastered'] },
      { name: 'Box Set', quantity: 1, text: 'Cloth-bound', descriptions: ['Limited Edition', 'Numbered'] },
    ],
    identifiers: [{ type: 'BARCODE', value: '5 060172 000016', description: 'Sticker' }],
    images: pictures('sleeve', BOX_SET, 6),
    videos: titles.slice(0, 6).map((title, i) => ({
      youtubeId: `boathouse-${i}`,
      title: `Harbour Lights - ${title}`,
      description: '',
      duration: random.int(140, 420),
    })),
    notes: longNotes,
    country: 'US',
    year: 2019,
    released: '2019-01-01',
    rating: { count: 23, sum: 103 },
    have: 41,
    want: 9,
  }
  addRelease(world, boxSet)
  addRelease(world, {
    ...plain,
    id: WHITE_LABEL,
    title: 'Untitled White Label',
    images: [],
    year: 0,
    released: '',
    typicalPrice: 0,
  })
  addRelease(world, {
    ...plain,
    id: BOOTLEG,
    title: 'Live At The Pier, Without Asking',
    images: pictures('sleeve', BOOTLEG, 1),
    blockedFromSale: true,
  })

  const fans = [...world.users.values()].filter(
    ({ username, staff }) => !staff && !sampleAccounts.includes(username),
  )
  for (let age = 23; age > 0; age--) {
    const written = (days: number) => new Date(now.getTime() - days * DAY).toISOString()
    const review = addReview(world, boxSet, random.pick(fans), random.pick(reviewTexts), written(age * 9))
    review.rating = random.int(3, 5)
    if (age % 3 === 1)
      addReply(world, review, random.pick(fans), random.pick(replyTexts), written(age * 9 - 2))
  }
}

const track = (position: string, title: string, duration: string): Track => ({
  type: 'TRACK',
  position,
  title,
  duration,
  credits: [],
})

/** Six discs of 25 entries: a heading, 23 tracks and a suite in three movements. */
function boxSetTracks(random: Random, titles: string[], sidemen: Artist[]): Track[] {
  const played = (position: string) =>
    track(position, random.pick(titles), `${random.int(2, 7)}:${random.int(10, 59)}`)
  return [1, 2, 3, 4, 5, 6].flatMap((disc): Track[] => [
    { ...track('', `Disc ${disc}: ${1970 + disc}`, ''), type: 'HEADING' },
    ...Array.from({ length: 23 }, (_, i) => ({
      ...played(`${disc}-${i + 1}`),
      credits: roles
        .slice(0, i === 0 ? 5 : i % 4 === 0 ? 1 : 0)
        .map((role) => credit(random.pick(sidemen), role)),
    })),
    {
      ...track('', `Harbour Suite No. ${disc}`, ''),
      type: 'INDEX',
      parts: ['a', 'b', 'c'].map((letter) => played(`${disc}-24${letter}`)),
    },
  ])
}

export const credit = ({ id }: Artist, role = ''): ArtistCredit => ({
  artistId: id,
  nameVariation: '',
  join: '',
  role,
  tracks: '',
})

export function addArtist(world: World, id: number, name: string, kind: Artist['kind']) {
  const artist: Artist = {
    id,
    name,
    kind,
    ...blankArtist(),
    images: pictures('portrait', id, id % 5 === 4 ? 0 : 1),
    country: 'US',
    genre: 'Rock',
  }
  world.artists.set(id, artist)
  return artist
}

export function addLabel(world: World, id: number, name: string) {
  const images = pictures('logo', id, 1)
  const label: Label = {
    id,
    name,
    images,
    profile: '',
    contact: '',
    parentId: null,
    subLabelIds: [],
    urls: [],
    country: 'US',
  }
  world.labels.set(id, label)
  return label
}
