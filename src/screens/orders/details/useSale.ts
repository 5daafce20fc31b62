import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier } from '@/state/records'
import type { Dispatch } from '@/state/request'
import { useLast } from '../useLast'

/**
 * Loads a purchase or an order whenever its page comes to the front. All such pages share the same slices, which are
 * emptied before each load, so the page holds on to the last record of its own id.
 *
 * @param load starts all requests of the page; it must keep its identity
 */
export function useSale<Sale extends { id: Identifier }>(
  id: Identifier,
  slice: { record: Sale | null; error: unknown },
  load: (dispatch: Dispatch, id: Identifier) => Promise<unknown>,
) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isInFront, setInFront] = useState(false)
  const [{ isLoading, hasEnded }, setProgress] = useState({ isLoading: true, hasEnded: false })
  const loads = useRef(0)

  const reload = useCallback(async () => {
    const number = (loads.current += 1)
    setProgress((now) => ({ ...now, isLoading: true }))
    // Without an id the address would be that of the list.
    if (id !== '') await load(dispatch, id)
    if (number === loads.current) setProgress({ isLoading: false, hasEnded: true })
  }, [dispatch, id, load])

  useFocusEffect(
    useCallback(() => {
      void reload()
      setInFront(true)

      // Payments and refunds are made in the browser.
      let wasAway = false
      const stopListening = appState.onChange((state) => {
        if (state === 'active' && wasAway) void reload()
        if (state !== 'inactive') wasAway = state === 'background'
      })
      return () => {
        stopListening()
        setInFront(false)
      }
    }, [reload]),
  )

  const heldId = String(slice.record?.id ?? id)
  const isOwn = isInFront && heldId === String(id)
  const record = useLast(isOwn && slice.record)

  // A slow write on the page before this one ends by loading its own sale into the slices.
  const intruder = useLast(isInFront && !isOwn && heldId)
  useEffect(() => {
    if (intruder) void load(dispatch, id)
  }, [dispatch, id, intruder, load])

  return {
    data: hasEnded ? record : undefined,
    isLoading,
    hasFailed: isOwn && Boolean(slice.error),
    retry: reload,
    /** Whether the other slices hold this sale's replies too. */
    isOwn,
    /** Whether the page may still load into the slices, as when a write has ended. */
    isShown: () => navigation.isFocused(),
  }
}
