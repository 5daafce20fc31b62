/**
 * The typed records of the local database: a type is a list of fields, each of which reads one value from outside and
 * returns it clean, or refuses it. The TypeScript types follow from the same list. (Zod takes four times as long where
 * no code can be generated, as on phones, which slows down a download of 50,000 copies.)
 */
export type Field<T> = {
  /** Names the field's rule; the stored database is opened empty when any of these changes. */
  readonly rule: string
  readonly read: (value: unknown) => T
}

/** What a record type holds. */
export type RecordOf<F> = F extends Field<infer T> ? T : never

/** What a write may hand over for a record: any part may be missing, and is then checked. */
export type Input<T> = T extends readonly (infer U)[]
  ? readonly (Input<U> | null)[]
  : T extends Record<string, unknown>
    ? { readonly [K in keyof T]?: Input<T[K]> | null }
    : T

type Fields = { readonly [name: string]: Field<unknown> }
type Values<F extends Fields> = { readonly [K in keyof F]: RecordOf<F[K]> }

const refuse = (value: unknown, wanted: string): never => {
  throw new TypeError(`${value === undefined ? 'Nothing' : JSON.stringify(value)} is no ${wanted}`)
}

export const text: Field<string> = {
  rule: 'text',
  read: (value) => (typeof value === 'string' ? value : refuse(value, 'text')),
}

export const key: Field<string> = {
  rule: 'key',
  read: (value) => (typeof value === 'string' && value.trim() !== '' ? value : refuse(value, 'key')),
}

export const double: Field<number> = {
  rule: 'double',
  read: (value) => (typeof value === 'number' && Number.isFinite(value) ? value : refuse(value, 'number')),
}

export const int: Field<number> = {
  rule: 'int',
  read: (value) => (Number.isSafeInteger(value) ? double.read(value) : refuse(value, 'whole number')),
}

export const count: Field<number> = { rule: 'count', read: (value) => (value == null ? 0 : int.read(value)) }

export const optional = <T>(field: Field<T>): Field<T | null> => ({
  rule: `${field.rule}?`,
  read: (value) => (value === undefined || value === null ? null : field.read(value)),
})

export const list = <T>(field: Field<T>): Field<readonly T[]> => ({
  rule: `${field.rule}[]`,
  read: (value) => {
    if (value === undefined || value === null) return []
    return Array.isArray(value) ? value.map(field.read) : refuse(value, 'list')
  },
})

export const record = <F extends Fields>(fields: F): Field<Values<F>> => {
  const names = Object.keys(fields)
  const readers = names.map((name) => fields[name]!.read)
  // Copies of one ready-made record stay small; records grown field by field take twice the memory.
  const blank: Record<string, unknown> = JSON.parse(
    JSON.stringify(Object.fromEntries(names.map((name) => [name, null]))),
  )

  return {
    rule: `{${names.map((name) => `${name}:${fields[name]!.rule}`).join()}}`,
    read: (value) => {
      if (typeof value !== 'object' || value === null) return refuse(value, 'record')
      const source = value as Record<string, unknown>
      const result = { ...blank }
      for (let i = 0; i < names.length; i++) {
        const name = names[i]!
        result[name] = readers[i]!(source[name])
      }
      return result as Values<F>
    },
  }
}
