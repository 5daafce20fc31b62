import { use, useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { useBackButton } from '@/components/hooks/useBackButton'
import { SheetClosingContext } from './SheetClosingContext'

const FOCUSABLE = 'a[href], button:not([disabled]), input, textarea, select, [tabindex]:not([tabindex="-1"])'

/** The open sheets, the one in front last; it alone hears the keys. */
const openSheets: RefObject<HTMLElement | null>[] = []

/**
 * While a sheet is open, Escape and Back close it and the Tab key stays inside; afterwards the focus is back where it was.
 * Give the returned reference to the sheet's frame.
 */
export function useSheetKeys(close: () => void) {
  const frame = useRef<HTMLElement>(null)
  const isOpen = !use(SheetClosingContext)
  useBackButton(isOpen, close)

  const pressed = useEffectEvent((event: KeyboardEvent) => {
    if (openSheets.at(-1) !== frame) return
    if (event.key === 'Escape') return close()
    if (event.key !== 'Tab') return
    const stops = [...(frame.current?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? [])]
    const [first, last] = [stops.at(0), stops.at(-1)]
    const isInside = frame.current?.contains(document.activeElement)
    if (isInside && document.activeElement !== (event.shiftKey ? first : last)) return
    event.preventDefault()
    ;(event.shiftKey ? last : first)?.focus()
  })

  useEffect(() => {
    if (!isOpen) return
    const before = document.activeElement
    openSheets.push(frame)
    const listener = (event: KeyboardEvent) => pressed(event)
    // Text fields do not let their key events bubble, so they are captured on the way down.
    document.addEventListener('keydown', listener, { capture: true })
    frame.current?.querySelector<HTMLElement>(FOCUSABLE)?.focus({ preventScroll: true })
    return () => {
      openSheets.splice(openSheets.indexOf(frame), 1)
      document.removeEventListener('keydown', listener, { capture: true })
      // The user may have begun to type elsewhere while the sheet slid away.
      const isTyping = document.activeElement?.matches(':is(input, textarea):not([inert] *)')
      if (before instanceof HTMLElement && !isTyping) before.focus({ preventScroll: true })
    }
  }, [isOpen])

  return frame
}
