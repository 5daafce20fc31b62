import { useEffect } from 'react'
import { useGlobalAuth } from '@/core/session'
import { useStoredIdentity } from '@/core/storedIdentity'
import { appState } from '@/platform/appState'
import { useAppDispatch } from '@/state/hooks'
import { loadIdentity } from './loadIdentity'

/**
 * Screens go by the stored identity to know whether somebody is signed in. If it could not be loaded at the sign-in, it
 * is requested again at the next start and at each return to the app.
 */
export function useMissingIdentity() {
  const { isAuthenticated } = useGlobalAuth()
  const isMissing = useStoredIdentity() === null && isAuthenticated
  const dispatch = useAppDispatch()

  useEffect(() => {
    if (!isMissing) return
    void loadIdentity(dispatch)
    return appState.onChange((state) => {
      if (state === 'active') void loadIdentity(dispatch)
    })
  }, [isMissing, dispatch])
}
