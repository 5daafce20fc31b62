import { useStoredIdentity } from '@/core/storedIdentity'

/** The name of the signed-in user; undefined while nobody is signed in. */
export const useSignedInName = (): string | undefined => useStoredIdentity()?.username || undefined
