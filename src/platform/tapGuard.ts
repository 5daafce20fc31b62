import type { GestureResponderEvent, ViewProps } from 'react-native'
import { isStray, noteLateness, noteTap, pressedAt, type Tap } from './doubleTap'

/** A touch that ends further from where it began is a swipe. */
const STILL = 10

type Props = { onClick?: unknown; accessibilityLabel?: string }

/** A React fiber, as far as it is read here. React keeps two for each view or text, and swaps them at each render. */
type Drawn = {
  return: Drawn | null
  child: Drawn | null
  sibling: Drawn | null
  alternate: Drawn | null
  memoizedProps: Props | string | null
  stateNode: { canonical?: { currentProps: Props } } | null
}

const propsOf = ({ stateNode }: Drawn) => stateNode?.canonical?.currentProps

const textFrom = (drawn: Drawn | null | undefined): string =>
  drawn
    ? (typeof drawn.memoizedProps === 'string' ? drawn.memoizedProps : textFrom(drawn.child)) +
      textFrom(drawn.sibling)
    : ''

function labelUnder(event: GestureResponderEvent) {
  let drawn = (event as { _targetInst?: Drawn | null })._targetInst
  while (drawn && !propsOf(drawn)?.onClick) drawn = drawn.return
  if (!drawn) return undefined
  const props = propsOf(drawn)
  return (
    props?.accessibilityLabel ?? textFrom((drawn.memoizedProps === props ? drawn : drawn.alternate)?.child)
  )
}

/**
 * The greatest delay that counts. Without a limit, a phone that times touches by another clock would ignore every press
 * of a button that uses `useDeliberatePress`.
 */
const LONGEST_LATENESS = 5000

let begun: Tap | undefined

/** For the root view, which also hears touches on forms and dialogs. */
export const tapGuard = {
  onStartShouldSetResponderCapture(event) {
    const { pageX: x, pageY: y } = event.nativeEvent
    // Android and iOS time a touch by the clock of `performance.now`.
    noteLateness(Math.min(performance.now() - event.nativeEvent.timestamp, LONGEST_LATENESS))
    begun = { x, y, time: pressedAt(), label: labelUnder(event) }
    // Then no view gets the touch. If this one became its responder, the list below could not be scrolled.
    if (isStray(begun)) {
      begun = undefined
      event.stopPropagation()
    }
    return false
  },
  onTouchEnd({ nativeEvent: { pageX, pageY } }) {
    if (begun && Math.hypot(pageX - begun.x, pageY - begun.y) < STILL) noteTap(begun)
  },
} satisfies ViewProps
