import { HttpError } from '../http/route.ts'
import type { Request } from '../http/route.ts'

const DEFAULT_PER_PAGE = 50
const MAX_PER_PAGE = 100

function wholeNumber(query: URLSearchParams, name: string, standard: number) {
  const text = query.get(name)
  if (text === null || text === '') return standard
  if (!/^\d{1,9}$/.test(text) || Number(text) === 0)
    throw new HttpError(400, `${name} must be a number from 1.`)
  return Number(text)
}

/**
 * The page that "page" and "per_page" of the query ask for, with the paging record that every list reply
 * carries. Only the entries of the page are turned into records.
 */
export function paged<Entry, Result>(
  { query, path, origin }: Request,
  entries: readonly Entry[],
  toRecord: (entry: Entry) => Result,
) {
  const page = wholeNumber(query, 'page', 1)
  const perPage = Math.min(wholeNumber(query, 'per_page', DEFAULT_PER_PAGE), MAX_PER_PAGE)
  const pages = Math.max(1, Math.ceil(entries.length / perPage))
  const address = (number: number) => {
    const other = new URLSearchParams(query)
    other.set('page', String(number))
    other.set('per_page', String(perPage))
    return `${origin}${path}?${other}`
  }
  return {
    pagination: {
      page,
      pages,
      items: entries.length,
      per_page: perPage,
      urls: {
        ...(page > 1 && { first: address(1), prev: address(page - 1) }),
        ...(page < pages && { next: address(page + 1), last: address(pages) }),
      },
    },
    records: entries.slice((page - 1) * perPage, page * perPage).map(toRecord),
  }
}

type Key = string | number

/** Sorts by "sort" and "sort_order" of the query, which the marketplace calls "order"; an unknown name is a 400. */
export function sorted<Entry>(
  { query }: Request,
  entries: readonly Entry[],
  keys: Record<string, (entry: Entry) => Key>,
  standard: string,
  standardOrder: 'asc' | 'desc' = 'asc',
): Entry[] {
  const name = query.get('sort')?.toLowerCase() || standard
  const order = (query.get('sort_order') || query.get('order') || standardOrder).toLowerCase()
  const key = Object.hasOwn(keys, name) ? keys[name] : undefined
  if (!key) throw new HttpError(400, `sort must be one of: ${Object.keys(keys).join(', ')}.`)
  if (order !== 'asc' && order !== 'desc') throw new HttpError(400, 'sort_order must be asc or desc.')
  const direction = order === 'asc' ? 1 : -1
  return entries
    .map((entry) => ({ entry, key: key(entry) }))
    .sort((a, b) => direction * compare(a.key, b.key))
    .map(({ entry }) => entry)
}

const collator = new Intl.Collator('en', { numeric: true })

export const compare = (a: Key, b: Key) =>
  typeof a === 'number' && typeof b === 'number' ? a - b : collator.compare(String(a), String(b))
