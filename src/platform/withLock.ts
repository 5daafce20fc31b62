const tails = new Map<string, Promise<unknown>>()

/** Runs the tasks of one name one after the other. */
export const withLock = <T>(name: string, task: () => Promise<T>): Promise<T> => {
  const previous = tails.get(name) ?? Promise.resolve()
  const run = previous.then(task, task)
  tails.set(name, run)
  return run
}
