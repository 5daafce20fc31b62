import { writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'
import { phone, signIn } from '../e2e/support.ts'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'

const FOLDER = fileURLToPath(new URL('../dist/start-bench', import.meta.url))
// A name with a hash, as the app's own files have: the browser keeps such files without asking again.
const EMPTY = `empty-${'0'.repeat(32)}.js`

async function build(...args: string[]) {
  const { ok, output } = await run('expo', args)
  if (!ok) throw new Error(output)
}

/** Builds the app (at "/") and an empty app of the same kind ("/empty.html"), and opens a browser for both. */
export async function openStartPages() {
  await build('export', '--platform', 'web', '--output-dir', FOLDER)
  const empty = 'export:embed --platform web --dev false --minify true --entry-file bench/emptyApp.tsx'
  await build(...empty.split(' '), '--bundle-output', `${FOLDER}/${EMPTY}`)
  writeFileSync(
    `${FOLDER}/empty.html`,
    `<!doctype html><div id="root"></div><script src="/${EMPTY}" defer></script>`,
  )

  const service = await startService({ app: FOLDER })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const page = await (await browser.newContext(phone)).newPage()

  return {
    page,
    async open(path: string) {
      // What the page before still had to do must not slow this one down.
      await page.goto('about:blank')
      await page.goto(service.address + path)
      // Left undisturbed, as for a real user: `evaluate` runs on the page's thread, and loaded data is stored a moment later.
      await page.waitForTimeout(500)
    },
    /** Signs a collector in on the page that is open, and waits until their home and their lists are stored. */
    async signIn() {
      await signIn(page, 'collector')
      await page.waitForTimeout(3000)
    },
    /** When the page that is open drew something for the first time, in milliseconds from its start. */
    firstPaint: () =>
      page.evaluate(
        () =>
          new Promise<number>((resolve) => {
            new PerformanceObserver((list) => {
              const entry = list.getEntriesByName('first-contentful-paint')[0]
              if (entry) resolve(entry.startTime)
            }).observe({ type: 'paint', buffered: true })
          }),
      ),
    async close() {
      await browser.close()
      await service.stop()
    },
  }
}

/** The first rounds are left out: they fill the cache, where the browser keeps the compiled code after a while. */
export const median = ([, , , ...values]: number[]) =>
  values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN
