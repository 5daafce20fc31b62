/** Keeps texts by key on the device; the local database is saved through it. */
export interface BlockStore {
  keys(): Promise<string[]>
  read(key: string): Promise<string | undefined>
  /** Writes all of them or none. Null removes a key. */
  write(texts: ReadonlyMap<string, string | null>): Promise<void>
  /** Keeps other windows of the app from interfering with the work. */
  withLock(work: () => Promise<void>): Promise<void>
}
