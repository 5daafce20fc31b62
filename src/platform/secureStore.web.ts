import { openDB, type DBSchema } from 'idb'

interface SecureDatabase extends DBSchema {
  keys: { key: string; value: CryptoKey }
  secrets: { key: string; value: { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer } }
}

const open = () =>
  openDB<SecureDatabase>('vellomi-secure', 1, {
    upgrade: (database) => {
      database.createObjectStore('keys')
      database.createObjectStore('secrets')
    },
  })

let database: ReturnType<typeof open> | undefined
const openOnce = () => {
  database ??= open().catch((error: unknown) => {
    database = undefined
    throw error
  })
  return database
}

/** This origin can use the key but never read it, so a copy of the database is of no use elsewhere. */
const encryptionKey = async () => {
  const db = await openOnce()
  const stored = await db.get('keys', 'secrets')
  if (stored) return stored
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  // Another tab may have stored its key in the meantime: the first one counts.
  const transaction = db.transaction('keys', 'readwrite')
  const first = await transaction.store.get('secrets')
  if (!first) await transaction.store.put(fresh, 'secrets')
  await transaction.done
  return first ?? fresh
}

/** One secret for each service name, encrypted in the browser's database. Failures reach the caller. */
export const secureStore = {
  async read(service: string): Promise<string | null> {
    const db = await openOnce()
    const stored = await db.get('secrets', service)
    if (!stored) return null
    const key = await encryptionKey()
    // What this key does not open is lost, as if it had never been stored.
    const clear = await crypto.subtle
      .decrypt({ name: 'AES-GCM', iv: stored.iv }, key, stored.data)
      .catch(() => null)
    return clear && new TextDecoder().decode(clear)
  },

  async write(service: string, secret: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12))
    const key = await encryptionKey()
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(secret))
    await (await openOnce()).put('secrets', { iv, data }, service)
  },

  async remove(service: string): Promise<void> {
    await (await openOnce()).delete('secrets', service)
  },
}
