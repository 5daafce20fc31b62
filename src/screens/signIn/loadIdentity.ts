import { onSessionEnd } from '@/core/sessionEnd'
import { storedIdentity } from '@/core/storedIdentity'
import { getUserIdentity } from '@/state/actions/account'
import type { AppDispatch } from '@/state/store'

let loading: Promise<boolean> | null = null

onSessionEnd(() => {
  loading = null
})

/** Asks the service who is signed in, and returns whether that is known now. Concurrent calls share one request. */
export function loadIdentity(dispatch: AppDispatch): Promise<boolean> {
  if (loading) return loading
  const ownLoading = dispatch(getUserIdentity())
    .then(() => storedIdentity() !== null)
    .finally(() => {
      if (loading === ownLoading) loading = null
    })
  loading = ownLoading
  return ownLoading
}
