import { storedIdentity } from '@/core/storedIdentity'

/** The home is still mounted for a moment after its user has left, and must then do nothing in their name. */
export const isSignedInAs = (userName: string) => storedIdentity()?.username === userName
