import { z } from 'zod'
import { onlyGuaranteedFields } from './guaranteedFields.ts'

/**
 * How the replies are spoilt: "entries" puts a null at the end of each list, "paging" takes the number of pages away,
 * "records" leaves nothing of them, and "extras" only the fields that the app may rely on.
 */
export const spoilKind = z.enum(['none', 'entries', 'paging', 'records', 'extras'])
export type SpoilKind = z.output<typeof spoilKind>

type Change = (name: string, value: unknown) => unknown

/** Changes every field, from the inside out, except for the `errors` of a GraphQL reply, which are not data. */
function changed(value: unknown, change: Change): unknown {
  if (Array.isArray(value)) return value.map((entry) => changed(entry, change))
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [
      name,
      name === 'errors' ? field : change(name, changed(field, change)),
    ]),
  )
}

const withNull = (_: string, value: unknown) => (Array.isArray(value) ? [...value, null] : value)

type Call = { method: string; path: string }

/** A damaged reply, for testing how the app deals with it. */
export function spoilt({ method, path }: Call, body: unknown, kind: SpoilKind): unknown {
  switch (kind) {
    case 'none':
      return body
    case 'entries':
      return withNull('', changed(body, withNull))
    case 'paging':
      return changed(body, (name, value) => (name === 'pagination' ? null : value))
    case 'extras':
      return method === 'GET' ? onlyGuaranteedFields(path, body) : body
    case 'records': {
      if (typeof body !== 'object' || body === null || 'errors' in body) return body
      if (!('data' in body)) return {}
      return { data: Object.fromEntries(Object.keys(body.data ?? {}).map((name) => [name, null])) }
    }
  }
}
