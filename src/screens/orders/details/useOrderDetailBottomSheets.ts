import { useRef } from 'react'
import type { SheetHandle } from '@/components/sheets/Sheet'

/** The handles of an order's three sheets. Each sheet is built when it first opens, and closes when the page is left. */
export function useOrderDetailBottomSheets() {
  const feedbackRef = useRef<SheetHandle>(null)
  const shippingRef = useRef<SheetHandle>(null)
  const statusRef = useRef<SheetHandle>(null)
  return {
    feedbackRef,
    shippingRef,
    statusRef,
    openFeedbackSheet: () => feedbackRef.current?.open(),
    openShippingSheet: () => shippingRef.current?.open(),
    openStatusSheet: () => statusRef.current?.open(),
    closeBottomSheet: () => [feedbackRef, shippingRef, statusRef].forEach((sheet) => sheet.current?.close()),
  }
}
