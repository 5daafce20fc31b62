import { useEffect, useEffectEvent } from 'react'
import { noteLayer } from '@/components/routing/openLayers'
import { backButton } from '@/platform/backButton'
import { dropSecondTap } from '@/platform/secondTap'

/**
 * For a layer above the screen, such as a sheet. While it is active, the back button of the phone or the browser calls
 * `onBack` and does not leave the screen. The double tap that opens or closes it counts as one.
 */
export function useBackButton(isActive: boolean, onBack: () => void) {
  const back = useEffectEvent(onBack)
  useEffect(() => {
    if (!isActive) return
    dropSecondTap()
    const release = backButton.take(() => back())
    const close = noteLayer()
    return () => {
      dropSecondTap()
      release()
      close()
    }
  }, [isActive])
}
