import * as SecureStore from 'expo-secure-store'
import { openKeyValueStore } from './keyValueStore'

const installStore = openKeyValueStore('install')
const newId = () => Math.random().toString(36).slice(2)

/**
 * An iPhone's keychain survives when the app is deleted, and whoever installs it again must not be signed in as the
 * former user. So each secret is stored under an id that is deleted with the app.
 */
function idOf(service: string) {
  const known = installStore.getString(service)
  if (known) return known
  const id = newId()
  installStore.set(service, id)
  return id
}

// A cache, since reading the phone's store takes milliseconds, and every request reads its token.
const held = new Map<string, string | null>()

/** One secret for each service name, in the phone's credential store. Failures reach the caller. */
export const secureStore = {
  async read(service: string): Promise<string | null> {
    const known = held.get(service)
    if (known !== undefined) return known
    const secret = await SecureStore.getItemAsync(service, { keychainService: idOf(service) })
    held.set(service, secret)
    return secret
  },

  async write(service: string, secret: string): Promise<void> {
    held.delete(service)
    const writeUnder = (id: string) =>
      SecureStore.setItemAsync(service, secret, {
        keychainService: id,
        // Readable while the phone is locked, for previews and notifications, and never moved to another phone by a backup.
        keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
      })
    await writeUnder(idOf(service)).catch(async () => {
      // Android has an encryption key for each id. Some phones damage it, and then nothing can be written under that id
      // any more.
      const id = newId()
      await writeUnder(id)
      installStore.set(service, id)
    })
    held.set(service, secret)
  },

  async remove(service: string): Promise<void> {
    held.delete(service)
    await SecureStore.deleteItemAsync(service, { keychainService: idOf(service) })
    held.set(service, null)
  },
}
