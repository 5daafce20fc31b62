import type { Field } from './recordType'
import type { Stored } from '../schema'

export type Key = string | number

export interface Changes<T> {
  readonly deleted: readonly Stored<T>[]
  readonly inserted: readonly Stored<T>[]
  /** As they are now. */
  readonly modified: readonly Stored<T>[]
}

interface Contents<T> {
  readonly records: readonly Stored<T>[]
  readonly byKey: Map<Key, Stored<T>>
}

const haveSameValues = (one: Record<string, unknown>, other: Record<string, unknown>) =>
  JSON.stringify(one) === JSON.stringify(other)

/** Records that are checked as they come, and then take the place of all others of their type at once. */
export class NewList<T extends Record<string, unknown>> implements Contents<T> {
  readonly records: Stored<T>[] = []
  readonly byKey = new Map<Key, Stored<T>>()

  constructor(private readonly table: Table<T>) {}

  /** Adds a record from outside, or refuses it. One that comes again adds nothing. */
  add(input: unknown) {
    this.append(this.table.read(input))
  }

  /** Adds a record that was checked before it was saved. */
  addSaved(record: T) {
    this.append(this.table.adopt(record))
  }

  private append(record: Stored<T>) {
    const key = this.table.keyOf(record)
    if (this.byKey.has(key)) return
    this.records.push(record)
    this.byKey.set(key, record)
  }
}

/**
 * The records of one type, in the order in which they were written. Changes count once they are committed;
 * a rollback takes them back. Records and lists that were handed out never change.
 */
export class Table<T extends Record<string, unknown>> {
  private contents: Contents<T> = { records: [], byKey: new Map() }
  private before: Contents<T> | null = null
  /** The previous records of the keys that the open transaction has changed. */
  private readonly replaced = new Map<Key, Stored<T> | undefined>()
  private readonly prototype: Record<string, unknown>

  constructor(
    private readonly definition: { key: (record: Record<string, unknown>) => Key; type: Field<T> },
  ) {
    const isStored = (record: Record<string, unknown>) => this.contents.byKey.has(definition.key(record))
    this.prototype = Object.defineProperty({}, 'isValid', {
      value(this: Record<string, unknown>) {
        return isStored(this)
      },
    })
  }

  keyOf(record: Record<string, unknown>) {
    return this.definition.key(record)
  }

  get records() {
    return this.contents.records
  }

  get(key: Key) {
    return this.contents.byKey.get(key) ?? null
  }

  /** Checks a record from outside, or refuses it. */
  read(input: unknown): Stored<T> {
    return this.adopt(this.definition.type.read(input))
  }

  /** Makes a checked record one of this table's. */
  adopt(record: T): Stored<T> {
    return Object.setPrototypeOf(record, this.prototype)
  }

  put(input: Record<string, unknown>) {
    const old = this.get(this.keyOf(input))
    const record = this.read({ ...old, ...input })
    if (old && haveSameValues(old, record)) return
    const records = this.records.slice()
    records[old ? records.indexOf(old) : records.length] = record
    this.change(records, this.keyOf(record), record)
  }

  remove(key: Key) {
    const old = this.get(key)
    if (old)
      this.change(
        this.records.filter((record) => record !== old),
        key,
        null,
      )
  }

  /** Replaces all records with those of the list, which must not be changed afterwards. */
  replaceAll(list: NewList<T>) {
    this.before ??= this.contents
    this.contents = list
  }

  /** Tells what the transaction has changed; null when that is nothing. */
  commit(): Changes<T> | null {
    const changes = this.changes()
    this.end()
    return Object.values(changes).some((records) => records.length) ? changes : null
  }

  rollback() {
    if (!this.before) return
    for (const [key, old] of this.replaced) {
      if (old) this.before.byKey.set(key, old)
      else this.before.byKey.delete(key)
    }
    this.contents = this.before
    this.end()
  }

  private end() {
    this.before = null
    this.replaced.clear()
  }

  /** One change inside the transaction. The list is copied, the index changed in place; `replaced` keeps what it held. */
  private change(records: readonly Stored<T>[], key: Key, record: Stored<T> | null) {
    this.before ??= this.contents
    const { byKey } = this.contents
    if (byKey === this.before.byKey && !this.replaced.has(key)) this.replaced.set(key, byKey.get(key))
    if (record) byKey.set(key, record)
    else byKey.delete(key)
    this.contents = { records, byKey }
  }

  private changes(): Changes<T> {
    if (this.before && this.before.byKey !== this.contents.byKey)
      return { deleted: this.before.records, inserted: this.records, modified: [] }

    const deleted: Stored<T>[] = []
    const inserted: Stored<T>[] = []
    const modified: Stored<T>[] = []
    for (const [key, old] of this.replaced) {
      const record = this.get(key)
      if (record && old !== record) (old ? modified : inserted).push(record)
      if (old && !record) deleted.push(old)
    }
    return { deleted, inserted, modified }
  }
}
