// How long the app takes to its first picture, against an empty app of the same kind: both from a warm cache.
import { writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { chromium, type Page } from 'playwright-core'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'

const ROUNDS = 21
const FOLDER = fileURLToPath(new URL('../dist/start-bench', import.meta.url))
// A name with a hash, as the app's own files have: the browser keeps such files without asking again.
const EMPTY = `empty-${'0'.repeat(32)}.js`

async function build(...args: string[]) {
  const { ok, output } = await run('expo', args)
  if (!ok) throw new Error(output)
}

await build('export', '--platform', 'web', '--output-dir', FOLDER)
const empty = 'export:embed --platform web --dev false --minify true --entry-file bench/emptyApp.tsx'
await build(...empty.split(' '), '--bundle-output', `${FOLDER}/${EMPTY}`)
writeFileSync(
  `${FOLDER}/empty.html`,
  `<!doctype html><div id="root"></div><script src="/${EMPTY}" defer></script>`,
)

const service = await startService({ app: FOLDER })
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await (await browser.newContext({ viewport: { width: 390, height: 844 } })).newPage()

async function firstPicture(path: string, target: Page) {
  // What the page before still had to do must not slow this one down.
  await target.goto('about:blank')
  await target.goto(service.address + path)
  return target.evaluate(
    () =>
      new Promise<number>((resolve) => {
        new PerformanceObserver((list) => {
          const entry = list.getEntriesByName('first-contentful-paint')[0]
          if (entry) resolve(entry.startTime)
        }).observe({ type: 'paint', buffered: true })
      }),
  )
}

/** The first rounds are left out: they fill the cache, where the browser keeps the compiled code after a while. */
const median = ([, , , ...values]: number[]) =>
  values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

const times = { empty: [] as number[], app: [] as number[] }
for (let round = 0; round < ROUNDS; round++) {
  times.empty.push(await firstPicture('/empty.html', page))
  times.app.push(await firstPicture('/', page))
}
await browser.close()
await service.stop()

const ours = median(times.app)
const least = median(times.empty)
console.log(
  `first picture: ${ours.toFixed(0)} ms, empty app: ${least.toFixed(0)} ms, ratio ${(ours / least).toFixed(2)}`,
)
