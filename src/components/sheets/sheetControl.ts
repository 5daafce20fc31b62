import type { BottomSheetModal } from '@gorhom/bottom-sheet'

type LibrarySheet = Pick<BottomSheetModal, 'present' | 'dismiss'>

export type SheetControl = ReturnType<typeof createSheetControl>

/**
 * Opens and closes the library's sheet, which loses calls that come at the wrong moment. The state is kept outside
 * React, since the screen that owns a sheet may be frozen while the sheet slides away.
 */
export function createSheetControl() {
  let sheet: LibrarySheet | null = null
  let phase: 'closed' | 'open' | 'closing' = 'closed'
  let isDrawn = false
  let opensAgain = false
  const listeners = new Set<() => void>()

  function enter(next: typeof phase) {
    phase = next
    listeners.forEach((listener) => listener())
  }

  return {
    attach: (attached: LibrarySheet | null) => void (sheet = attached),
    setDrawn: (drawn: boolean) => void (isDrawn = drawn),
    isOpen: () => phase === 'open',
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },

    present: () => {
      opensAgain = phase === 'closing'
      if (opensAgain) return
      enter('open')
      sheet?.present()
    },

    /** Returns true if the sheet closed at once, because the library had not been asked to show it yet. */
    dismiss: () => {
      opensAgain = false
      if (phase !== 'open') return false
      enter(sheet ? 'closing' : 'closed')
      // Dismissed before it is drawn, the library's sheet would never open again; `settled` makes up for it.
      if (isDrawn) sheet?.dismiss()
      return !sheet
    },

    /** The sheet has come to rest in view. */
    settled: () => {
      if (phase === 'closing') sheet?.dismiss()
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
