import { z } from 'zod'
import { storage, useStoredText } from './storage'

const KEY = 'UserIdentity'

const identityRecord = z.looseObject({ id: z.number(), username: z.string() })

export type StoredIdentity = z.infer<typeof identityRecord>

let last: { text: string | undefined; identity: StoredIdentity | null } = { text: undefined, identity: null }

/** Screens ask while they draw, so the same stored text gives the same record without another look. */
function parse(text: string | undefined) {
  if (text !== last.text) last = { text, identity: decodeOrNull(text) }
  return last.identity
}

function decodeOrNull(text: string | undefined) {
  try {
    return decode(text)
  } catch {
    return null
  }
}

function decode(text: string | undefined) {
  if (!text) return null
  // The record is stored as the JSON text of its JSON text.
  const value: unknown = JSON.parse(text)
  return identityRecord.safeParse(typeof value === 'string' ? JSON.parse(value) : value).data ?? null
}

/** Who is signed in, as the service told it last; null when nobody is, or when the value can't be read. */
export const storedIdentity = (): StoredIdentity | null => parse(storage.getString(KEY))

/** As `storedIdentity`, and redraws its holder when it changes. */
export function useStoredIdentity(): StoredIdentity | null {
  const [text] = useStoredText(KEY)
  return parse(text)
}

/** As `storedIdentity`, but fails on a value that is no JSON. */
export const readStoredIdentity = (): StoredIdentity | null => decode(storage.getString(KEY))

export const removeStoredIdentity = () => storage.remove(KEY)

export const onStoredIdentityChange = (listener: () => void) =>
  storage.onChange((key) => {
    if (key === KEY) listener()
  })
