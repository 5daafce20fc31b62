import { storage, useStoredText } from './storage'

const KEY = 'UserIdentity'

export type StoredIdentity = { id: number; username: string; [field: string]: unknown }

// Checked without zod, which takes long to load, since the first screen already needs it.
export const isIdentity = (value: unknown): value is StoredIdentity =>
  typeof value === 'object' &&
  value !== null &&
  'id' in value &&
  typeof value.id === 'number' &&
  'username' in value &&
  typeof value.username === 'string'

let last: { text: string | undefined; identity: StoredIdentity | null } = { text: undefined, identity: null }

/** Screens call this on every render, so the text is decoded only when it has changed. */
function parse(text: string | undefined) {
  if (text !== last.text) last = { text, identity: decode(text) }
  return last.identity
}

function decode(text: string | undefined) {
  if (!text) return null
  try {
    // The record is stored as the JSON text of its JSON text.
    const value: unknown = JSON.parse(text)
    const record: unknown = typeof value === 'string' ? JSON.parse(value) : value
    return isIdentity(record) ? record : null
  } catch {
    return null
  }
}

/** Who is signed in, as the service told it last; null when nobody is, or when the value can't be read. */
export const storedIdentity = (): StoredIdentity | null => parse(storage.getString(KEY))

/** As `storedIdentity`, and re-renders the component when it changes. */
export function useStoredIdentity(): StoredIdentity | null {
  const [text] = useStoredText(KEY)
  return parse(text)
}

export const removeStoredIdentity = () => storage.remove(KEY)

export const onStoredIdentityChange = (listener: () => void) =>
  storage.onChange((key) => {
    if (key === KEY) listener()
  })
