/**
 * A REST reply without its nulls: a field that holds none is missing, and a list has no empty entries. The service
 * writes null for whatever it does not know; this way a type's optional fields and a parameter's default cover it.
 */
export function withoutNulls<Value>(value: Value): Value
export function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map((entry) => withoutNulls(entry)).filter((one) => !isEmpty(one))
  if (typeof value !== 'object' || value === null) return value
  const fields = Object.entries(value).filter(([, held]) => isThere(held))
  return Object.fromEntries(fields.map(([name, held]) => [name, withoutNulls(held)]))
}

export const isThere = (value: unknown) => value !== null && value !== undefined

/** A record whose fields were all null tells nothing. An empty list does. */
const isEmpty = (value: unknown) =>
  value === null ||
  value === undefined ||
  (typeof value === 'object' && !Array.isArray(value) && Object.keys(value).length === 0)
