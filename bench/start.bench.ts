// How long the app takes to its first picture, against an empty app of the same kind: both from a warm cache.
import { median, openStartPages } from './startPages.ts'

const ROUNDS = 21

const { page, open, firstPicture, close } = await openStartPages()

async function timeOf(path: string) {
  await open(path)
  const time = await firstPicture()
  // Left to run on as at a user's, or nothing of what it loads would ever be in the cache.
  await page.waitForTimeout(500)
  return time
}

const times = { empty: [] as number[], app: [] as number[] }
for (let round = 0; round < ROUNDS; round++) {
  times.empty.push(await timeOf('/empty.html'))
  times.app.push(await timeOf('/'))
}
await close()

const ours = median(times.app)
const least = median(times.empty)
console.log(
  `first picture: ${ours.toFixed(0)} ms, empty app: ${least.toFixed(0)} ms, ratio ${(ours / least).toFixed(2)}`,
)
