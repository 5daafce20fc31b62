import type { GestureResponderEvent, ViewProps } from 'react-native'
import { isStray, noteLateness, noteTap, pressedAt, type Tap } from './doubleTap'

/** A touch that ends further from where it began is a swipe. */
const STILL = 10

type Props = { onClick?: unknown; accessibilityLabel?: string }

/** A React fiber, as far as it is read here. React keeps two for each view or text, and swaps them at each render. */
type Fiber = {
  return: Fiber | null
  child: Fiber | null
  sibling: Fiber | null
  alternate: Fiber | null
  memoizedProps: Props | string | null
  stateNode: { canonical?: { currentProps: Props } } | null
}

const propsOf = ({ stateNode }: Fiber) => stateNode?.canonical?.currentProps

const textFrom = (fiber: Fiber | null | undefined): string =>
  fiber
    ? (typeof fiber.memoizedProps === 'string' ? fiber.memoizedProps : textFrom(fiber.child)) +
      textFrom(fiber.sibling)
    : ''

function labelUnder(event: GestureResponderEvent) {
  let fiber = (event as { _targetInst?: Fiber | null })._targetInst
  while (fiber && !propsOf(fiber)?.onClick) fiber = fiber.return
  if (!fiber) return undefined
  const props = propsOf(fiber)
  return (
    props?.accessibilityLabel ?? textFrom((fiber.memoizedProps === props ? fiber : fiber.alternate)?.child)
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
