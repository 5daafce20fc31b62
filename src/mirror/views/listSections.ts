import { compareTexts } from '@/utils/compareTexts'
import { memoizeByObject } from '@/utils/memoizeByObject'
import type { PausableWork } from '../runInChunks'

/** `title` is short, for the alphabet bar; the header row shows `fullTitle` when there is one. */
export type SectionTitles = { title: string; fullTitle?: string }

export type Section<T> = SectionTitles & { data: readonly T[] }

export type Sections<T> = {
  data: readonly Section<T>[]
  /** The rows in order: each section's header text, followed by its records. */
  flatData: readonly (string | T)[]
}

/** How one sort divides a list. */
export type Grouping<T> = {
  /** Records with the same key form a section. */
  keyOf: (record: T) => string
  /** Without it the key is the title. */
  titlesOf?: (key: string) => SectionTitles
  /** The section that comes last in both directions. */
  last?: string
}

const STEP = 500

/** The section key of each record. Each typed letter groups them again, and finding 50,000 keys would hold up the typing. */
const knownKeys = memoizeByObject(() => new WeakMap<WeakKey, string>())

/** The sections in the order in which they are first met. The records keep their order within a section. */
export function* groupRecords<T extends WeakKey>(
  records: readonly T[],
  grouping: Grouping<T>,
): PausableWork<Section<T>[]> {
  const { keyOf, titlesOf = (title: string): SectionTitles => ({ title }) } = grouping
  const keys = knownKeys(grouping)
  const groups = new Map<string, T[]>()
  for (let place = 0; place < records.length; place++) {
    if (place % STEP === STEP - 1) yield
    const record = records[place]!
    let key = keys.get(record)
    if (key === undefined) keys.set(record, (key = keyOf(record)))
    const group = groups.get(key)
    if (group) group.push(record)
    else groups.set(key, [record])
  }
  return [...groups].map(([key, data]) => ({ ...titlesOf(key), data }))
}

/** Sections in their final order, with the rows that a list draws of them. */
export const withRows = <T>(data: readonly Section<T>[]): Sections<T> => ({
  data,
  flatData: Array<string | T>().concat(
    ...data.flatMap((section) => [section.fullTitle ?? section.title, section.data]),
  ),
})

/** The records keep their order within a section; the sections run in the direction of the sort. */
export function* listSections<T extends WeakKey>(
  records: readonly T[],
  grouping: Grouping<T>,
  order: string,
): PausableWork<Sections<T>> {
  const { last } = grouping
  const direction = order.toUpperCase() === 'ASC' ? 1 : -1
  const sections = yield* groupRecords(records, grouping)
  return withRows(
    sections.sort(
      (a, b) =>
        Number(a.title === last) - Number(b.title === last) || compareTexts(a.title, b.title) * direction,
    ),
  )
}
