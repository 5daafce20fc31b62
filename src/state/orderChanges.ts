import { pressedAt, READING_TIME } from '@/platform/doubleTap'

// The service sells whatever the cart holds when an order reaches it, and sends it to the address of that moment.

const orders = new Set<Promise<unknown>>()
const changes = new Set<Promise<unknown>>()

/** An order goes out after a failed 'addition', but not after a failed 'correction', nor when one has begun since. */
export type OrderChange = 'addition' | 'correction'
let correctedAt = -Infinity
let failedAt = -Infinity

function keepWhileRunning(running: Set<Promise<unknown>>, one: Promise<unknown>) {
  running.add(one)
  const end = () => running.delete(one)
  one.then(end, end)
}

/** What a write that changes orders must wait for; nothing while no order is on its way. */
export const ordersEnded = () => (orders.size > 0 ? Promise.allSettled(orders) : undefined)

/** What is read before then may still hold a record that the buyer has just removed. */
export const orderChangesEnded = () => Promise.allSettled(changes)

/** Has the next order wait for this write, which resolves to nothing when it fails. Call it at the press. */
export function holdNextOrder(change: Promise<unknown>, kind: OrderChange) {
  if (kind === 'correction') correctedAt = pressedAt()
  const noted = change.then((result) => {
    if (kind === 'correction' && !result) failedAt = performance.now()
  })
  keepWhileRunning(changes, noted)
}

/**
 * Places an order once the writes that change it have ended; those that begin meanwhile wait for it. `obstacle` tells
 * when it is not what the buyer wants: a change has failed, and they can't have read that by the press, or they have
 * begun to change the order since.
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
