import { addCopy, addWant, rate, setNote } from '../collections.ts'
import { addUser } from '../community.ts'
import { countryName } from '../countries.ts'
import { SERVICE_ACCOUNT } from '../notices.ts'
import type { Random } from '../random.ts'
import { createShop } from '../shops.ts'
import type { Currency, Release, User, World } from '../types.ts'
import { listForSale, trade, writeFeedback } from './trades.ts'
import { cities, firstNames, lastNames, userNames } from './words.ts'
import { writeLists, writeMessages, writeReviews } from './writings.ts'

const DAY = 86_400_000
const SELLERS = 20

const currencyOf: Record<string, Currency> = {
  US: 'USD',
  UK: 'GBP',
  Japan: 'JPY',
  Brazil: 'BRL',
  Sweden: 'SEK',
  Canada: 'CAD',
  Australia: 'AUD',
}

/** Fills users with all that they own, sell, buy and write. */
export function createMembers(world: World, random: Random, now: Date) {
  const daysAgo = (days: number) => new Date(now.getTime() - days * DAY).toISOString()
  const releases = [...world.releases.values()].sort((a, b) => b.have - a.have)

  addUser(world, {
    username: SERVICE_ACCOUNT,
    passwordHash: null,
    email: 'support@vellomi.example',
    staff: true,
    registered: daysAgo(7000),
  })
  const collector = createMember(world, random, 'collector', 'US', daysAgo(4210), {
    realName: 'Nora Whitlock',
    profile: 'Jazz on weekdays, dub on Sundays. Always looking for clean copies of small-label records.',
  })
  const seller = createMember(world, random, 'seller', 'Germany', daysAgo(5120), {
    realName: 'Jonas Fechner',
    profile: 'Record shop in Leipzig with a cellar full of boxes. Everything is play-tested.',
    seller: createShop('EUR', 'Germany', 80),
  })
  addUser(world, {
    username: 'newcomer',
    passwordHash: null,
    email: 'newcomer@mail.example',
    registered: daysAgo(1),
  })
  const others = userNames.map((name, i) => {
    const country = random.pick(Object.keys(cities))
    const currency = currencyOf[country] ?? 'EUR'
    return createMember(world, random, name, country, daysAgo(random.int(200, 6000)), {
      seller: i < SELLERS ? createShop(currency, country, i % 4 === 0 ? 120 : 0) : null,
    })
  })
  const members = [collector, seller, ...others]

  for (const release of releases) {
    release.submitterId = random.pick(members).id
    release.contributorIds = random.some(members, random.int(0, 4)).map(({ id }) => id)
  }

  collector.folders.push(
    { id: 2, name: 'Jazz shelf' },
    { id: 3, name: 'Living room' },
    { id: 4, name: 'To clean' },
  )
  collector.fields.push({
    id: 4,
    name: 'Bought at',
    type: 'textarea',
    options: [],
    lines: 1,
    public: false,
    position: 4,
  })
  fillCollection(world, random, collector, random.some(releases, 1160), 1200, daysAgo)
  fillWantlist(world, random, collector, releases, 300, daysAgo)
  fillCollection(world, random, seller, random.some(releases, 80), 80, daysAgo)
  fillWantlist(world, random, seller, releases, 24, daysAgo)
  for (const member of others) {
    const count = random.int(15, 220)
    fillCollection(world, random, member, random.some(releases, count), count, daysAgo)
    fillWantlist(world, random, member, releases, random.int(4, 70), daysAgo)
  }

  for (const member of members) listForSale(world, random, member, releases, daysAgo)
  writeReviews(world, random, members, releases, daysAgo)
  writeLists(world, random, members, releases, daysAgo)
  writeFeedback(world, random, members, daysAgo)

  for (const friend of others.slice(0, 14))
    collector.friends.set(friend.username.toLowerCase(), daysAgo(random.int(1, 900)))
  collector.friends.set('seller', daysAgo(33))
  seller.friends.set('collector', daysAgo(33))
  for (const friend of others.slice(5, 9))
    seller.friends.set(friend.username.toLowerCase(), daysAgo(random.int(1, 900)))

  trade(world, random, collector, seller, others, daysAgo)
  writeMessages(world, random, collector, seller, others, daysAgo)
}

/** The moment so many days before the world's last one. */
export type DaysAgo = (days: number) => string

function createMember(
  world: World,
  random: Random,
  username: string,
  country: string,
  registered: string,
  fields: Partial<User>,
): User {
  const city = random.pick(cities[country] ?? ['Anytown'])
  const name = fields.realName ?? `${random.pick(firstNames.en)} ${random.pick(lastNames.en)}`
  const user = addUser(world, {
    username,
    passwordHash: null,
    email: `${username.replace(/[^a-z0-9]/g, '')}@mail.example`,
    realName: name,
    location: city,
    registered,
    country,
    currency: currencyOf[country] ?? 'EUR',
    profile: random.pick([
      'Records first, furniture second.',
      'I grade strictly and pack well. Ask me about anything on my list.',
      'Collecting since the first pocket money. [b]No trades, sorry.[/b]',
      '',
    ]),
    address: {
      name,
      address1: `${random.int(1, 180)} ${random.pick(['Mill Lane', 'Garden Street', 'Harbour Road', 'Station Road'])}`,
      address2: '',
      city: city.split(',')[0] ?? city,
      country: countryName(country),
      state: city.split(', ')[1] ?? '',
      postalCode: String(random.int(10000, 98999)),
      phone: `5550${random.int(100000, 999999)}`,
      paypalEmail: `${username.replace(/[^a-z0-9]/g, '')}@pay.example`,
      acceptsBuyerPolicy: true,
    },
    ...fields,
  })
  if (random.chance(0.5)) user.banner = { kind: 'banner', id: user.id, number: 0, width: 900, height: 200 }
  if (random.chance(0.3)) user.homePage = `https://${username.replace(/[^a-z0-9]/g, '')}.example`
  return user
}

function fillCollection(
  world: World,
  random: Random,
  user: User,
  releases: Release[],
  count: number,
  daysAgo: DaysAgo,
) {
  for (let i = 0; i < count; i++) {
    const release = releases[i] ?? random.pick(releases)
    const folder = user.folders.length > 1 && random.chance(0.5) ? random.pick(user.folders).id : 1
    // The newest entries are minutes old, the first ones years.
    const added = daysAgo(1800 * ((count - i) / count) ** 2 - 1800 / count ** 2 + 0.02)
    const copy = addCopy(world, user, release, folder, added)
    if (random.chance(0.3))
      setNote(copy, 1, random.pick(['Near Mint (NM or M-)', 'Very Good Plus (VG+)', 'Mint (M)']))
    if (random.chance(0.08))
      setNote(copy, 3, random.pick(['Bought in Copenhagen', 'Gift from Leon', 'Small tear on the back']))
    if (random.chance(0.35)) rate(user, release, random.int(2, 5))
  }
}

function fillWantlist(
  world: World,
  random: Random,
  user: User,
  releases: Release[],
  count: number,
  daysAgo: DaysAgo,
) {
  const owned = new Set([...user.copies.values()].map(({ releaseId }) => releaseId))
  const wanted = random.some(
    releases.filter(({ id }) => !owned.has(id)),
    count,
  )
  wanted.forEach((release, i) => {
    const notes = random.chance(0.12)
      ? random.pick(['Only with insert', 'Up to 30', 'Any pressing will do'])
      : ''
    addWant(world, user, release, notes, daysAgo(900 * ((count - i) / count) ** 2))
  })
}
