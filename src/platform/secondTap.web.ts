const DROPPED_FOR = 450
/** Wide enough for a finger that comes down beside its first tap. */
const SIZE = 80

const cover = document.createElement('div')
cover.style.cssText = `position: fixed; width: ${SIZE}px; height: ${SIZE}px; z-index: 2147483647`
// A press on it must not take the focus from a text field.
cover.onmousedown = (event) => event.preventDefault()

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
  Object.assign(cover.style, lastPress)
  document.body.append(cover)
  clearTimeout(removal)
  removal = setTimeout(() => cover.remove(), DROPPED_FOR)
}

/** The cover takes the taps. */
export const takesTap = undefined
