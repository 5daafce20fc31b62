/**
 * A synchronous store. Each key is read as the type it was written with (the boolean true is not the text
 * "true"); an absent one gives undefined.
 */
export interface KeyValueStore {
  getString(key: string): string | undefined
  getBoolean(key: string): boolean | undefined
  getNumber(key: string): number | undefined
  set(key: string, value: string | boolean | number): void
  remove(key: string): void
  getAllKeys(): string[]
  contains(key: string): boolean
  /** Calls the listener with the key of every write and removal. */
  onChange(listener: (key: string) => void): () => void
}
