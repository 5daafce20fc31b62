import { nextId, rate } from '../collections.ts'
import { addReply, addReview, sendMessage } from '../community.ts'
import type { Random } from '../random.ts'
import { artistText, listingsOf, releaseText } from '../releases.ts'
import type { Release, User, World } from '../types.ts'
import { notice, SERVICE_ACCOUNT } from '../notices.ts'
import { listNames, replyTexts, reviewTexts } from './words.ts'

import type { DaysAgo } from './members.ts'

export function writeReviews(
  world: World,
  random: Random,
  members: User[],
  releases: Release[],
  daysAgo: DaysAgo,
) {
  const reviews = Array.from({ length: 900 }, () => ({
    release: random.pickPopular(releases),
    age: random.int(2, 2400),
  }))
  for (const { release, age } of reviews.sort((a, b) => b.age - a.age)) {
    const author = random.pick(members)
    if (!author.ratings.has(release.id) && random.chance(0.7)) rate(author, release, random.int(2, 5))
    const review = addReview(world, release, author, random.pick(reviewTexts), daysAgo(age))
    if (random.chance(0.25))
      addReply(world, review, random.pick(members), random.pick(replyTexts), daysAgo(age - 1))
  }
}

export function writeLists(
  world: World,
  random: Random,
  members: User[],
  releases: Release[],
  daysAgo: DaysAgo,
) {
  const masters = [...world.masters.values()]
  const artists = [...world.artists.values()].filter(({ kind, genre }) => kind === 'group' && genre)
  const labels = [...world.labels.values()]
  for (const member of members) {
    for (const name of random.some(listNames, member.username === 'collector' ? 6 : random.int(0, 4))) {
      const created = random.int(20, 1500)
      const id = nextId(world)
      world.lists.set(id, {
        id,
        username: member.username,
        name,
        description: random.pick([
          'Added to whenever something fits. Suggestions are welcome.',
          'In no order, and never finished.',
          'One entry for each year, more or less.',
        ]),
        public: random.chance(0.85),
        created: daysAgo(created),
        modified: daysAgo(random.int(0, created)),
        items: Array.from({ length: random.int(6, 40) }, () => {
          const comment = random.chance(0.25) ? random.pick(replyTexts) : ''
          const kind = random.next()
          if (kind < 0.65) return { kind: 'release', id: random.pickPopular(releases).id, comment }
          if (kind < 0.85) return { kind: 'master', id: random.pick(masters).id, comment }
          if (kind < 0.95) return { kind: 'artist', id: random.pickPopular(artists).id, comment }
          return { kind: 'label', id: random.pickPopular(labels).id, comment }
        }),
      })
    }
  }
}

export function writeMessages(
  world: World,
  random: Random,
  collector: User,
  seller: User,
  others: User[],
  daysAgo: DaysAgo,
) {
  const subjects = [
    [
      'Your copy on the want list',
      'Hi! I saw that you are looking for a clean copy. Mine is up for trade, if you like.',
    ],
    [
      'Question about grading',
      'Could you tell me whether the sleeve has a split on the top edge? Photos would help.',
    ],
    ['Great list', 'Thank you for the list with the Sunday records, I found three new favourites on it.'],
    ['Record fair next month', 'Are you going to the fair at the old station? I will be there on Saturday.'],
    ['Shipping two parcels in one', 'If I take another two, could you put everything into one parcel?'],
  ] as const
  for (const user of [collector, seller]) {
    for (let i = 0; i < 26; i++) {
      const [subject, text] = random.pick(subjects)
      const other = random.pick(others)
      const sent = i % 5 === 4
      sendMessage(world, {
        from: sent ? user.username : other.username,
        to: sent ? other.username : user.username,
        subject,
        body: `<p>${text}</p><p>Best, ${sent ? user.username : other.username}</p>`,
        at: daysAgo(0.05 + i ** 2 * 0.7),
        read: i > 3,
      })
    }
    const wanted = [...user.wants.keys()].find((id) => listingsOf(world, id).length > 0)
    const release = wanted && world.releases.get(wanted)
    if (release) {
      const copies = listingsOf(world, release.id).length
      sendMessage(world, {
        from: SERVICE_ACCOUNT,
        to: user.username,
        type: 'newsletter',
        subject: `New for your want list: ${artistText(world, release.artists)}`,
        body: notice('New on the market', `${releaseText(world, release)}: ${copies} for sale.`),
        at: daysAgo(0.6),
      })
    }
  }
  for (const message of world.messages.values()) {
    if (message.owner === 'collector' && message.box === 'inbox' && message.type === 'user-message') {
      if (random.chance(0.1)) message.deleted = true
      else if (random.chance(0.05)) message.spam = true
    }
  }
}
