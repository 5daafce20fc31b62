import { subscribeTo } from '@/platform/subscribeTo'
import type { Input } from './recordType'
import { definitions, tableNames, type RecordIn, type Stored, type TableName } from '../schema'
import { NewList, Table, type Changes, type Key } from './table'

type Listener<N extends TableName> = (
  records: readonly Stored<RecordIn<N>>[],
  changes: Changes<RecordIn<N>>,
) => void

type Tables = { readonly [N in TableName]: Table<RecordIn<N>> }
type Listeners = { readonly [N in TableName]: Set<Listener<N>> }

/**
 * The local mirror of the user's collection and wantlist, held in memory. Everything is written inside
 * `write`, which commits whole or changes nothing. `SavedDatabase` keeps it on the device.
 */
export class Database {
  private readonly tables: Tables = {
    CollectionItem: new Table(definitions.CollectionItem),
    WantlistItem: new Table(definitions.WantlistItem),
    UserCounts: new Table(definitions.UserCounts),
    NullCollectionItem: new Table(definitions.NullCollectionItem),
    NullWantlistItem: new Table(definitions.NullWantlistItem),
  }
  private readonly listeners: Listeners = {
    CollectionItem: new Set(),
    WantlistItem: new Set(),
    UserCounts: new Set(),
    NullCollectionItem: new Set(),
    NullWantlistItem: new Set(),
  }
  isInTransaction = false

  /** All records of a type as they are now, in the order in which they were written. */
  objects<N extends TableName>(type: N) {
    return this.tables[type].records
  }

  objectForPrimaryKey<N extends TableName>(type: N, key: Key) {
    return this.tables[type].get(key)
  }

  /** For a long list, which is gathered bit by bit and then put in place with `replaceAll`. */
  newList<N extends TableName>(type: N) {
    return new NewList(this.tables[type])
  }

  /** Calls the listener after each transaction that changed records of the type. */
  addListener<N extends TableName>(type: N, listener: Listener<N>) {
    return subscribeTo(this.listeners[type])(listener)
  }

  write(change: () => void) {
    if (this.isInTransaction) throw new Error('The local database is already being written.')
    this.isInTransaction = true
    try {
      change()
    } catch (error) {
      for (const table of Object.values(this.tables)) table.rollback()
      throw error
    } finally {
      this.isInTransaction = false
    }
    // Every table is committed before the first listener hears of it.
    for (const notify of tableNames.map((type) => this.commit(type))) notify?.()
  }

  /** Inserts the record, or updates the given fields of the one with the same key. */
  create<N extends TableName>(type: N, record: Input<RecordIn<N>> & Record<string, unknown>) {
    this.inTransaction(type).put(record)
  }

  delete(type: TableName, key: Key) {
    this.inTransaction(type).remove(key)
  }

  replaceAll<N extends TableName>(type: N, list: NewList<RecordIn<N>>) {
    this.inTransaction(type).replaceAll(list)
  }

  deleteAll() {
    for (const type of tableNames) this.replaceAll(type, this.newList(type))
  }

  private inTransaction<N extends TableName>(type: N) {
    if (!this.isInTransaction) throw new Error('The local database is changed inside `write` only.')
    return this.tables[type]
  }

  private commit<N extends TableName>(type: N) {
    const changes = this.tables[type].commit()
    return (
      changes && (() => this.listeners[type].forEach((listener) => listener(this.objects(type), changes)))
    )
  }
}
