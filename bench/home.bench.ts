// How long it takes until the home shows the first records: on the first start, which has to ask for them, and later.
import { median, openStartPages } from './startPages.ts'

const ROUNDS = 21

const { page, open, firstPicture, close } = await openStartPages()

// Runs before the app, and marks the first picture that has a record in it.
await page.addInitScript(() => {
  const look = () => {
    if (document.querySelector('[data-testid^="discover-album-card"]'))
      setTimeout(() => performance.mark('records'))
    else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
})

async function firstRecords() {
  await page.waitForFunction(() => performance.getEntriesByName('records').length > 0)
  return page.evaluate(() => performance.getEntriesByName('records')[0]?.startTime ?? NaN)
}

/** How long the service needs for what the first start asks for. */
const requestTime = () =>
  page.evaluate(async () => {
    const start = performance.now()
    await (await fetch('/v3/blog/release_spotlights?carousel=1')).text()
    return performance.now() - start
  })

const times = { empty: [] as number[], request: [] as number[], first: [] as number[], later: [] as number[] }
for (let round = 0; round < ROUNDS; round++) {
  await open('/empty.html')
  times.empty.push(await firstPicture())
  times.request.push(await requestTime())
  await page.evaluate(() => localStorage.clear())
  for (const start of ['first', 'later'] as const) {
    await open('/')
    times[start].push(await firstRecords())
    // What was loaded is stored a moment later.
    await page.waitForTimeout(500)
  }
}
await close()

const limit = 3 * median(times.empty)
function report(name: string, milliseconds: number, longest: number) {
  const isMet = milliseconds <= longest
  if (!isMet) process.exitCode = 1
  console.log(
    `${isMet ? 'ok      ' : 'TOO LONG'} ${name}: ${milliseconds.toFixed(0)} ms (at most ${longest.toFixed(0)})`,
  )
}
report('records on the first start', median(times.first), limit + median(times.request))
report('records on a later start', median(times.later), limit)
