import { pressedAt, READING_TIME } from '@/platform/doubleTap'

// The service sells whatever the cart holds when an order reaches it, and sends it to the address of that moment.

const orders = new Set<Promise<unknown>>()
const changes = new Set<Promise<unknown>>()

/**
 * An order is still placed after a failed 'addition', but not after a failed 'correction', nor if one has begun since
 * the press.
 */
export type OrderChange = 'addition' | 'correction'
let correctedAt = -Infinity
let failedAt = -Infinity

function keepWhileRunning(running: Set<Promise<unknown>>, one: Promise<unknown>) {
  running.add(one)
  const end = () => running.delete(one)
  one.then(end, end)
}

/** Resolves when the orders under way have ended; undefined when there are none. */
export const ordersEnded = () => (orders.size > 0 ? Promise.allSettled(orders) : undefined)

/** Resolves when the changes under way have ended. An earlier read may still hold a record that was just removed. */
export const orderChangesEnded = () => Promise.allSettled(changes)

/** Makes the next order wait for this write, which resolves to undefined when it fails. Call it at the press. */
export function holdNextOrder(change: Promise<unknown>, kind: OrderChange) {
  if (kind === 'correction') correctedAt = pressedAt()
  const noted = change.then((result) => {
    if (kind === 'correction' && !result) failedAt = performance.now()
  })
  keepWhileRunning(changes, noted)
}

/**
 * Places an order once the writes that change it have ended; those that begin meanwhile wait for it. `obstacle` tells
 * why the order is not what the buyer wants any more: a change failed too late for them to read about it before the
 * press, or they have begun another one since.
 */
export function placeInTurn<Result>(
  place: (obstacle: () => 'unsaved' | 'corrected' | undefined) => Promise<Result>,
): Promise<Result> {
  const pressed = pressedAt()
  const obstacle = () => {
    if (pressed - failedAt < READING_TIME) return 'unsaved'
    return correctedAt > pressed ? 'corrected' : undefined
  }
  const order = orderChangesEnded().then(() => place(obstacle))
  keepWhileRunning(orders, order)
  return order
}
