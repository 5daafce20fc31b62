import { nextId, now } from './collections.ts'
import type { Activity, Address, Instant, Message, Release, Review, User, World } from './types.ts'

export const findUser = (world: World, username: string) => world.users.get(username.toLowerCase())

const emptyAddress: Address = {
  name: '',
  address1: '',
  address2: '',
  city: '',
  country: '',
  state: '',
  postalCode: '',
  phone: '',
  paypalEmail: '',
  acceptsBuyerPolicy: false,
}

const grades = [
  'Mint (M)',
  'Near Mint (NM or M-)',
  'Very Good Plus (VG+)',
  'Very Good (VG)',
  'Good (G)',
  'Poor (P)',
]

export function addUser(
  world: World,
  fields: Partial<User> & Pick<User, 'username' | 'passwordHash' | 'email'>,
): User {
  const id = nextId(world)
  const field = { lines: 1, public: true }
  const user: User = {
    id,
    realName: '',
    profile: '',
    location: '',
    homePage: '',
    registered: now(),
    staff: false,
    avatar: { kind: 'avatar', id, number: 0, width: 300, height: 300 },
    banner: null,
    currency: 'USD',
    country: 'US',
    collectionPublic: true,
    wantlistPublic: true,
    folders: [{ id: 1, name: 'Uncategorized' }],
    fields: [
      { ...field, id: 1, name: 'Media Condition', type: 'dropdown', options: grades, position: 1 },
      {
        ...field,
        id: 2,
        name: 'Sleeve Condition',
        type: 'dropdown',
        options: [...grades, 'Generic'],
        position: 2,
      },
      { ...field, id: 3, name: 'Notes', type: 'textarea', options: [], lines: 3, position: 3 },
    ],
    copies: new Map(),
    wants: new Map(),
    ratings: new Map(),
    friends: new Map(),
    cart: new Set(),
    goneFromCart: new Set(),
    address: { ...emptyAddress },
    seller: null,
    ...fields,
  }
  world.users.set(user.username.toLowerCase(), user)
  return user
}

export const changeAddress = (user: User, changes: Partial<Address>) =>
  void (user.address = { ...user.address, ...changes })

export function addReview(
  world: World,
  release: Release,
  user: User,
  text: string,
  created: Instant = now(),
): Review {
  const review: Review = {
    id: nextId(world),
    releaseId: release.id,
    username: user.username,
    rating: user.ratings.get(release.id) ?? 0,
    text,
    created,
    replies: [],
  }
  world.reviews.set(review.id, review)
  const reviews = world.index.reviewsByRelease.get(release.id)
  if (reviews) reviews.unshift(review)
  else world.index.reviewsByRelease.set(release.id, [review])
  return review
}

export function addReply(world: World, review: Review, user: User, text: string, created: Instant = now()) {
  const reply = { id: nextId(world), username: user.username, text, created }
  review.replies.push(reply)
  return reply
}

/** Newest first. */
export const reviewsOf = (world: World, releaseId: number): Review[] =>
  world.index.reviewsByRelease.get(releaseId) ?? []

export type NewMessage = Pick<Message, 'from' | 'to' | 'subject' | 'body'> &
  Partial<Pick<Message, 'type' | 'orderId' | 'at' | 'read'>>

/** Puts the message into the recipient's inbox and, when a member wrote it, among the sent ones. */
export function sendMessage(world: World, fields: NewMessage): Message {
  const message = (owner: string, box: Message['box'], read: boolean): Message => {
    const record: Message = {
      type: 'user-message',
      orderId: '',
      at: now(),
      ...fields,
      id: nextId(world),
      owner,
      box,
      read,
      deleted: false,
      spam: false,
    }
    world.messages.set(record.id, record)
    return record
  }
  const received = message(fields.to, 'inbox', fields.read ?? false)
  return (fields.type ?? 'user-message') === 'user-message' ? message(fields.from, 'sent', true) : received
}

const DAY = 86_400_000

/** New accounts may not write messages on their first day. */
export const mayWriteMessages = ({ registered }: User) => Date.now() - Date.parse(registered) >= DAY

export const folderOf = ({ box, deleted, spam }: Message) => (deleted ? 'trash' : spam ? 'spam' : box)

export const unreadCount = (world: World, username: string) => {
  let count = 0
  for (const message of world.messages.values()) {
    if (message.owner === username && !message.read && folderOf(message) === 'inbox') count++
  }
  return count
}

export const addFriend = (user: User, friend: User) =>
  void user.friends.set(friend.username.toLowerCase(), now())

export const removeFriend = (user: User, username: string): boolean =>
  user.friends.delete(username.toLowerCase())

const ACTIVITY_PER_FRIEND = 12

/** What a user's friends added, wanted, reviewed and submitted of late, newest first. */
export function friendsActivity(world: World, user: User): Activity[] {
  const activity: Activity[] = []
  for (const name of user.friends.keys()) {
    const friend = findUser(world, name)
    if (!friend) continue
    const { username } = friend
    const add = (type: Activity['type'], entries: { releaseId: number; at: Instant }[]) =>
      activity.push(...entries.map((entry) => ({ username, type, ...entry })))
    const latest = <T>(entries: Iterable<T>) => [...entries].slice(-ACTIVITY_PER_FRIEND)
    if (friend.collectionPublic) {
      add(
        'collection',
        latest(friend.copies.values()).map(({ releaseId, added }) => ({ releaseId, at: added })),
      )
    }
    if (friend.wantlistPublic) {
      add(
        'wantlist',
        latest(friend.wants.values()).map(({ releaseId, added }) => ({ releaseId, at: added })),
      )
    }
    const reviews = [...world.reviews.values()].filter((review) => review.username === username)
    add(
      'review',
      latest(reviews).map(({ releaseId, created }) => ({ releaseId, at: created })),
    )
    const submitted = contributionsOf(world, friend).sort((a, b) => a.added.localeCompare(b.added))
    add(
      'submission',
      latest(submitted).map(({ id, added }) => ({ releaseId: id, at: added })),
    )
  }
  return activity.sort((a, b) => b.at.localeCompare(a.at)).slice(0, 50)
}

export const contributionsOf = (world: World, user: User): Release[] =>
  [...world.releases.values()].filter((release) => release.submitterId === user.id)
