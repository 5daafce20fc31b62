type PathNames<Template extends string> = Template extends `${string}{${infer Name}}${infer Rest}`
  ? Name | PathNames<Rest>
  : never

type PathValue = string | number
type QueryValue = string | number | boolean | null | undefined
type Query = { [name: string]: QueryValue }

type Values<Template extends string> = [PathNames<Template>] extends [never]
  ? [query?: Query]
  : [values: { [Name in PathNames<Template>]: PathValue } & Query]

/**
 * Builds the address of a request. Values named in the template go there, all others become the query;
 * null and undefined are left out. Each value is encoded here, once, so callers pass plain values:
 *
 *     address('/users/{userName}/wants', { userName, sort: 'added', page: 2 })
 *
 * Without values an address stays as it is, so a ready one can be passed too. A next page from a reply
 * takes the place of the whole call: `nextPage ?? address(...)`.
 */
export function address<Template extends string>(template: Template, ...[values]: Values<Template>): string {
  const query = new Map<string, QueryValue>(Object.entries(values ?? {}))

  const path = template.replace(/\{(\w+)\}/g, (placeholder, name: string) => {
    const value = query.get(name)
    if (value === undefined || value === null) return placeholder
    query.delete(name)
    return encodeSegment(String(value))
  })

  const pairs = [...query]
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
  if (pairs.length === 0) return path
  return path + (path.includes('?') ? '&' : '?') + pairs.join('&')
}

/** "." and ".." would climb to another resource, even when encoded; encoded twice they just match nothing. */
function encodeSegment(value: string) {
  return /^\.{1,2}$/.test(value) ? value.replaceAll('.', '%252E') : encodeURIComponent(value)
}
