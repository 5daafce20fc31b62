// The Collection tab with 50,000 copies, as the user feels it, on a processor slowed down four times.
import { chromium } from 'playwright-core'
import { signIn } from '../e2e/support.ts'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'

const COPIES = 50_000
const LONGEST_TASK = 100
const LONGEST_ANSWER = 200
/** From the tab's press to the first copies, while the app is still starting and the others are being read. */
const LONGEST_OPENING = 3000

const { ok, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'])
if (!ok) throw new Error(output)

const service = await startService()
await fetch(`${service.address}/_control/accounts`, {
  method: 'POST',
  body: JSON.stringify({ username: 'newcomer', collection: COPIES }),
})
const browser = await chromium.launch({ executablePath: findBrowser() })
const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
const page = await context.newPage()
page.setDefaultTimeout(120_000)

let failed = false
function report(name: string, milliseconds: number, limit: number) {
  const isMet = milliseconds <= limit
  failed ||= !isMet
  console.log(`${isMet ? 'ok      ' : 'TOO LONG'} ${name}: ${milliseconds.toFixed(0)} ms (at most ${limit})`)
}

/** The longest time for which the page could not answer while `act` ran. */
async function longestTask(act: () => Promise<void>) {
  const tasks = await page.evaluateHandle(() => {
    const durations = [0]
    const observer = new PerformanceObserver((list) =>
      durations.push(...list.getEntries().map(({ duration }) => duration)),
    )
    observer.observe({ type: 'longtask' })
    return durations
  })
  await act()
  await page.waitForTimeout(500)
  return tasks.evaluate((durations) => Math.max(...durations))
}

/** Types a letter and waits until the list tells another count. */
const timeOfLetter = (letter: string) =>
  page.getByTestId('collection-search-input').evaluate(async (element, text) => {
    const count = [...document.querySelectorAll('div')].find(
      ({ firstElementChild, textContent }) => !firstElementChild && /^\d+ (items|results)$/.test(textContent),
    )
    const before = count?.textContent
    element.focus()
    const start = performance.now()
    document.execCommand('insertText', false, text)
    while (count?.textContent === before) await new Promise(requestAnimationFrame)
    return performance.now() - start
  }, letter)

await page.goto(service.address)
await signIn(page, 'newcomer')
await page.getByRole('tab', { name: 'Collection' }).click()
await page.getByText(`${COPIES} items`).waitFor()
await page.waitForTimeout(3000)

const devTools = await context.newCDPSession(page)
await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
await page.mouse.move(200, 600)

const scrolling = await longestTask(async () => {
  for (let turn = 0; turn < 60; turn++) {
    await page.mouse.wheel(0, 400)
    await page.waitForTimeout(40)
  }
})
report('longest task while scrolling', scrolling, LONGEST_TASK)
await page.waitForTimeout(2000)

for (const letter of 'blu') {
  report(`result after typing "${letter}"`, await timeOfLetter(letter), LONGEST_ANSWER)
  await page.waitForTimeout(1000)
}

await page.reload()
const tab = page.getByRole('tab', { name: 'Collection' })
await tab.waitFor()
const pressed = performance.now()
await tab.click()
await page.getByTestId('collection-release-card-1').waitFor()
report('first copies after a restart', performance.now() - pressed, LONGEST_OPENING)

await browser.close()
await service.stop()
process.exit(failed ? 1 : 0)
