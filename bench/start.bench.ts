// How long the app takes to its first picture, against an empty app of the same kind: both from a warm cache.
import { median, openStartPages } from './startPages.ts'

const ROUNDS = 21

const { open, firstPicture, close } = await openStartPages()
const times = { empty: [] as number[], app: [] as number[] }
for (let round = 0; round < ROUNDS; round++) {
  await open('/empty.html')
  times.empty.push(await firstPicture())
  await open('/')
  times.app.push(await firstPicture())
}
await close()

const ours = median(times.app)
const least = median(times.empty)
console.log(
  `first picture: ${ours.toFixed(0)} ms, empty app: ${least.toFixed(0)} ms, ratio ${(ours / least).toFixed(2)}`,
)
