// The local mirror with a collection of 50,000 copies, in a browser and against the local service. Each time is compared
// with that of the bare minimum of work, measured in the same run.
import { chromium } from 'playwright-core'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'
import type { MirrorPage } from './mirrorPage.ts'
import { report } from './report.ts'

const COPIES = 50_000
const SCRIPT = 'dist/mirrorBench.js'

declare global {
  interface Window {
    bench: MirrorPage
  }
}

const bundling = 'export:embed --platform web --dev false --minify true --entry-file bench/mirrorApp.tsx'
const { ok, output } = await run('expo', [...bundling.split(' '), '--bundle-output', SCRIPT])
if (!ok) throw new Error(output)

const service = await startService()
await fetch(`${service.address}/_control/accounts`, {
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({ username: 'bench', collection: COPIES }),
})
const browser = await chromium.launch({ executablePath: findBrowser() })
const context = await browser.newContext()
await context.route('**/mirror.html', (route) =>
  route.fulfill({
    contentType: 'text/html',
    body: '<div id="root"></div><script src="/mirror.js"></script>',
  }),
)
await context.route('**/mirror.js', (route) =>
  route.fulfill({ contentType: 'text/javascript', path: SCRIPT }),
)

async function openPage() {
  const page = await context.newPage()
  await page.goto(`${service.address}/mirror.html`)
  await page.waitForFunction(() => 'bench' in window)
  return page
}

const page = await openPage()
const devTools = await context.newCDPSession(page)

async function usedMemory() {
  await devTools.send('HeapProfiler.collectGarbage')
  return (await devTools.send('Runtime.getHeapUsage')).usedSize
}

// The first round fills the caches of browser and service.
await page.evaluate(() => window.bench.fetchPages())
await page.evaluate(() => window.bench.signIn())
const memoryBefore = await usedMemory()
const fetching: number[] = []
const downloading: number[] = []
const longestTasks: number[] = []
for (let round = 0; round < 2; round++) {
  fetching.push(await page.evaluate(() => window.bench.timed(window.bench.fetchPages)))
  const { time, longestTask } = await page.evaluate(() => window.bench.download())
  downloading.push(time)
  longestTasks.push(longestTask)
}
const count = await page.evaluate(() => window.bench.count())
if (count !== COPIES) throw new Error(`${count} copies were stored.`)
report('download, against fetching its pages', Math.min(...downloading) / Math.min(...fetching), 1.3, 'x')
report('longest task on the script thread meanwhile', Math.min(...longestTasks), 50, 'ms')

report('memory for each copy', ((await usedMemory()) - memoryBefore) / COPIES / 1024, 3, 'KB')

const plain = await page.evaluate(() => window.bench.plainView())
const view = await page.evaluate(() => window.bench.view())
report('search, two facets and sort, against a plain array', view / plain, 1.5, 'x')
report(
  'one changed copy, until the list shows it',
  await page.evaluate(() => window.bench.changeOneCopy()),
  16,
  'ms',
)
await page.evaluate(() => window.bench.hurryClock())
const changing: number[] = []
const adding: number[] = []
for (let round = 0; round < 4; round++) {
  changing.push(await page.evaluate(() => window.bench.changeOneCopy()))
  adding.push(await page.evaluate(() => window.bench.addOneCopy()))
  // What follows an added copy must not slow down the next round.
  await page.waitForTimeout(1500)
}
report(
  'one added copy, in chunks as on a phone, against a changed one',
  Math.min(...adding) / Math.min(...changing),
  1.25,
  'x',
)
const stored = await page.evaluate(() => window.bench.count())
await page.evaluate(() => window.bench.saved())
await page.close()

const reading: number[] = []
const opening: number[] = []
for (let round = 0; round < 4; round++) {
  const reader = await openPage()
  reading.push(await reader.evaluate(() => window.bench.timed(window.bench.readBlocks)))
  await reader.close()
  const opener = await openPage()
  opening.push(await opener.evaluate(() => window.bench.timed(window.bench.openDatabase)))
  if ((await opener.evaluate(() => window.bench.count())) !== stored)
    throw new Error('The stored copies are gone.')
  await opener.close()
}
report(
  'opening, against reading and parsing the blocks',
  Math.min(...opening) / Math.min(...reading),
  1.5,
  'x',
)

await browser.close()
await service.stop()
