const DROPPED_FOR = 450
/** Wide enough for a finger that comes down beside its first tap. */
const SIZE = 80
/** A press that ends further from where it began has moved something, as a swipe does. */
const STILL = 10

type Press = { x: number; y: number }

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

let lastPress: Press | undefined
/** Whether the last press came down on the cover. */
let isDropped = false
let coveredUntil = 0
let removal: ReturnType<typeof setTimeout> | undefined

/** The whole button, since its icon may change with each tap. */
const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest('[tabindex], a, input, textarea') : null

addEventListener(
  'pointerdown',
  ({ target, clientX: x, clientY: y }) => {
    isDropped = target === cover
    if (isDropped) dropSecondTap()
    else lastPress = { x, y }
  },
  { capture: true },
)

// A busy browser can send the click of a dropped tap while the cover lets the finger scroll. Keys have no `detail`.
addEventListener(
  'click',
  (event) => {
    if (!isDropped || !cover.isConnected || event.detail === 0) return
    event.stopPropagation()
    event.preventDefault()
  },
  { capture: true },
)

addEventListener(
  'pointerup',
  ({ target, clientX, clientY }) => {
    if (target === cover || !lastPress) return
    if (Math.hypot(clientX - lastPress.x, clientY - lastPress.y) < STILL) watch(lastPress, controlOf(target))
    else lastPress = undefined
  },
  { capture: true },
)

/**
 * Drops the next tap as soon as something else has come under the finger. A busy page can handle a tap between two
 * frames, so it looks after each change of the page too, and once more when the time has run out meanwhile.
 */
function watch(press: Press, control: Element | null) {
  const end = Date.now() + DROPPED_FOR
  let frame = 0
  const look = () => {
    cancelAnimationFrame(frame)
    if (press === lastPress) {
      const isSame = controlOf(document.elementFromPoint(press.x, press.y)) === control
      if (isSame && Date.now() < end) return void (frame = requestAnimationFrame(look))
      if (!isSame) dropSecondTap()
    }
    changes.disconnect()
  }
  const changes = new MutationObserver(look)
  changes.observe(document, { subtree: true, childList: true, attributes: true })
  look()
}

/** Lays a clear cover where the last press was. A tap on it begins its time anew. */
export function dropSecondTap(time = DROPPED_FOR) {
  if (!lastPress) return
  const { x, y } = lastPress
  Object.assign(cover.style, { left: `${x - SIZE / 2}px`, top: `${y - SIZE / 2}px`, pointerEvents: 'auto' })
  if (!cover.isConnected) document.body.append(cover)
  coveredUntil = Math.max(coveredUntil, Date.now() + time)
  clearTimeout(removal)
  removal = setTimeout(() => cover.remove(), coveredUntil - Date.now())
}

/** Call it before `dropSecondTap` would be called for a tap that is repeated on purpose. */
export const allowSecondTap = () => void (lastPress = undefined)

/** The cover takes the taps. */
export const takesTap = undefined
