import { addCopy, addWant, nextId } from '../collections.ts'
import { addUser, findUser } from '../community.ts'
import { createRandom } from '../random.ts'
import { copiesForSale } from '../releases.ts'
import type { ListItem, World } from '../types.ts'
import { userNames } from './words.ts'

const DAY = 86_400_000

const ABOUT = [
  'I keep my shelves to myself, but I like to talk about them. [b]Ask me about test pressings.[/b]',
  'Most of what I know I learnt across the counter from [u=seller], who never once let me leave with the record that I had come for.',
  'Mornings are for piano trios, afternoons for whatever the post has brought, and nights for the long sides that nobody else in the house can stand.',
].join('\n')

const DESCRIPTION = [
  'Twenty-five records, people and labels for a day on which nobody wants to go out.',
  'Start at the top while the kettle is on. The first five are quiet enough to read by, and the next five are not.',
  'Around noon the list leaves the sofa: these are the ones for cooking, and a few have the stains to prove it.',
  'The afternoon belongs to the long sides. Do not skip, and do not look at the clock.',
  'What is left is for the hour in which the rain stops. [u=collector] suggested three of them and will not say which.',
].join('\n')

const LONG_COMMENT =
  'I found this in a box of cookery books at a house clearance, without its sleeve and with a ring from a coffee cup on the label. It took two washes and a new inner before I dared to play it, and then it stayed on the turntable for a week. I have since bought a clean copy, but it is still the first one that I reach for when it rains.'

/** A member who keeps both lists private and has written a long list, and a second page of friends for the collector. */
export function addPeople(world: World, now: Date) {
  const random = createRandom(19840611)
  const daysAgo = (days: number) => new Date(now.getTime() - days * DAY).toISOString()

  const member = addUser(world, {
    username: 'hidden_shelf',
    passwordHash: null,
    email: 'hiddenshelf@mail.example',
    realName: 'Ida Brandt',
    profile: ABOUT,
    location: 'Bristol',
    homePage: 'https://hiddenshelf.example',
    registered: daysAgo(2900),
    collectionPublic: false,
    wantlistPublic: false,
  })
  const releases = [...world.releases.values()]
  random.some(releases, 42).forEach((release, i) => {
    // The release's numbers of owners and wants already include these entries.
    const { have, want } = release
    if (i < 30) addCopy(world, member, release, 1, daysAgo(600 - i * 20))
    else addWant(world, member, release, '', daysAgo(430 - i * 10))
    Object.assign(release, { have, want })
  })

  const some = (kind: ListItem['kind'], records: Iterable<{ id: number }>, count: number) =>
    random.some([...records], count).map(({ id }): ListItem => ({ kind, id, comment: '' }))
  const groups = [...world.artists.values()].filter(({ kind, genre }) => kind === 'group' && genre)
  const forSale = releases.filter(({ id }) => copiesForSale(world, id) > 0)
  const id = nextId(world)
  world.lists.set(id, {
    id,
    username: member.username,
    name: 'Twenty-five for a rainy day',
    description: DESCRIPTION,
    public: true,
    created: daysAgo(400),
    modified: daysAgo(3),
    items: [
      ...some('release', forSale, 1).map((item) => ({ ...item, comment: LONG_COMMENT })),
      ...some('master', world.masters.values(), 1),
      ...some('artist', groups, 1),
      ...some('label', world.labels.values(), 1),
      ...some('release', releases, 21),
    ],
  })

  const friends = findUser(world, 'collector')?.friends
  for (const name of [...userNames.slice(14, 30), member.username])
    friends?.set(name, daysAgo(random.int(1, 120)))
}
