/** The time in which a second tap or click belongs to the first, in milliseconds. */
export const DOUBLE_TAP = 500
/** How long a change that the user is told of is only looked at, also by a hand that taps once a second. */
export const READING_TIME = 1500
/** How far it may lie from the first. */
const REACH = 30

let lateness = 0

/** Where no event tells when it was made: how late the last touch was heard. */
export const noteLateness = (time: number) => void (lateness = time)

/** When the press that is being handled was made. A busy phone or browser hands it on late. */
export const pressedAt = () => globalThis.event?.timeStamp ?? performance.now() - lateness

/** `label` is that of the control beneath, and tells whether a second tap meets the same one. */
export type Tap = { x: number; y: number; time: number; label: string | undefined }

let last: Tap | undefined

export const noteTap = (tap: Tap) => void (last = tap)

/** Whether the second tap of a double tap meets another control, which has come to lie there since. */
export function isStray(tap: Tap): boolean {
  if (last?.label === undefined || last.label === tap.label) return false
  if (tap.time - last.time >= DOUBLE_TAP || Math.hypot(tap.x - last.x, tap.y - last.y) >= REACH) return false
  last.time = tap.time
  return true
}

/** For a screen or sheet that has come up, perhaps late: who taps again at that moment means what was there before. */
export function noteArrival() {
  if (last) last.time = performance.now()
}
