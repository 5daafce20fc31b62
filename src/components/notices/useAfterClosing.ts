import { useEffect, useState } from 'react'

/**
 * Puts off opening a screen until the dialog that is closed in the same step is gone. A screen that is left is
 * frozen, and would keep its dialog in front.
 */
export function useAfterClosing() {
  const [next, setNext] = useState<{ open: () => void }>()
  useEffect(() => {
    next?.open()
  }, [next])
  return (open: () => void) => setNext({ open })
}
