import { use, useRef } from 'react'
import type { View } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { SheetClosingContext } from './SheetClosingContext'

/** While a sheet is open, the phone's back button closes it. Give the returned reference to the sheet's frame. */
export function useSheetKeys(close: () => void) {
  useBackButton(!use(SheetClosingContext), close)
  return useRef<View>(null)
}
