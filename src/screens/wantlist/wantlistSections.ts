import type { PausableWork } from '@/mirror/runInChunks'
import {
  groupRecords,
  withRows,
  type Grouping,
  type Section,
  type Sections,
} from '@/mirror/views/listSections'
import { mergeSort } from '@/mirror/views/mergeSort'
import type { WantlistItem } from '@/mirror/schema'
import { memoizeByObject } from '@/utils/memoizeByObject'

type Text = string | null | undefined
type SortKey = readonly (string | number)[]

type Sort = Grouping<WantlistItem> & {
  /** Orders the entries of a section. */
  createSortKey: (entry: WantlistItem) => SortKey
  /** The titles are years. */
  isNumeric?: boolean
}

const DIGITS = '0-9'
const SYMBOLS = '#'
const NO_VALUE = 'N/A'
const STEP = 500

/** These sections keep their place in both directions; all others stand at 0. */
const fixedPlaces: { readonly [title: string]: number | undefined } = {
  [DIGITS]: -1,
  [NO_VALUE]: 1,
  [SYMBOLS]: 2,
}

const lower = (text: Text) => text?.toLowerCase() ?? ''
const getSortableString = (text: Text) => lower(text).replace(/^(the|an?) /, '')
const initialOf = ([first = '']: string) => first.toUpperCase()
const yearOf = (released: Text) => Number(/^\d{4}/.exec(released ?? '')?.[0] ?? 0)
const yearTitle = (year: number) => (year ? String(year) : NO_VALUE)

function getAlphaSortHeader(text: Text) {
  const initial = initialOf((text ?? '').replace(/^(the|an?) /i, '').split(' ', 1)[0]!)
  if (/\d/.test(initial)) return DIGITS
  return !initial || /[\p{P}\p{S}]/u.test(initial) ? SYMBOLS : initial
}

/** Keyed by sort label. Each typed letter sorts the entries again, so their keys are remembered. */
const sorts: { readonly [label: string]: Sort | undefined } = {
  Artist: {
    keyOf: ({ release }) => getAlphaSortHeader(release?.artistString),
    createSortKey: memoizeByObject(({ release }) =>
      [release?.artistString, release?.title].map(getSortableString),
    ),
  },
  Title: {
    keyOf: ({ release }) => getAlphaSortHeader(release?.title),
    createSortKey: memoizeByObject(({ release }) =>
      [release?.title, release?.artistString].map(getSortableString),
    ),
  },
  Label: {
    keyOf: ({ release }) => getAlphaSortHeader(release?.labelString),
    createSortKey: memoizeByObject(({ release }) =>
      [release?.labelString, release?.catalogNumberString].map(lower),
    ),
  },
  'Catalog Number': {
    keyOf: ({ release }) =>
      (release?.catalogNumberString !== 'none' && initialOf(release?.catalogNumberString ?? '')) || NO_VALUE,
    createSortKey: memoizeByObject(({ release }) =>
      [release?.catalogNumberString, release?.title].map(lower),
    ),
  },
  Year: {
    keyOf: ({ release }) => yearTitle(yearOf(release?.released)),
    createSortKey: memoizeByObject(({ release }) => [yearOf(release?.released), release?.title ?? '']),
    isNumeric: true,
  },
  'Date Added': {
    keyOf: ({ addedAt }) => yearTitle(new Date(addedAt).getFullYear()),
    createSortKey: memoizeByObject(({ addedAt, release }) => [
      Date.parse(addedAt) || 0,
      release?.artistString ?? '',
      release?.title ?? '',
    ]),
    isNumeric: true,
  },
}

const UNSORTED: Sort = { keyOf: () => SYMBOLS, createSortKey: ({ release }) => [lower(release?.title)] }

/** Texts compare by their code units. */
const compareValues = <Value>(one: Value, other: Value) => (one < other ? -1 : one > other ? 1 : 0)

function compareKeys(one: SortKey, other: SortKey) {
  for (let part = 0; part < one.length; part++) {
    if (one[part] !== other[part]) return compareValues(one[part], other[part])
  }
  return 0
}

/** The sections of the entries, in the order in which they are first met. */
export const groupData = (entries: readonly WantlistItem[] | undefined, sortField: string) =>
  groupRecords(entries ?? [], sorts[sortField] ?? UNSORTED)

/** Orders the sections and the entries in each. */
export function* sortGroupedData(
  sections: readonly Section<WantlistItem>[],
  sortField: string,
  sortOrder: string,
): PausableWork<Sections<WantlistItem>> {
  const { createSortKey, isNumeric } = sorts[sortField] ?? UNSORTED
  const direction = sortOrder === 'ASC' ? 1 : -1

  const sorted: Section<WantlistItem>[] = []
  for (const { title, data } of sections) {
    const keyed: { entry: WantlistItem; key: SortKey }[] = []
    for (const entry of data) {
      if (keyed.push({ entry, key: createSortKey(entry) }) % STEP === 0) yield
    }
    const inOrder = yield* mergeSort(keyed, (one, other) => compareKeys(one.key, other.key) * direction)
    sorted.push({ title, data: inOrder.map(({ entry }) => entry) })
  }

  return withRows(
    sorted.sort(
      ({ title: one }, { title: other }) =>
        (fixedPlaces[one] ?? 0) - (fixedPlaces[other] ?? 0) ||
        (isNumeric ? Number(one) - Number(other) : compareValues(one, other)) * direction,
    ),
  )
}

/** The sections and rows of the wantlist. */
export function* wantlistSections(
  entries: readonly WantlistItem[],
  { sortField = '', sortOrder = 'DESC' }: { sortField?: string; sortOrder?: string },
) {
  return yield* sortGroupedData(yield* groupData(entries, sortField), sortField, sortOrder)
}
