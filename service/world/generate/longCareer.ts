import { nextId } from '../collections.ts'
import { addListing } from '../market.ts'
import { pictures } from '../pictures.ts'
import { createRandom } from '../random.ts'
import type { Random } from '../random.ts'
import { addRelease } from '../releases.ts'
import type { Artist, Label, Release, World } from '../types.ts'
import { personName } from './names.ts'
import { addArtist, addLabel, credit } from './oddReleases.ts'
import { makeFormat, pressingCountries } from './pressings.ts'
import { listNames } from './words.ts'

/** The id of the artist; her bands, their members and the releases count on from it. */
const ID = 7_600_000
/** Different from the artist's id, so that mixing up the two is noticed. The ids of its relatives count on from it. */
const LABEL_ID = 7_650_000
const RELEASES = 1000
const DAY = 86_400_000

const sampleAccounts = ['collector', 'seller', 'newcomer', 'hidden_shelf']
const roles = ['Producer', 'Piano', 'Arranged By']
const types = ['ALBUMS', 'SINGLES_EPS', 'SINGLES_EPS', 'SINGLES_EPS', 'COMPILATIONS'] as const
const moods = ['Amber', 'Brisk', 'Dusty', 'Early', 'Faint', 'Gentle', 'Hollow', 'Idle', 'Late', 'Mellow']
const pieces = [
  'Airs',
  'Canons',
  'Dances',
  'Etudes',
  'Fugues',
  'Hymns',
  'Marches',
  'Reels',
  'Rounds',
  'Waltzes',
]

/** An artist who never stopped recording, her band with its changing members, and the label that issued it all. */
export function addLongCareer(world: World, now: Date) {
  const random = createRandom(ID)
  const [model] = world.releases.values()
  if (!model) throw new Error('No release to begin from')
  const { artist, band } = addArtists(world, random)
  const label = addLabels(world)

  const releases = Array.from({ length: RELEASES }, (_, i): Release => {
    const id = ID + 1 + i
    const year = 1962 + Math.floor(i / 17)
    const type = types[i % types.length] ?? 'ALBUMS'
    const format = makeFormat(random, year, type === 'SINGLES_EPS', false)
    const isOfBand = i % 12 === 11
    if (i % 50 === 48) format.descriptions = [...format.descriptions, 'Unofficial Release']
    return {
      ...model,
      id,
      masterId: null,
      type,
      title: `${moods[i % 10]} ${pieces[Math.floor(i / 10) % 10]}, Book ${Math.floor(i / 100) + 1}`,
      artists: [credit(isOfBand ? band : artist)],
      credits: isOfBand ? [{ ...credit(artist, random.pick(roles)), tracks: i % 24 === 11 ? 'A1' : '' }] : [],
      labels: [{ labelId: label.id, catalogNumber: `MILL ${String(i + 1).padStart(4, '0')}`, role: 'LABEL' }],
      formats: [format],
      tracks: model.tracks.map((track) => ({ ...track, credits: [] })),
      identifiers: [],
      videos: [],
      notes: '',
      images: pictures('sleeve', id, i % 40 === 7 ? 0 : 1),
      country: random.pick(pressingCountries),
      year,
      released: String(year),
      rating: { count: 0, sum: 0 },
      have: random.int(1, 8),
      want: random.int(0, 2),
      blockedFromSale: false,
    }
  })
  for (const release of releases) addRelease(world, release)
  for (const album of releases.filter(({ type }) => type === 'ALBUMS').slice(0, 3)) addReissue(world, album)
  addCopiesAndLists(world, random, now)
}

function addArtists(world: World, random: Random) {
  const artist = addArtist(world, ID, 'Odile Marchbank', 'person')
  const band = addArtist(world, ID + 1, 'The Millrace Players', 'group')
  const duo = addArtist(world, ID + 2, 'Marchbank & Daughter', 'group')
  const alias = addArtist(world, ID + 3, 'Madame Treadle', 'person')
  const players = Array.from({ length: 8 }, (_, i) =>
    addArtist(world, ID + 4 + i, personName(random, 'en'), 'person'),
  )

  for (const player of players) player.groupIds = [band.id]
  band.memberIds = [artist, ...players.slice(0, 2)].map(({ id }) => id)
  band.formerMemberIds = players.slice(2).map(({ id }) => id)
  band.profile = `The house band of [l${LABEL_ID}], led by [a${ID}].`
  duo.formerMemberIds = [artist.id]
  alias.aliasIds = [artist.id]
  Object.assign(artist, {
    realName: 'Odile Hester Marchbank',
    profile: [
      `Pianist and arranger, who has made a record every three weeks since 1962, alone or with [a${band.id}].`,
      `All of them came out on [l${LABEL_ID}], which she founded in a disused flour mill. She tunes the piano herself, never plays a piece twice, and has the sleeves printed next door.`,
    ].join('\n\n'),
    groupIds: [band.id, duo.id],
    aliasIds: [alias.id],
    nameVariations: ['O. Marchbank', 'Odile'],
    images: pictures('portrait', ID, 3),
    urls: ['http://marchbank.example', ...links(11)],
  } satisfies Partial<Artist>)
  return { artist, band }
}

function addLabels(world: World) {
  const label = addLabel(world, LABEL_ID, 'Millrace Editions')
  const parent = addLabel(world, LABEL_ID + 1, 'Flour & Water Group')
  const subLabels = [...pieces, 'Sketches'].map((name, i) =>
    addLabel(world, LABEL_ID + 2 + i, `Millrace ${name}`),
  )
  for (const subLabel of subLabels) subLabel.parentId = label.id
  parent.subLabelIds = [label.id]
  return Object.assign(label, {
    profile: `Founded in 1962 by [a${ID}]. Its catalogue has no gaps.`,
    contact: 'Millrace Editions\n1 Weir Lane\n\npost@millrace.example',
    parentId: parent.id,
    subLabelIds: subLabels.map(({ id }) => id),
    images: pictures('logo', LABEL_ID, 6),
    urls: ['https://millrace.example', ...links(2)],
  } satisfies Partial<Label>)
}

const links = (count: number) =>
  [
    'https://music.example/marchbank',
    'https://music.example/millrace',
    ...pieces.map((piece) => `https://${piece.toLowerCase()}.example/odile`),
  ].slice(0, count)

/** A second pressing by the parent label, which makes the album a master. Its number is not that of a release. */
function addReissue(world: World, album: Release) {
  const { id, title, artists, genres, styles, year } = album
  const masterId = id + 2 * RELEASES
  album.masterId = masterId
  const labels = [{ labelId: LABEL_ID + 1, catalogNumber: `FW ${id - ID}`, role: 'LABEL' as const }]
  addRelease(world, { ...album, id: id + RELEASES, labels, year: year + 30, released: String(year + 30) })
  world.masters.set(masterId, {
    id: masterId,
    title,
    artists,
    genres,
    styles,
    year,
    keyReleaseId: id,
    releaseIds: [id, id + RELEASES],
  })
}

function addCopiesAndLists(world: World, random: Random, now: Date) {
  const copies = [...world.listings.values()].filter(
    ({ seller, status }) => status === 'FOR_SALE' && !sampleAccounts.includes(seller),
  )
  for (const [i, copy] of random.some(copies, 4).entries()) {
    const date = new Date(now.getTime() - (200 + i * 150) * DAY).toISOString()
    addListing(world, { ...copy, releaseId: ID + 1 + i, posted: date })
    const id = nextId(world)
    world.lists.set(id, {
      id,
      username: copy.seller,
      name: random.pick(listNames),
      description: i % 2 ? '' : 'Where to begin when there is too much of it.',
      public: true,
      created: date,
      modified: date,
      items: [
        { kind: 'artist', id: ID, comment: '' },
        { kind: 'label', id: LABEL_ID, comment: '' },
      ],
    })
  }
}
