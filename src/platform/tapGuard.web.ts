import { isStray, noteTap } from './doubleTap'

// On the document, which the click at the end of a drag never reaches.
document.addEventListener(
  'click',
  (event) => {
    // A click by a key or a screen reader has no position.
    if (event.detail === 0) return
    const control = event.target instanceof Element && event.target.closest('[tabindex], a, input, textarea')
    const tap = {
      x: event.clientX,
      y: event.clientY,
      // A busy page hears of a tap late.
      time: event.timeStamp,
      label: control ? (control.getAttribute('aria-label') ?? control.textContent) : undefined,
    }
    if (!isStray(tap)) return noteTap(tap)
    event.stopPropagation()
    event.preventDefault()
  },
  { capture: true },
)

/** In a browser the listener above does it. */
export const tapGuard = {}
