import type { BottomSheetModal } from '@gorhom/bottom-sheet'
import { subscribeTo } from '@/platform/subscribeTo'

type LibrarySheet = Pick<BottomSheetModal, 'present' | 'dismiss'>

/** Longer than a sheet takes to slide away. */
const REPEAT_MS = 400

export type SheetControl = ReturnType<typeof createSheetControl>

/**
 * Opens and closes the library's sheet, which loses calls that come at the wrong moment. The state is kept outside
 * React, since the screen that owns a sheet may be frozen while the sheet slides away.
 */
export function createSheetControl() {
  let sheet: LibrarySheet | null = null
  let phase: 'closed' | 'open' | 'closing' = 'closed'
  let opensAgain = false
  const listeners = new Set<() => void>()

  function enter(next: typeof phase) {
    phase = next
    listeners.forEach((listener) => listener())
  }

  /** The library loses a call that comes before its sheet moves; the second one then takes the sheet away at once. */
  function slideAway() {
    if (phase !== 'closing' || !sheet) return
    sheet.dismiss()
    setTimeout(slideAway, REPEAT_MS)
  }

  return {
    attach: (attached: LibrarySheet | null) => void (sheet = attached),
    isOpen: () => phase === 'open',
    subscribe: subscribeTo(listeners),

    open: () => {
      opensAgain = phase === 'closing'
      if (opensAgain) return
      enter('open')
      sheet?.present()
    },

    /** Returns true if the sheet closed at once, because the library had not been asked to show it yet. */
    close: () => {
      opensAgain = false
      if (phase !== 'open') return false
      enter(sheet ? 'closing' : 'closed')
      slideAway()
      return !sheet
    },

    /** The sheet has slid away. Returns false if it was opened again meanwhile, and so comes back. */
    gone: () => {
      const comesBack = opensAgain
      opensAgain = false
      enter(comesBack ? 'open' : 'closed')
      if (comesBack) requestAnimationFrame(() => sheet?.present())
      return !comesBack
    },
  }
}
