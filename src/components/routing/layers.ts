import { onSessionEnd } from '@/core/sessionEnd'

const layers = new Set<symbol>()
const waiting = new Set<() => void>()
onSessionEnd(() => waiting.clear())
let changedAt = -Infinity

/** Notes a sheet or dialog above the screen. Call the result when it closes. */
export function noteLayer(): () => void {
  const layer = Symbol()
  layers.add(layer)
  changedAt = performance.now()
  return () => {
    layers.delete(layer)
    changedAt = performance.now()
    // A menu may open a dialog in the same step.
    setTimeout(openWaiting)
  }
}

/** When a sheet or dialog last came up or went away. */
export const lastLayerChange = () => changedAt

/** No sheet or dialog lies above the screen in front. */
export const isUncovered = () => layers.size === 0

/**
 * For a page that opens because of a late reply, wherever the user is by then. It would close an open sheet, and with it
 * what is being typed there, so it waits until the sheet is closed.
 */
export function onceUncovered(open: () => void) {
  waiting.add(open)
  openWaiting()
}

function openWaiting() {
  if (!isUncovered()) return
  const next = [...waiting]
  waiting.clear()
  for (const open of next) open()
}
