import { nextId } from '../collections.ts'
import { addReply, addReview } from '../community.ts'
import { pictures } from '../pictures.ts'
import { createRandom } from '../random.ts'
import type { Random } from '../random.ts'
import { addRelease } from '../releases.ts'
import type { Picture, Release, User, World } from '../types.ts'
import { blankArtist } from './acts.ts'
import { makeFormat, makeIdentifiers, makeLabels, pressingCountries } from './pressings.ts'
import { listNames, replyTexts, reviewTexts } from './words.ts'

/** The id of the master and of its artist; its labels and versions count on from it. */
const ID = 7_100_000
const VERSIONS = 1000
const YEAR = 1969
const DAY = 86_400_000

const sampleAccounts = ['collector', 'seller', 'newcomer']
const labelNames = ['Perennial', 'Long Tail Records', 'Encore Editions', 'Second Wind', 'Old Growth Sound']

/** A record that never went out of print: 1,000 versions, many lists and videos, and pictures of other shapes. */
export function addEvergreen(world: World, now: Date) {
  const random = createRandom(ID)
  const daysAgo = (days: number) => new Date(now.getTime() - days * DAY).toISOString()
  const model = [...world.releases.values()].find(
    ({ type, tracks }) => type === 'ALBUMS' && tracks.length > 9,
  )
  if (!model) throw new Error('No album to take the tracks from')

  const name = 'The Perennials'
  const title = 'Never Out Of Print'
  const about = { profile: '', urls: [], country: 'UK' }
  world.artists.set(ID, {
    ...blankArtist(),
    ...about,
    id: ID,
    name,
    kind: 'group',
    images: pictures('portrait', ID, 1),
    genre: model.genres[0] ?? '',
  })
  const labels = labelNames.map((labelName, i) => {
    const id = ID + 1 + i
    const images = pictures('logo', id, 1)
    const label = { ...about, id, name: labelName, contact: '', parentId: null, subLabelIds: [], images }
    world.labels.set(id, label)
    return label
  })

  const artists = [{ artistId: ID, nameVariation: '', join: '', role: '', tracks: '' }]
  const tracks = model.tracks.map((track) => ({ ...track, credits: [] }))
  const videos = tracks.slice(0, 6).map((track, i) => ({
    youtubeId: `evergreen-${i}`,
    title: `${name} - ${track.title}`,
    description: '',
    duration: random.int(140, 420),
  }))

  const versions = Array.from({ length: VERSIONS }, (_, i): Release => {
    const id = ID + 1 + i
    const year = i === 0 ? YEAR : random.int(YEAR + 1, 2024)
    const format = makeFormat(random, year, false, i > 0)
    return {
      ...model,
      id,
      masterId: ID,
      title,
      artists,
      credits: [],
      tracks,
      videos,
      year,
      released: String(year),
      country: i === 0 ? 'UK' : random.pick(pressingCountries),
      labels: makeLabels(random, undefined, labels, year),
      formats: [format],
      identifiers: makeIdentifiers(random, year, format),
      images: i === 0 ? withPosters(pictures('sleeve', id, 12)) : pictures('sleeve', id, 2),
      notes: `[a${ID}] recorded it in one afternoon. It has been pressed somewhere in every year since.`,
      rating: { count: 2, sum: random.int(7, 10) },
      have: random.int(1, 8),
      want: random.int(0, 3),
      blockedFromSale: false,
    }
  })
  for (const version of versions) addRelease(world, version)

  const { genres, styles } = model
  const releaseIds = versions.map(({ id }) => id)
  world.masters.set(ID, {
    id: ID,
    title,
    artists,
    keyReleaseId: ID + 1,
    releaseIds,
    genres,
    styles,
    year: YEAR,
  })

  const fans = [...world.users.values()].filter(
    ({ username, staff }) => !staff && !sampleAccounts.includes(username),
  )
  for (const [i, version] of versions.slice(0, 4).entries()) {
    const review = addReview(world, version, random.pick(fans), random.pick(reviewTexts), daysAgo(90 - i))
    addReply(world, review, random.pick(fans), random.pick(replyTexts), daysAgo(80 - i))
  }
  addLists(world, random, fans, daysAgo)
}

/** The third picture is wide and the fourth is tall. */
const withPosters = (images: Picture[]) =>
  images.map((image) => ({
    ...image,
    width: image.number === 3 ? 400 : image.width,
    height: image.number === 2 ? 300 : image.height,
  }))

function addLists(world: World, random: Random, fans: User[], daysAgo: (days: number) => string) {
  for (let i = 0; i < 32; i++) {
    const id = nextId(world)
    const age = 0.1 + i ** 2 / 2
    world.lists.set(id, {
      id,
      username: random.pick(fans).username,
      name: random.pick(listNames),
      description: i % 3 === 0 ? '' : 'Records that everybody seems to own, and for a reason.',
      public: true,
      created: daysAgo(age),
      modified: daysAgo(age),
      items: [{ kind: 'master', id: ID, comment: '' }],
    })
  }
}
