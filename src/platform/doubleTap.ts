/** The time in which a second tap or click belongs to the first, in milliseconds. */
export const DOUBLE_TAP = 500
/**
 * The time to read a change before a press counts as an answer to it, in milliseconds. Longer than the pause between
 * slow taps.
 */
export const READING_TIME = 1500
/** How far apart the two taps of a double tap may be. */
const REACH = 30

let lateness = 0

/** For phones, which have no `globalThis.event`: how late the last touch arrived. */
export const noteLateness = (time: number) => void (lateness = time)

/** When the press that is being handled was made. A busy phone or browser hands it on late. */
export const pressedAt = () => globalThis.event?.timeStamp ?? performance.now() - lateness

/** `label` is that of the control under the tap, and tells whether a second tap hits the same one. */
export type Tap = { x: number; y: number; time: number; label: string | undefined }

let last: Tap | undefined

export const noteTap = (tap: Tap) => void (last = tap)

/** Whether this is the second tap of a double tap, but on another control, which has appeared there since. */
export function isStray(tap: Tap): boolean {
  if (last?.label === undefined || last.label === tap.label) return false
  if (tap.time - last.time >= DOUBLE_TAP || Math.hypot(tap.x - last.x, tap.y - last.y) >= REACH) return false
  last.time = tap.time
  return true
}

/**
 * To be called when a screen or sheet has appeared, perhaps late: a second tap at that moment was meant for what was
 * there before.
 */
export function noteArrival() {
  if (last) last.time = performance.now()
}
