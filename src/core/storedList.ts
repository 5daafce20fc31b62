import { setItem, storage, useStoredText } from './storage'

/** A list under one key of the store, kept as JSON text inside JSON text. An unreadable one counts as empty. */
export function storedList<Entry>(key: string) {
  const read = () => parseList<Entry>(storage.getString(key))
  const write = (entries: readonly Entry[]) => void setItem(key, JSON.stringify(entries))
  return {
    key,
    read,
    write,
    prepend: (entry: Entry) => write([entry, ...read()]),
    clear: () => void storage.remove(key),
  }
}

/** The entries of a stored list; re-renders the component when they change. */
export function useStoredList<Entry>({ key }: ReturnType<typeof storedList<Entry>>): Entry[] {
  const [text] = useStoredText(key)
  return parseList(text)
}

function parseList<Entry>(text = ''): Entry[] {
  try {
    const entries: unknown = JSON.parse(JSON.parse(text))
    return Array.isArray(entries) ? entries : []
  } catch {
    return []
  }
}
