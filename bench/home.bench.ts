// How long it takes until the home shows the first records: on the first start, which has to ask for them, on a later
// one, and for a signed-in user.
import { report } from './report.ts'
import { median, openStartPages } from './startPages.ts'

const ROUNDS = 21

const { page, open, firstPaint, signIn, close } = await openStartPages()

// Runs before the app, and marks the first paint that has a record in it.
await page.addInitScript(() => {
  const look = () => {
    if (document.querySelector('[data-testid^="discover-album-card"], [data-testid^="home-collection-item"]'))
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

async function start() {
  await open('/')
  return firstRecords()
}

const empty: number[] = []
const request: number[] = []
const first: number[] = []
const later: number[] = []
const signedIn: number[] = []
for (let round = 0; round < ROUNDS; round++) {
  await open('/empty.html')
  empty.push(await firstPaint())
  request.push(await requestTime())
  await page.evaluate(() => localStorage.clear())
  first.push(await start())
  later.push(await start())
}
await signIn()
for (let round = 0; round < ROUNDS; round++) signedIn.push(await start())
await close()

const limit = 3 * median(empty)
// With nothing stored the app also sets up its requests and draws skeletons, which takes about an empty page's time.
report('records on the first start', median(first), limit + median(empty) + median(request))
report('records on a later start', median(later), limit)
report("a signed-in user's own records", median(signedIn), limit + median(request))
