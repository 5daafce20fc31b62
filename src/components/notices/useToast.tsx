import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { showBanner } from '@/utils/banners'
import { BottomToast } from './BottomToast'

/** `reason`: the service's own words for a failure. */
export type ShowToast = (message: string, variant?: 'success' | 'error', reason?: string) => void

/**
 * One toast of a screen: draw `toast` as the last child, call `showToast` to show a message in it. A new message
 * replaces the one that is shown. If a failure arrives after the screen was left, the banner shows it, with its reason.
 */
export function useToast(removeAfter?: number) {
  const navigation = useNavigation()
  const [shown, setShown] = useState<{
    message: string
    variant?: 'success' | 'error'
    reason?: string
    count: number
  }>()

  const showToast: ShowToast = (message, variant, reason) => {
    if (variant === 'error' && !navigation.isFocused())
      return showBanner({ type: 'danger', message, description: reason })
    setShown((last) => ({ message, variant, reason, count: (last?.count ?? 0) + 1 }))
  }

  const toast = shown && (
    <BottomToast
      key={shown.count}
      message={shown.message}
      variant={shown.variant}
      reason={shown.reason}
      removeAfter={removeAfter}
      onPress={() => setShown(undefined)}
    />
  )
  return { toast, showToast, hideToast: () => setShown(undefined) }
}
