import type { Page } from 'playwright-core'

/** How many milliseconds the work may take: as on a fast computer at rest that is slowed down four times. */
const GOAL = 35

/** Typical work of the app: it creates records, searches their texts and sorts them. Returns the median time. */
const timeWork = (page: Page) =>
  page.evaluate(async () => {
    const createRecord = (_: unknown, id: number) => ({
      id,
      title: `Record ${(id * 48271) % 2147483647}`,
      artist: { name: `Artist ${(id * 16807) % 997}` },
    })
    const work = () =>
      Array.from({ length: 20_000 }, createRecord)
        .filter(({ title }) => title.toLowerCase().includes('9'))
        .sort((a, b) =>
          a.artist.name < b.artist.name ? -1 : a.artist.name > b.artist.name ? 1 : a.id - b.id,
        )
    const times: number[] = []
    while (times.length < 21) {
      await new Promise((resolve) => setTimeout(resolve, 50))
      const start = performance.now()
      work()
      times.push(performance.now() - start)
    }
    return times.sort((a, b) => a - b)[10]!
  })

/**
 * Slows the page down to the same speed on every machine, so that a limit in milliseconds means the same on each. What
 * else a machine does disturbs every measurement, so each further one corrects the speed by less.
 */
export async function slowDown(page: Page) {
  const devTools = await page.context().newCDPSession(page)
  let rate = 1
  for (let step = 1; step <= 6; step++) {
    rate *= (GOAL / (await timeWork(page))) ** (1 / step)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: Math.max(1, rate) })
  }
  if (rate < 1)
    throw new Error('This machine is too slow or too busy for limits in milliseconds: none was measured.')
}
