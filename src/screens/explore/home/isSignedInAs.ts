import { storedIdentity } from '@/core/storedIdentity'

/** The home is still mounted for a moment after its user has signed out, and must do nothing on their behalf then. */
export const isSignedInAs = (userName: string) => storedIdentity()?.username === userName
