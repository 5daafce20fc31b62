import { storedIdentity } from '@/core/storedIdentity'
import { getUserIdentity } from '@/state/actions/account'
import type { AppDispatch } from '@/state/store'

let loading: Promise<boolean> | null = null

/** Asks the service who is signed in; tells whether it said so. Callers at the same time share one request. */
export function loadIdentity(dispatch: AppDispatch): Promise<boolean> {
  loading ??= dispatch(getUserIdentity())
    .then(() => storedIdentity() !== null)
    .finally(() => {
      loading = null
    })
  return loading
}
