// How long the app takes to its first picture, against an empty app of the same kind: both from a warm cache.
import { writeFileSync } from 'node:fs'
import { chromium, type Page } from 'playwright-core'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'

const ROUNDS = 11

async function build(...args: string[]) {
  const { ok, output } = await run('expo', args)
  if (!ok) throw new Error(output)
}

await build('export', '--platform', 'web', '--output-dir', 'dist/web')
const empty = 'export:embed --platform web --dev false --minify true --entry-file bench/emptyApp.tsx'
await build(...empty.split(' '), '--bundle-output', 'dist/web/empty.js')
writeFileSync(
  'dist/web/empty.html',
  '<!doctype html><div id="root"></div><script src="/empty.js" defer></script>',
)

const service = await startService()
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await (await browser.newContext({ viewport: { width: 390, height: 844 } })).newPage()

async function firstPicture(path: string, target: Page) {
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

/** The first value is left out: that round fills the cache. */
const median = ([, ...values]: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

const times = { empty: [] as number[], app: [] as number[] }
for (let round = 0; round <= ROUNDS; round++) {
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
