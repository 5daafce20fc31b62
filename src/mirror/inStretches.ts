/** Longest stretch of work before touches and drawing get their turn, in milliseconds. */
const STRETCH = 12

/** Long work that can pause wherever it yields. */
export type Stretchable<T> = Generator<void, T>

/** The same for work that the user waits for: each pause may let a slow drawing of the old state go first. */
export const AWAITED_STRETCH = 30

/** Does long work without holding up the script thread. */
export const inStretches = async <T>(work: Stretchable<T>, stretch = STRETCH) => {
  for (let start = performance.now(); ;) {
    const step = work.next()
    if (step.done) return step.value
    if (performance.now() - start > stretch) {
      await new Promise<void>((resolve) => setTimeout(resolve))
      start = performance.now()
    }
  }
}

/** The same without a pause. */
export const atOnce = <T>(work: Stretchable<T>) => {
  for (;;) {
    const step = work.next()
    if (step.done) return step.value
  }
}
