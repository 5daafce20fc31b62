const DROPPED_FOR = 450
/** Wide enough for a finger that comes down beside its first tap. */
const SIZE = 80

const cover = document.createElement('div')
cover.style.cssText = `position: fixed; width: ${SIZE}px; height: ${SIZE}px; z-index: 2147483647`
// A press on it must not take the focus from a text field.
cover.onmousedown = (event) => event.preventDefault()

// Nobody who scrolls at once is held up: a finger on the cover moves what lies beneath, and only its tap is dropped.
cover.ontouchstart = () => (cover.style.pointerEvents = 'none')
cover.ontouchend = (event) => {
  if (event.cancelable) event.preventDefault()
  cover.style.pointerEvents = 'auto'
}
cover.onwheel = () => cover.remove()

let lastPress: Pick<CSSStyleDeclaration, 'left' | 'top'> | undefined
let removal: ReturnType<typeof setTimeout> | undefined

addEventListener(
  'pointerdown',
  ({ clientX, clientY }) => {
    lastPress = { left: `${clientX - SIZE / 2}px`, top: `${clientY - SIZE / 2}px` }
  },
  { capture: true },
)

/** Lays a clear cover where the last press was. */
export function dropSecondTap() {
  if (!lastPress) return
  Object.assign(cover.style, lastPress, { pointerEvents: 'auto' })
  document.body.append(cover)
  clearTimeout(removal)
  removal = setTimeout(() => cover.remove(), DROPPED_FOR)
}

/** Call it before `dropSecondTap` would be called for a tap that is repeated on purpose. */
export const allowSecondTap = () => void (lastPress = undefined)

/** The cover takes the taps. */
export const takesTap = undefined
