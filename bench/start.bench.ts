// How long the app takes until its first paint, compared with an empty app of the same kind: both from a warm cache.
import { report } from './report.ts'
import { median, openStartPages } from './startPages.ts'

const ROUNDS = 21

const { open, firstPaint, signIn, close } = await openStartPages()

async function timeOf(path: string) {
  await open(path)
  return firstPaint()
}

async function compare(name: string) {
  const times = { empty: [] as number[], app: [] as number[] }
  for (let round = 0; round < ROUNDS; round++) {
    times.empty.push(await timeOf('/empty.html'))
    times.app.push(await timeOf('/'))
  }
  const [ours, least] = [median(times.app), median(times.empty)]
  console.log(`${name}: ${ours.toFixed(0)} ms, of an empty app: ${least.toFixed(0)} ms`)
  report(`${name}, against an empty app`, ours / least, 3, 'x')
}

await compare('first paint')
await signIn()
await compare('first paint for a user')
await close()
