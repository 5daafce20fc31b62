/**
 * A REST reply without its nulls: a field that holds none is missing, and a list has no empty entries. The service
 * writes null for whatever it does not know; this way a type's optional fields and a parameter's default cover it.
 */
export function withoutNulls<Value>(value: Value): Value
export function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter(isThere).map((entry) => withoutNulls(entry))
  if (typeof value !== 'object' || value === null) return value
  const fields = Object.entries(value).filter(([, held]) => isThere(held))
  return Object.fromEntries(fields.map(([name, held]) => [name, withoutNulls(held)]))
}

export const isThere = (value: unknown) => value !== null && value !== undefined
