/** The same seed always gives the same sequence of numbers (mulberry32). */
export function createRandom(seed: number) {
  let state = seed >>> 0
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0
    let t = state
    t = Math.imul(t ^ (t >>> 15), t | 1)
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61)
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  const pick = <T>(list: readonly T[]): T => {
    const item = list[Math.floor(next() * list.length)]
    if (item === undefined) throw new Error('Nothing to pick from an empty list')
    return item
  }
  return {
    next,
    int,
    pick,
    chance: (probability: number) => next() < probability,
    /** Up to `count` different entries. */
    some: <T>(list: readonly T[], count: number): T[] => {
      const left = [...list]
      const picked: T[] = []
      while (picked.length < count && left.length > 0) picked.push(...left.splice(int(0, left.length - 1), 1))
      return picked
    },
    /** Favours the first entries: a few are picked often, most seldom. */
    pickPopular: <T>(list: readonly T[]): T => {
      const item = list[Math.floor(next() ** 2.2 * list.length)]
      if (item === undefined) throw new Error('Nothing to pick from an empty list')
      return item
    },
  }
}

export type Random = ReturnType<typeof createRandom>
