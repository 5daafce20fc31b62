import { useEffect, useEffectEvent } from 'react'
import { noteLayer } from '@/components/routing/layers'
import { backButton } from '@/platform/backButton'
import { noteArrival } from '@/platform/doubleTap'

/**
 * For a layer above the screen, such as a sheet. While it is active, the back button of the phone or the browser calls
 * `onBack` and does not leave the screen.
 */
export function useBackButton(isActive: boolean, onBack: () => void) {
  const back = useEffectEvent(onBack)
  useEffect(() => {
    if (!isActive) return
    noteArrival()
    const release = backButton.take(() => back())
    const close = noteLayer()
    return () => {
      release()
      close()
    }
  }, [isActive])
}
