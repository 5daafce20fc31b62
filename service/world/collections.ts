import { convert, rounded } from './prices.ts'
import { salesStats } from './releases.ts'
import type { Copy, Currency, Instant, Release, User, Want, World } from './types.ts'

/** Stands for all folders; no copy lies in it. */
export const ALL_FOLDER = 0
export const DEFAULT_FOLDER = 1

export const nextId = (world: World) => world.nextId++
export const now = (): Instant => new Date().toISOString()

const noNotes: Record<number, string> = {}

export function addCopy(
  world: World,
  user: User,
  release: Release,
  folderId = DEFAULT_FOLDER,
  added: Instant = now(),
): Copy {
  const copy: Copy = { id: nextId(world), releaseId: release.id, folderId, added, notes: noNotes }
  user.copies.set(copy.id, copy)
  release.have++
  return copy
}

export function removeCopy(world: World, user: User, copyId: number): boolean {
  const copy = user.copies.get(copyId)
  if (!copy) return false
  user.copies.delete(copyId)
  const release = world.releases.get(copy.releaseId)
  if (release) release.have--
  return true
}

export function setNote(copy: Copy, fieldId: number, value: string) {
  copy.notes = { ...copy.notes, [fieldId]: value }
}

export const copiesOf = (user: User, releaseId: number): Copy[] => {
  const copies: Copy[] = []
  for (const copy of user.copies.values()) if (copy.releaseId === releaseId) copies.push(copy)
  return copies
}

export function addWant(
  world: World,
  user: User,
  release: Release,
  notes = '',
  added: Instant = now(),
): Want {
  const present = user.wants.get(release.id)
  if (present) {
    if (notes) present.notes = notes
    return present
  }
  const want: Want = { id: nextId(world), releaseId: release.id, notes, added }
  user.wants.set(release.id, want)
  release.want++
  return want
}

export function removeWant(world: World, user: User, releaseId: number): boolean {
  const release = world.releases.get(releaseId)
  const removed = user.wants.delete(releaseId)
  if (removed && release) release.want--
  return removed
}

/** The user's own rating of a release; 0 takes it back. */
export function rate(user: User, release: Release, rating: number) {
  const before = user.ratings.get(release.id)
  if (before !== undefined) {
    release.rating.count--
    release.rating.sum -= before
  }
  if (rating === 0) {
    user.ratings.delete(release.id)
    return
  }
  user.ratings.set(release.id, rating)
  release.rating.count++
  release.rating.sum += rating
}

export function collectionValue(world: World, user: User, currency: Currency) {
  const total = { minimum: 0, median: 0, maximum: 0 }
  for (const { releaseId } of user.copies.values()) {
    const release = world.releases.get(releaseId)
    const stats = release && salesStats(release)
    if (!stats) continue
    total.minimum += stats.minimum.amount
    total.median += stats.median.amount
    total.maximum += stats.maximum.amount
  }
  const inCurrency = (amount: number) =>
    rounded(convert({ amount, currency: 'USD' }, currency).amount, currency)
  return {
    minimum: inCurrency(total.minimum),
    median: inCurrency(total.median),
    maximum: inCurrency(total.maximum),
  }
}
