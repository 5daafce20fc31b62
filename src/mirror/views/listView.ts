import { memoizeByObject } from '@/utils/memoizeByObject'
import type { PausableWork } from '../runInChunks'
import { mergeSort } from './mergeSort'
import { plainText, searchTexts } from './searchTexts'

/** One chosen value of a facet, such as { title: 'Genre', value: 'Rock' }. */
export interface FacetFilter {
  readonly title: string
  readonly value: string
}

/** What a list shows of the stored records. */
export interface ListViewOptions {
  readonly searchText?: string
  readonly filters?: readonly FacetFilter[]
  /** A sort label, such as "Date Added". */
  readonly sortField?: string
  /** "ASC" or "DESC"; without it the list stays in its stored order. */
  readonly sortOrder?: string
}

interface Sort<T> {
  readonly key: (record: T) => string | number | null | undefined
  /** Decides between records with the same key; without it they keep their order. */
  readonly tieBreaker?: (record: T) => string
}

/** How one list is searched, filtered and sorted. */
export interface ListRules<T> {
  /** The text that is searched, in lower case. */
  readonly searchText: (record: T) => string
  /** If given, only records that pass it are shown, whatever the view asks for. */
  readonly isListed?: (record: T) => boolean
  /** Whether a record has a facet's value, which comes in lower case and as it was chosen. */
  readonly facets: Readonly<Record<string, (record: T, value: string, chosen: string) => boolean>>
  readonly sorts: Readonly<Record<string, Sort<T>>>
  /** Without it capital letters come before small ones. */
  readonly ignoresCase: boolean
}

/** The last result, with the records that it was made from. */
export interface LastView<T> {
  readonly records: readonly T[]
  readonly result: readonly T[]
}

const STEP = 500
/** Up to this many changes the last result is corrected; after more it is made anew. */
const FEW = 50

/** What a record is sorted by. */
interface Sortable {
  readonly key: string | number | null
  readonly tie: string
  /** Its place in the stored list. */
  readonly place: number
}

/** Values of one facet are alternatives; every facet has to match. */
const testsOf = <T>({ filters = [] }: ListViewOptions, rules: ListRules<T>) => {
  const tests: ((record: T) => boolean)[] = []
  if (rules.isListed) tests.push(rules.isListed)
  for (const title of new Set(filters.map((filter) => filter.title))) {
    const matches = rules.facets[title]
    const chosen = filters
      .filter((filter) => filter.title === title)
      .map(({ value }) => ({ value, lower: value.toLowerCase() }))
    tests.push((record) => !!matches && chosen.some(({ value, lower }) => matches(record, lower, value)))
  }
  return tests
}

const sortOf = <T>({ sortField = '', sortOrder }: ListViewOptions, { sorts, ignoresCase }: ListRules<T>) => {
  const rule = sorts[sortField]
  if (!rule || !sortOrder) return null
  const direction = sortOrder === 'ASC' ? 1 : -1

  return {
    name: `${sortField} ${sortOrder} ${ignoresCase}`,
    sortable(record: T, place = 0): Sortable {
      const key = rule.key(record) ?? null
      return {
        key: ignoresCase && typeof key === 'string' ? key.toLowerCase() : key,
        tie: rule.tieBreaker?.(record) ?? '',
        place,
      }
    },
    /** Records without a key come last in both directions. */
    compare(one: Sortable, other: Sortable) {
      if (one.key !== other.key) {
        if (one.key === null) return 1
        if (other.key === null) return -1
        return one.key < other.key ? -direction : direction
      }
      if (one.tie === other.tie) return 0
      return one.tie < other.tie ? -1 : 1
    },
  }
}

/** All records in the order of a sort, and the place that each has in the stored list. */
interface Order<T> {
  readonly records: readonly T[]
  readonly places: readonly number[]
}

const knownOrders = memoizeByObject(() => new Map<string, Order<Record<string, unknown>>>())

/** An order is kept as long as the list, since a search changes nothing in it. */
function* orderOf<T extends Record<string, unknown>>(
  records: readonly T[],
  sort: NonNullable<ReturnType<typeof sortOf<T>>>,
): PausableWork<Order<T>> {
  const orders = knownOrders(records)
  // Each list has orders of its own records alone.
  const known = orders.get(sort.name) as Order<T> | undefined
  if (known) return known
  const sortables: Sortable[] = []
  for (const record of records) {
    if (sortables.length % STEP === 0) yield
    sortables.push(sort.sortable(record, sortables.length))
  }
  const places = (yield* mergeSort(sortables, sort.compare)).map(({ place }) => place)
  const order = { places, records: places.map((place) => records[place]!) }
  orders.set(sort.name, order)
  return order
}

/** The records removed and added between two states of a list; null when there are many. */
const fewChanges = <T>(before: readonly T[], now: readonly T[]) => {
  const gone = new Set<T>()
  const came: T[] = []
  let position = 0
  for (let index = 0; index < before.length; index++) {
    const record = before[index]!
    const present = now[position]
    if (present === record) position += 1
    else {
      gone.add(record)
      if (gone.size > FEW) return null
      const isReplaced = present !== undefined && present !== before[index + 1]
      if (isReplaced) came.push(present)
      if (isReplaced) position += 1
    }
  }
  if (now.length - position > FEW) return null
  return { gone, came: [...came, ...now.slice(position)] }
}

const areSame = <T>(one: readonly T[], other: readonly T[]) =>
  one.length === other.length && one.every((record, index) => record === other[index])

/** The records that the view asks for, in its order. */
export function* listView<T extends Record<string, unknown>>(
  records: readonly T[],
  view: ListViewOptions,
  rules: ListRules<T>,
  last?: LastView<T>,
): PausableWork<readonly T[]> {
  const tests = testsOf(view, rules)
  const sort = sortOf(view, rules)
  // Keyboards add a space after a word that they complete.
  const text = plainText(view.searchText?.trim().toLowerCase() ?? '')
  const textOf = (record: T) => plainText(rules.searchText(record))
  if (!tests.length && !text && !sort) return records
  const isWanted = (record: T) => tests.every((test) => test(record))

  const changes = sort && last ? fewChanges(last.records, records) : null
  if (sort && last && changes) {
    const list = last.result.filter((record) => !changes.gone.has(record))
    for (const record of changes.came) {
      if (!isWanted(record) || !textOf(record).includes(text)) continue
      const sortable = sort.sortable(record)
      let [from, to] = [0, list.length]
      while (from < to) {
        const middle = (from + to) >> 1
        if (sort.compare(sort.sortable(list[middle]!), sortable) <= 0) from = middle + 1
        else to = middle
      }
      list.splice(from, 0, record)
    }
    return areSame(last.result, list) ? last.result : list
  }

  const order = sort && (yield* orderOf(records, sort))
  if (order && !tests.length && !text) return order.records
  const texts = text ? yield* searchTexts(records, textOf) : null
  // The records are looked through in their stored order, in which they also lie in memory.
  const matches = new Uint8Array(records.length)
  for (let place = 0; place < records.length; place++) {
    if (place % STEP === 0) yield
    if (texts && !texts[place]!.includes(text)) continue
    if (!tests.length || isWanted(records[place]!)) matches[place] = 1
  }
  return order
    ? order.records.filter((_, index) => matches[order.places[index]!])
    : records.filter((_, place) => matches[place])
}
