// The service sells whatever the cart holds when an order reaches it, and sends it to the address of that moment.

const orders = new Set<Promise<unknown>>()
const changes = new Set<Promise<boolean>>()

function keepWhileRunning<Result>(running: Set<Promise<Result>>, one: Promise<Result>) {
  running.add(one)
  const end = () => running.delete(one)
  one.then(end, end)
}

/** What a write that changes orders must wait for; nothing while no order is on its way. */
export const ordersEnded = () => (orders.size > 0 ? Promise.allSettled(orders) : undefined)

/** What is read before then may still hold a record that the buyer has just removed. */
export const orderChangesEnded = () => Promise.allSettled(changes)

/** Has the next order wait for this write. It does not go out if the write resolves to false. */
export const holdNextOrder = (change: Promise<boolean>) => keepWhileRunning(changes, change)

/**
 * Places an order once the writes that change it have ended; those that begin meanwhile wait for it. `isAsWanted` is
 * false when the buyer has removed a record or changed the address, and that has failed.
 */
export function placeInTurn(place: (isAsWanted: boolean) => Promise<void>): Promise<void> {
  const order = Promise.all(changes).then((saved) => place(saved.every(Boolean)))
  keepWhileRunning(orders, order)
  return order
}
