import { actName, personName } from './names.ts'
import type { Unique } from './names.ts'
import { pictures } from '../pictures.ts'
import type { Random } from '../random.ts'
import { countriesOf, scenes } from './scenes.ts'
import type { Scene } from './scenes.ts'
import type { Artist, Label, World } from '../types.ts'
import type { Tongue } from './words.ts'

const ACTS = 300
const TECHNICIANS = 60

/** Credited where a record has no main artist of its own. */
const VARIOUS_ARTISTS_ID = 190

/** An artist or group with records of its own, and the years in which they came out. */
export type Act = { artist: Artist; scene: Scene; tongue: Tongue; from: number; to: number; labels: Label[] }

export type Acts = { acts: Act[]; technicians: Artist[]; various: Artist }

/** An artist without a profile and without relations to others. */
export const blankArtist = () => ({
  realName: '',
  profile: '',
  memberIds: [],
  formerMemberIds: [],
  groupIds: [],
  aliasIds: [],
  nameVariations: [],
  urls: [],
})

/** Fills the artists: acts with their members, the people of the studios, and "Various". */
export function createActs(world: World, random: Random, unique: Unique, labels: Label[]): Acts {
  let lastId = 1000
  const addArtist = (
    fields: Partial<Artist> & Pick<Artist, 'name' | 'kind' | 'country' | 'genre'>,
  ): Artist => {
    const id = fields.id ?? (lastId += random.int(7, 900))
    const artist: Artist = {
      id,
      ...blankArtist(),
      images: pictures('portrait', id, random.int(1, 3)),
      ...fields,
    }
    world.artists.set(id, artist)
    return artist
  }
  const addPerson = (tongue: Tongue, genre: string) =>
    addArtist({
      name: unique(() => personName(random, tongue)),
      kind: 'person',
      country: random.pick(countriesOf[tongue]),
      genre,
    })
  const addMembers = (group: Artist, tongue: Tongue) => {
    const people = Array.from({ length: random.int(3, 5) }, () => addPerson(tongue, group.genre))
    const former = random.chance(0.4) ? people.splice(0, 1) : []
    for (const person of [...people, ...former]) person.groupIds.push(group.id)
    group.memberIds = people.map(({ id }) => id)
    group.formerMemberIds = former.map(({ id }) => id)
  }

  const various = addArtist({
    id: VARIOUS_ARTISTS_ID,
    name: 'Various',
    profile: 'Stands for the artists of a compilation.',
    kind: 'group',
    country: '',
    genre: '',
    images: [],
  })
  const technicians = Array.from({ length: TECHNICIANS }, () =>
    addPerson(random.pick(['en', 'en', 'de', 'fr', 'sv']), 'Rock'),
  )
  const acts = Array.from({ length: ACTS }, (_, i): Act => {
    const scene = scenes[i % scenes.length] ?? random.pick(scenes)
    const tongue = random.pick(scene.tongues)
    const from = random.int(scene.from, Math.max(scene.from, scene.to - 6))
    const to = Math.min(scene.to, from + random.int(4, 26))
    const kind = random.pick(scene.acts)
    const artist = addArtist({
      name: unique(() => actName(random, kind, tongue, scene)),
      kind: kind === 'band' || kind === 'combo' || kind === 'backed singer' ? 'group' : 'person',
      country: random.pick(countriesOf[tongue]),
      genre: scene.genre,
    })
    if (artist.kind === 'group') addMembers(artist, tongue)
    else if (random.chance(0.6)) artist.realName = personName(random, tongue)
    describe(random, artist, random.pick(scene.styles), from, to)
    return { artist, scene, tongue, from, to, labels: random.some(labels, random.int(1, 3)) }
  })
  linkAliases(random, acts)
  return { acts, technicians, various }
}

function describe(random: Random, artist: Artist, style: string, from: number, to: number) {
  if (artist.kind === 'group') {
    const founders = artist.memberIds.slice(0, 2).map((id) => `[a${id}]`)
    artist.profile = `${style} group from ${artist.country}, formed in ${from} by ${founders.join(' and ')}. `
    artist.profile += random.pick([
      `Active until ${to}, with a last tour that sold out in a day.`,
      'Known for long concerts, short interviews and hand-numbered sleeves.',
      'Their early singles were pressed in small runs and are hard to find today.',
    ])
  } else {
    artist.profile = `${style} artist from ${artist.country}, recording since ${from}. `
    artist.profile += random.pick([
      'Started out as a session player before the first record under this name.',
      'Runs a small studio and answers every letter.',
      'Rarely photographed, often sampled.',
    ])
  }
  const slug = artist.name.toLowerCase().replace(/[^a-z0-9]+/g, '')
  if (slug) artist.urls = [`https://${slug}.example`, `https://music.example/${slug}`]
  if (artist.name.startsWith('The ')) artist.nameVariations.push(artist.name.slice(4))
  if (random.chance(0.3)) artist.nameVariations.push(artist.name.toUpperCase())
}

/** Producers like to go by several names. */
function linkAliases(random: Random, acts: Act[]) {
  const producers = acts.filter(
    ({ artist, scene }) => artist.kind === 'person' && scene.genre === 'Electronic',
  )
  for (let i = 1; i < producers.length; i += 3) {
    const [one, other] = [producers[i - 1]?.artist, producers[i]?.artist]
    if (!one || !other || random.chance(0.3)) continue
    one.aliasIds.push(other.id)
    other.aliasIds.push(one.id)
    other.realName = one.realName
  }
}
