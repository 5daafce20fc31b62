import { useEffect, useSyncExternalStore, type ReactNode } from 'react'
import { database, openDatabase } from './localDatabase'
import type { TableName } from './schema'
import type { Key } from './storage/table'

/** Opens the local database. Its children are drawn at once, and the stored lists arrive as a change. */
export const RealmProvider = ({ children }: { children: ReactNode }) => {
  useEffect(() => {
    void openDatabase()
  }, [])
  return children
}

/** The local database: `write`, `create`, `delete`, `objects` and `objectForPrimaryKey`. */
export const useRealm = () => database

/** All records of a type; re-renders the component whenever one of them changes. Narrow the list with `filter`. */
export const useQuery = <N extends TableName>(type: N) =>
  useSyncExternalStore(
    (redraw) => database.addListener(type, redraw),
    () => database.objects(type),
  )

/** The record of that key, or null; re-renders the component whenever it changes. */
export const useObject = <N extends TableName>(type: N, key: Key) =>
  useSyncExternalStore(
    (redraw) => database.addListener(type, redraw),
    () => database.objectForPrimaryKey(type, key),
  )

const context = { RealmProvider, useRealm, useQuery, useObject }

/** The one local-database context. Its hooks can be imported by themselves as well. */
export const useRealmContext = () => context
