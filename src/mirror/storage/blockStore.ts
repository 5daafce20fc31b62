/** Keeps texts by key on the device; the local database is saved through it. */
export interface BlockStore {
  keys(): Promise<string[]>
  read(key: string): Promise<string | undefined>
  /** Writes all of them or none. Null removes a key. */
  write(texts: ReadonlyMap<string, string | null>): Promise<void>
  /** Does work in which no other window of the app may interfere. */
  alone(work: () => Promise<void>): Promise<void>
}
