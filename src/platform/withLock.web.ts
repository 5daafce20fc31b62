/** Runs the tasks of one name one after the other, in all tabs of the app together. */
export const withLock = <T>(name: string, task: () => Promise<T>): Promise<T> =>
  navigator.locks.request(`vellomi-${name}`, task)
