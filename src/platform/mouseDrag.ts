/** A press that moves less than this is a click. */
const SLOP = 6

export type DragListener = { move: (distance: number) => void; end: (distance: number) => void }

/**
 * Browser only. Follows a mouse press if it turns into a drag along the axis. Such a drag selects no text and does
 * not end in a click.
 */
export function followMouseDrag(press: MouseEvent, axis: 'x' | 'y', { move, end }: DragListener) {
  const isInField = press.target instanceof Element && press.target.closest('input, textarea')
  if (press.button !== 0 || isInField) return

  const following = new AbortController()
  const options = { capture: true, signal: following.signal }
  let distance: number | undefined

  const onMove = ({ clientX, clientY }: MouseEvent) => {
    const [x, y] = [clientX - press.clientX, clientY - press.clientY]
    const [along, across] = axis === 'x' ? [x, y] : [y, x]
    if (distance === undefined) {
      if (Math.hypot(x, y) < SLOP) return
      if (Math.abs(across) > Math.abs(along)) return following.abort()
    }
    distance = along
    getSelection()?.removeAllRanges()
    move(distance)
  }

  const onRelease = () => {
    if (distance === undefined) return following.abort()
    end(distance)
    window.removeEventListener('mousemove', onMove, true)
    // The click follows the release at once, if there is one.
    window.addEventListener('click', (click) => click.stopPropagation(), options)
    setTimeout(() => following.abort())
  }

  window.addEventListener('mousemove', onMove, options)
  window.addEventListener('mouseup', onRelease, { ...options, once: true })
  window.addEventListener('dragstart', (drag) => drag.preventDefault(), options)
}
