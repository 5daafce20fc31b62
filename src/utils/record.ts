/** The keys of a record, typed. */
export const keysOf = <Key extends string>(record: Record<Key, unknown>) => Object.keys(record) as Key[]

/** A record with these keys, each with the value that `valueOf` gives for it. */
export const recordOf = <Key extends string, Value>(keys: readonly Key[], valueOf: (key: Key) => Value) =>
  Object.fromEntries(keys.map((key) => [key, valueOf(key)])) as Record<Key, Value>
