/** The largest number that GraphQL takes as an `Int`. */
const MAX_ID = 2_147_483_647

/** The id of a release, master, artist or label, from a number or the leading digits of a text: "123-Some-Title". */
export function parseVellomiId(value: unknown): number | undefined {
  const id = typeof value === 'string' ? Number(/^\d+/.exec(value)?.[0]) : value
  return typeof id === 'number' && Number.isInteger(id) && id >= 0 && id <= MAX_ID ? id : undefined
}
