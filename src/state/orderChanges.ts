import type { Thunk } from './request'

const underWay = new Set<Promise<unknown>>()

/**
 * Marks a write that changes what an order would hold or where it would go. It resolves to nothing when it failed.
 * An order waits for all of them.
 */
export const changesOrders =
  <Args extends unknown[], Result>(write: (...args: Args) => Thunk<Promise<Result>>) =>
  (...args: Args): Thunk<Promise<Result>> =>
  (dispatch) => {
    const outcome = dispatch(write(...args))
    underWay.add(outcome)
    void outcome.finally(() => underWay.delete(outcome))
    return outcome
  }

/** Resolves once no such write is under way, to whether those that were have all been carried out. */
export const orderChangesEnded = async () => (await Promise.all(underWay)).every(Boolean)
