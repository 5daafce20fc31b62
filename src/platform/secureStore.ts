import * as SecureStore from 'expo-secure-store'

// Reading the phone's store takes milliseconds, and each request to the service reads its token.
const held = new Map<string, string | null>()

/** One secret for each service name, in the phone's credential store. Failures reach the caller. */
export const secureStore = {
  async read(service: string): Promise<string | null> {
    const known = held.get(service)
    if (known !== undefined) return known
    const secret = await SecureStore.getItemAsync(service)
    held.set(service, secret)
    return secret
  },

  async write(service: string, secret: string): Promise<void> {
    held.delete(service)
    await SecureStore.setItemAsync(service, secret, {
      // No backup carries it to another phone.
      keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
    })
    held.set(service, secret)
  },

  async remove(service: string): Promise<void> {
    held.delete(service)
    await SecureStore.deleteItemAsync(service)
    held.set(service, null)
  },
}
