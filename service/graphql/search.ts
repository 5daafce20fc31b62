import type { SearchOrder, SearchOrderByField } from '../../src/core/graphql/generated/schema.ts'
import { searchable, searchText } from '../world/releases.ts'
import type { Release, World } from '../world/types.ts'

export type SearchArguments = {
  search: string
  barcode?: string | null
  perPage?: number | null
  orderBy?: SearchOrder | null
}

/** Releases with all words or with the barcode; several versions of one master show as that master. */
export function search(world: World, { search, barcode, perPage, orderBy }: SearchArguments) {
  const matches = matcher(world, barcode || search)
  const found = [...world.releases.values()].filter(matches)
  const { field, direction } = orderBy ?? { field: 'RELEVANCE', direction: 'DESC' }
  const keyOf = sortKeys[field]
  found.sort((a, b) => (keyOf(a) < keyOf(b) ? -1 : keyOf(a) > keyOf(b) ? 1 : 0))
  if (direction === 'DESC') found.reverse()

  const versions = Map.groupBy(found, ({ id, masterId }) => masterId ?? -id)
  const results = [...versions].flatMap(([masterId, releases]) => {
    const master = releases.length > 1 && world.masters.get(masterId)
    return {
      result: master ? { ...master, __typename: 'MasterRelease' } : { ...releases[0], __typename: 'Release' },
    }
  })
  return { totalCount: results.length, results: results.slice(0, perPage ?? 50) }
}

function matcher(world: World, text: string) {
  const barcode = barcodeDigits(text)
  if (/^[\d\s-]+$/.test(text) && barcode.length >= 7) {
    return ({ identifiers }: Release) =>
      identifiers.some(({ type, value }) => type === 'BARCODE' && barcodeDigits(value) === barcode)
  }
  const words = searchable(text).split(/\s+/)
  return (release: Release) => words.every((word) => searchText(world, release).includes(word))
}

/** Scanners put a zero before twelve-digit codes, sleeves put spaces between the groups. */
const barcodeDigits = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '')

const sortKeys: Record<SearchOrderByField, (release: Release) => string | number> = {
  DATE_ADDED: ({ added }) => added,
  DATE_CHANGED: ({ changed }) => changed,
  HAVE: ({ have }) => have,
  RELEVANCE: ({ have }) => have,
  TITLE: ({ title }) => searchable(title),
  TRENDING: ({ want }) => want,
  WANT: ({ want }) => want,
  YEAR: ({ year }) => year,
}
