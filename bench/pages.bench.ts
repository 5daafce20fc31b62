// Measures the main pages and the longest lists of every area, from the tables in `pages/`. Pass the names of areas to
// measure only those, with the existing build.
import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { chromium, type Page, type Route } from 'playwright-core'
import { phone, signIn } from '../e2e/support.ts'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'
import type { AreaRows, ListRow, PageRow } from './pageRow.ts'
import { report } from './report.ts'

const ROUND_TRIP = 500
const MAX_GROWTH = 3

const named = process.argv.slice(2)
const areas = named.length ? named : readdirSync('bench/pages').map((file) => basename(file, '.ts'))
if (!named.length) {
  const { ok, output } = await run('node', ['scripts/build.ts'])
  if (!ok) throw new Error(output)
}

const service = await startService()
const browser = await chromium.launch({ executablePath: findBrowser() })

const control = (order: string, body: unknown = {}) =>
  fetch(`${service.address}/_control/${order}`, { method: 'POST', body: JSON.stringify(body) })

async function withApp<Row extends PageRow | ListRow>(
  row: Row,
  measure: (row: Row, page: Page) => Promise<void>,
) {
  await control('reset')
  await row.prepare?.(control)
  const page = await browser.newPage(phone)
  try {
    await page.goto(service.address + (row.startAt ?? '/'))
    if (row.account) await signIn(page, row.account)
    else
      await page
        .getByRole('dialog')
        .getByRole('button', { name: /^Close/ })
        .first()
        .click()
    await measure(row, page)
  } catch (error) {
    process.exitCode = 1
    console.log(`FAILED   ${row.name}:`, error)
  }
  await page.close()
}

/** A real service already knows the hashes of the queries, so the round trip in which the local one learns them is free. */
async function holdBack(route: Route) {
  const heldBack = wait(ROUND_TRIP)
  const response = await route.fetch()
  if (!(await response.text()).includes('PersistedQueryNotFound')) await heldBack
  await route.fulfill({ response })
}

async function measurePage(row: PageRow, page: Page) {
  const opener = await row.opener(page)
  await opener.click({ trial: true })
  await wait(1500)
  await page.route(/\/(v3\/|graphql)/, (route) => holdBack(route).catch(() => {}))
  const content = row.content(page)
  const tapped = performance.now()
  await opener.click()
  // Asked in a loop, since `waitFor` looks only every half second after its first tries.
  while (!(await content.isVisible())) {
    if (performance.now() - tapped > 30_000) throw new Error('The content never came.')
    await wait(10)
  }
  report(row.name, (performance.now() - tapped) / ROUND_TRIP, row.roundTrips + 1, 'round trips')
}

/** Scrolls the list in the middle of the screen, waiting at its end for further pages. */
const scrollTo = (page: Page, goal: number) =>
  page.evaluate(async (top) => {
    let list = document.elementFromPoint(innerWidth / 2, innerHeight * 0.6)
    const scrolls = (element: Element) =>
      element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY)
    while (list && !scrolls(list)) list = list.parentElement
    if (!list) throw new Error('Nothing scrolls there.')
    for (let moved = performance.now(); list.scrollTop < top && performance.now() - moved < 3000;) {
      const before = list.scrollTop
      list.scrollTop += 600
      if (list.scrollTop > before) moved = performance.now()
      await new Promise((resolve) => setTimeout(resolve, 40))
    }
    if (list.scrollTop < top * 0.8) throw new Error(`The list ended at ${list.scrollTop} of ${top}.`)
    await new Promise((resolve) => setTimeout(resolve, 500))
    return list.querySelectorAll('*').length
  }, goal)

async function measureList({ name, open, rowHeight, rows = 1000 }: ListRow, page: Page) {
  await open(page)
  const early = await scrollTo(page, 50 * rowHeight)
  const late = await scrollTo(page, rows * rowHeight)
  report(`${name}, elements after ${rows} rows against 50`, late / early, MAX_GROWTH, 'times')
}

for (const area of areas) {
  const { pages = [], lists = [] }: AreaRows = await import(`./pages/${area}.ts`)
  for (const row of pages) await withApp(row, measurePage)
  for (const row of lists) await withApp(row, measureList)
}

await browser.close()
await service.stop()
