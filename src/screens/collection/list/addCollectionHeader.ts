import type { CollectionItem } from '@/mirror/schema'
import { keysOf, recordOf } from '@/utils/record'
import { remembered } from '@/utils/remembered'

export type CollectionSection = {
  /** Short, for the alphabet bar; the header row shows `fullTitle` when there is one. */
  title: string
  fullTitle?: string
  data: readonly CollectionItem[]
}

/** A row of the collection list: the text of a section's header, or a copy. */
export type CollectionRow = string | CollectionItem

export type CollectionSections = {
  data: readonly CollectionSection[]
  /** The rows in order: each section's header text, followed by its copies. */
  flatData: readonly CollectionRow[]
  rawData: readonly CollectionItem[]
}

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
  remembered(({ release }: CollectionItem) => salesValue(release, sort)?.amount ?? 0),
)

/** The copies by their estimated value, in one section without a header. Those without a value come last. */
export function addCollectionHeader(
  rawData: readonly CollectionItem[],
  sortField: ValueSort,
  sortOrder = 'ASC',
): CollectionSections {
  const direction = sortOrder === 'ASC' ? 1 : -1
  const amountOf = amounts[sortField]
  const valued: CollectionItem[] = []
  const worthless: CollectionItem[] = []
  // The store hands them over in this order as a rule, which is quicker to see than to sort.
  let isInOrder = true
  let last = -Infinity
  for (const item of rawData) {
    const amount = amountOf(item) * direction
    if (!amount) {
      worthless.push(item)
      continue
    }
    valued.push(item)
    isInOrder &&= last <= amount
    last = amount
  }
  if (!isInOrder) valued.sort((one, other) => (amountOf(one) - amountOf(other)) * direction)
  const sorted = valued.concat(worthless)
  return { data: [{ title: '', data: sorted }], flatData: sorted, rawData }
}
