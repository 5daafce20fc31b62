import type { PausableWork } from '@/mirror/runInChunks'
import type { Sections } from '@/mirror/views/listSections'
import { mergeSort } from '@/mirror/views/mergeSort'
import type { CollectionItem } from '@/mirror/schema'
import { memoizeByObject } from '@/utils/memoizeByObject'
import { keysOf, recordOf } from '@/utils/record'

/** A row of the collection list: the text of a section's header, or a copy. */
export type CollectionRow = string | CollectionItem

export type CollectionSections = Sections<CollectionItem> & { rawData: readonly CollectionItem[] }

const STEP = 500

const values = {
  'Maximum value': 'maxValue',
  'Minimum value': 'minValue',
  'Median value': 'medianValue',
} as const

export type ValueSort = keyof typeof values

/** Whether the label of a sort is one of the three by estimated value, which show no section headers. */
export const isValueSort = (label: string): label is ValueSort => label in values

/** The estimated value that a value sort looks at. */
export const salesValue = (release: CollectionItem['release'], sort: ValueSort) =>
  release?.salesStats?.[values[sort]]

const amounts = recordOf(keysOf(values), (sort) =>
  memoizeByObject(({ release }: CollectionItem) => salesValue(release, sort)?.amount ?? 0),
)

/** The copies by their estimated value, in one section without a header. Those without a value come last. */
export function* addCollectionHeader(
  rawData: readonly CollectionItem[],
  sortField: ValueSort,
  sortOrder = 'ASC',
): PausableWork<CollectionSections> {
  const direction = sortOrder === 'ASC' ? 1 : -1
  const amountOf = amounts[sortField]
  const valued: CollectionItem[] = []
  const worthless: CollectionItem[] = []
  // The copies usually arrive in this order, and checking that is quicker than sorting.
  let isInOrder = true
  let last = -Infinity
  for (let place = 0; place < rawData.length; place++) {
    if (place % STEP === STEP - 1) yield
    const item = rawData[place]!
    const amount = amountOf(item) * direction
    if (!amount) {
      worthless.push(item)
      continue
    }
    valued.push(item)
    isInOrder &&= last <= amount
    last = amount
  }
  const inOrder = isInOrder
    ? valued
    : yield* mergeSort(valued, (one, other) => (amountOf(one) - amountOf(other)) * direction)
  const sorted = inOrder.concat(worthless)
  return { data: [{ title: '', data: sorted }], flatData: sorted, rawData }
}
