import { useEffect, useEffectEvent } from 'react'
import { backButton } from '@/platform/backButton'

/** While active, the back button of the phone or the browser calls `onBack` and does not leave the screen. */
export function useBackButton(isActive: boolean, onBack: () => void) {
  const back = useEffectEvent(onBack)
  useEffect(() => (isActive ? backButton.take(() => back()) : undefined), [isActive])
}
