import * as SecureStore from 'expo-secure-store'
import { openKeyValueStore } from './keyValueStore'

const installStore = openKeyValueStore('install')
const newId = () => Math.random().toString(36).slice(2)

/**
 * An iPhone's credential store outlives the app, and whoever installs it again must not be signed in as the former user.
 * So each secret lies under an id that is deleted with the app.
 */
function idOf(service: string) {
  const known = installStore.getString(service)
  if (known) return known
  const id = newId()
  installStore.set(service, id)
  return id
}

// Reading the phone's store takes milliseconds, and each request to the service reads its token.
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
        // Previews play on, and notifications come, while the phone is locked. No backup carries it to another phone.
        keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
      })
    await writeUnder(idOf(service)).catch(async () => {
      // Android has a key of its own for each id. Some phones damage it, and then take nothing under that id any more.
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
