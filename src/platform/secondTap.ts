import type { GestureResponderEvent } from 'react-native'

const DROPPED_FOR = 450
/** How far a second tap may lie from the first. */
const REACH = 30
/** The same once something has come up: on an iPhone a form slides over the screen and counts from its own edge. */
const REACH_IN_FORM = 100

/** What React keeps of a drawn view, as far as it is read here. It swaps two of them at each redrawing. */
type Drawn = {
  return?: Drawn | null
  alternate?: Drawn | null
  memoizedProps?: { onClick?: unknown } | null
}

type Tap = { x: number; y: number; timestamp: number; control: Drawn | undefined }

let lastTap: Tap | undefined
let dropped: { at: Tap; until: number } | undefined

/** What can be pressed there, and not the icon in it, which may change with each tap. */
function controlOf(event: GestureResponderEvent): Drawn | undefined {
  let drawn = (event as { _targetInst?: Drawn | null })._targetInst
  while (drawn && !drawn.memoizedProps?.onClick) drawn = drawn.return
  return drawn ?? undefined
}

const isNear = (one: Tap, other: Tap, reach: number) => Math.hypot(one.x - other.x, one.y - other.y) < reach

/** Whether a hurried finger meets something else than it did before. */
const meetsOther = (tap: Tap, last: Tap) =>
  last.control !== undefined &&
  last.control !== tap.control &&
  last.control !== tap.control?.alternate &&
  tap.timestamp - last.timestamp < DROPPED_FOR &&
  isNear(tap, last, REACH)

/**
 * The next tap on the spot of the last one does nothing for a moment. Quick taps on what has just come under the finger
 * are dropped without it; call it where something comes up late, as after a reply, and where a button stays and then
 * does something else.
 */
export function dropSecondTap(time = DROPPED_FOR) {
  if (lastTap) dropped = { at: lastTap, until: Math.max(dropped?.until ?? 0, Date.now() + time) }
}

/** For a tap that is repeated on purpose, although each one brings something else under the finger. */
export const allowSecondTap = () => void (lastTap = undefined)

/** For the `onStartShouldSetResponderCapture` of the root view, which also hears taps on forms and dialogs. */
export function takesTap(event: GestureResponderEvent): boolean {
  const { pageX: x, pageY: y, timestamp } = event.nativeEvent
  const tap = { x, y, timestamp, control: controlOf(event) }
  const isDropped =
    (dropped !== undefined && Date.now() < dropped.until && isNear(tap, dropped.at, REACH_IN_FORM)) ||
    (lastTap !== undefined && meetsOther(tap, lastTap))
  if (isDropped) dropSecondTap()
  else lastTap = tap
  return isDropped
}
