import type { GestureResponderEvent } from 'react-native'

const DROPPED_FOR = 450
/** How far apart the taps may lie. Forms that slide over the screen of an iPhone count from their own upper edge. */
const REACH = 100

type Point = { x: number; y: number }

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)

let lastTap: Point | undefined
let dropped: { at: Point; until: number } | undefined

/**
 * Call it when something else comes to lie under the finger, as when a sheet opens or a row goes. The second tap of a
 * double tap then does nothing; the rest of the screen can be used at once.
 */
export function dropSecondTap() {
  if (lastTap) dropped = { at: lastTap, until: Date.now() + DROPPED_FOR }
}

/** Call it before `dropSecondTap` would be called for a tap that is repeated on purpose. */
export const allowSecondTap = () => void (lastTap = undefined)

/** For the `onStartShouldSetResponderCapture` of the root view, which also hears taps on forms and dialogs. */
export function takesTap({ nativeEvent }: GestureResponderEvent): boolean {
  lastTap = { x: nativeEvent.pageX, y: nativeEvent.pageY }
  return dropped !== undefined && Date.now() < dropped.until && distance(lastTap, dropped.at) < REACH
}
