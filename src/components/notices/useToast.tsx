import { useState } from 'react'
import { BottomToast } from './BottomToast'

/**
 * One toast of a screen: draw `toast` as the last child, call `showToast` to show a message in it. A new message
 * replaces the one that is shown.
 */
export function useToast(removeAfter?: number) {
  const [shown, setShown] = useState<{ message: string; variant?: 'success' | 'error'; count: number }>()

  const showToast = (message: string, variant?: 'success' | 'error') =>
    setShown((last) => ({ message, variant, count: (last?.count ?? 0) + 1 }))

  const toast = shown && (
    <BottomToast
      key={shown.count}
      message={shown.message}
      variant={shown.variant}
      removeAfter={removeAfter}
      onPress={() => setShown(undefined)}
    />
  )
  return { toast, showToast, hideToast: () => setShown(undefined) }
}
