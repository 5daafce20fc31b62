import { isStray, noteTap } from './doubleTap'

// On the document, where the click that ends a drag does not arrive.
document.addEventListener(
  'click',
  (event) => {
    // Keys and screen readers have no place.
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

/** The document hears the clicks. */
export const tapGuard = {}
