// Measures the Collection or the Wantlist tab with a very long list, as a user experiences it, at one speed on every machine.
import { chromium, type Locator, type Page } from 'playwright-core'
import { phone, signIn } from '../e2e/support.ts'
import { findBrowser } from '../scripts/browser.ts'
import { run } from '../scripts/run.ts'
import { startService } from '../service/startService.ts'
import { report } from './report.ts'
import { slowDown } from './slowDown.ts'

const LONGEST_TASK = 100
const LONGEST_ANSWER = 200

/** The longest time for which the page could not answer while `act` ran. */
async function longestTask(page: Page, act: (page: Page) => Promise<void>) {
  const tasks = await page.evaluateHandle(() => {
    const durations = [0]
    const observer = new PerformanceObserver((list) =>
      durations.push(...list.getEntries().map(({ duration }) => duration)),
    )
    observer.observe({ type: 'longtask' })
    return durations
  })
  await act(page)
  await page.waitForTimeout(500)
  return tasks.evaluate((durations) => Math.max(...durations))
}

/** Types a letter, or deletes one, and waits until the list has been drawn with another count. */
const timeOfKey = (field: Locator, letter: string) =>
  field.evaluate(async (_, text) => {
    const count = [...document.querySelectorAll('div')].find(
      ({ firstElementChild, textContent }) =>
        !firstElementChild && /^[\d,]+ (items|results)$/.test(textContent),
    )
    const before = count?.textContent
    const start = performance.now()
    document.execCommand(text ? 'insertText' : 'delete', false, text)
    while (count?.textContent === before) await new Promise(requestAnimationFrame)
    await new Promise((resolve) => setTimeout(resolve))
    return performance.now() - start
  }, letter)

/** Nearly every entry has an "e", and few have "bl". */
const KEYS = ['e', 'r', '', '', 'b', 'l', '', '']

/**
 * Whatever else the machine does, and each pause of the browser's garbage collector, makes a key slower and never faster.
 * So of five rounds each key's fastest time counts, which a slower app raises and a busy machine hardly does.
 */
async function search(field: Locator, name: string) {
  const page = field.page()
  const times = KEYS.map((): number[] => [])
  for (let round = 0; round < 5; round++) {
    await scroll(page, 10)
    await field.click()
    for (const [place, key] of KEYS.entries()) {
      await page.waitForTimeout(500)
      times[place]!.push(await timeOfKey(field, key))
    }
  }
  const undisturbed = times.map((ofKey) => Math.min(...ofKey))
  report(name, Math.max(...undisturbed), LONGEST_ANSWER)
}

async function scroll(page: Page, turns = 60) {
  await page.mouse.move(200, 600)
  for (let turn = 0; turn < turns; turn++) {
    await page.mouse.wheel(0, 400)
    await page.waitForTimeout(40)
  }
}

async function jumpToLetters(page: Page) {
  const bar = await page.getByRole('slider', { name: /^Go to/ }).boundingBox()
  if (!bar) throw new Error('The list has no letters beside it.')
  for (const share of [0.5, 0.9, 0.1]) {
    await page.mouse.click(bar.x + bar.width / 2, bar.y + bar.height * share)
    await page.waitForTimeout(700)
  }
}

async function sortBy(page: Page, sort: string) {
  await page.getByRole('button', { name: /^Sort by/ }).click()
  await page.getByRole('menuitem', { name: sort }).click()
  await page.getByRole('button', { name: 'Apply' }).click()
  await page.waitForTimeout(5000)
}

/** The first time, the values of the filters are counted. */
async function openFilters(page: Page) {
  await page.getByRole('button', { name: 'Filters' }).first().click()
  await page.getByRole('menuitem', { name: /^Vinyl/ }).waitFor()
  await page.getByRole('button', { name: 'Close' }).click()
}

type StoredList = {
  list: 'collection' | 'wantlist'
  tab: string
  entries: number
  /** A third sort in which the search is measured, beside those by date and by artist. */
  otherSort: string
  /** For a list whose top is stored: after a restart, how soon its first card (a test id) must follow a press on the tab. */
  opening?: { firstCard: string; limit: number }
}

export async function benchStoredList({ list, tab: tabName, entries, otherSort, opening }: StoredList) {
  const { ok, output } = await run('node', ['scripts/build.ts'])
  if (!ok) throw new Error(output)

  const service = await startService()
  await fetch(`${service.address}/_control/accounts`, {
    method: 'POST',
    body: JSON.stringify({ username: 'newcomer', [list]: entries }),
  })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  page.setDefaultTimeout(120_000)

  await page.goto(service.address)
  await signIn(page, 'newcomer')
  const tab = page.getByRole('tab', { name: tabName })
  const field = page.getByTestId(`${list}-search-input`)
  const searchBy = (sort: string) => search(field, `${list}: result of the slowest letter, by ${sort}`)
  await tab.click()
  await page.getByText(`${entries.toLocaleString('en-US')} items`).waitFor()
  await page.waitForTimeout(3000)

  await slowDown(page)

  report(`${list}: longest task while scrolling`, await longestTask(page, scroll), LONGEST_TASK)
  await searchBy('Date Added')
  await sortBy(page, otherSort)
  await searchBy(otherSort)
  await sortBy(page, 'Artist')
  report(`${list}: longest task of a jump to a letter`, await longestTask(page, jumpToLetters), LONGEST_TASK)
  await searchBy('Artist')

  report(`${list}: longest task of opening the filters`, await longestTask(page, openFilters), LONGEST_TASK)

  if (opening) {
    await page.reload()
    await tab.waitFor()
    const pressed = performance.now()
    await tab.click()
    await page.getByTestId(opening.firstCard).waitFor()
    report(`${list}: first entries after a restart`, performance.now() - pressed, opening.limit)
  }

  await browser.close()
  await service.stop()
}
