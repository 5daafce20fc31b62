import { secureStore } from '@/platform/secureStore'

/** The secret kept for that service name, or null. A failure of the phone's store reaches the caller. */
export const getSecureItem = (service: string): Promise<string | null> => secureStore.read(service)

export const setSecureItem = (service: string, value: string): Promise<void> =>
  secureStore.write(service, value)

/** Never fails. */
export const clearSecureItem = (service: string): Promise<void> => secureStore.remove(service).catch(() => {})
