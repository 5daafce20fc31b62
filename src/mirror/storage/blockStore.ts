/** Keeps texts by key on the device; the local database is saved through it. */
export interface BlockStore {
  keys(): Promise<string[]>
  read(key: string): Promise<string | undefined>
  /** Writes all of them or none. Null removes a key. */
  write(texts: ReadonlyMap<string, string | null>): Promise<void>
  /** Runs the work under a lock, so that no other window of the app interferes. */
  withLock(work: () => Promise<void>): Promise<void>
}
