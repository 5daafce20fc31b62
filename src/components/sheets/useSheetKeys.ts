import { use, useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { accessibility } from '@/platform/accessibility'
import { SheetClosingContext } from './SheetClosingContext'

/** Enough time for a sheet to slide in: a screen reader can't be moved to something that is still outside the screen. */
const SLIDE_MS = 500

/**
 * While a sheet is open, the phone's back button closes it, and a screen reader begins in it. Give the returned reference
 * to the sheet's frame.
 */
export function useSheetKeys(close: () => void) {
  const isOpen = !use(SheetClosingContext)
  const frame = useRef<View>(null)
  useBackButton(isOpen, close)
  useEffect(() => {
    if (!isOpen) return
    const timer = setTimeout(() => frame.current && accessibility.focus(frame.current), SLIDE_MS)
    return () => clearTimeout(timer)
  }, [isOpen])
  return frame
}
