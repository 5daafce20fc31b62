import AxeBuilder from '@axe-core/playwright'
import assert from 'node:assert/strict'
import { after, before } from 'node:test'
import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core'
import { findBrowser } from '../scripts/browser.ts'
import { startService } from '../service/startService.ts'
import { lookBetweenClicks, pressDeliberately } from './steps.ts'

type Fault = {
  method?: string
  path?: string
  operation?: string
  times?: number
  delay?: number
  status?: number
  body?: unknown
  drop?: boolean
}

/** How tests and benchmarks open a page. They look for "1,200 items", whatever language the machine speaks. */
export const phone = { viewport: { width: 390, height: 844 }, locale: 'en-US' }

/** Starts the local service and a browser for the tests of a file. */
export function prepareApp(browserOptions: string[] = []) {
  let browser: Browser
  let service: Awaited<ReturnType<typeof startService>>

  before(async () => {
    service = await startService()
    browser = await chromium.launch({
      executablePath: findBrowser(),
      args: browserOptions,
      // Windows that nobody has asked for by a tap stay shut, as in everybody's browser.
      ignoreDefaultArgs: ['--disable-popup-blocking'],
    })
    lookBetweenClicks(await browser.newPage())
  })

  after(async () => {
    await browser.close()
    await service.stop()
  })

  const control = async (order: string, body?: unknown) => {
    const reply = await fetch(`${service.address}/_control/${order}`, {
      method: body === undefined ? 'GET' : 'POST',
      body: JSON.stringify(body),
    })
    assert.ok(reply.ok, `${order}: ${reply.status}`)
    return reply.json().catch(() => undefined)
  }

  return {
    control,
    fail: (...faults: Fault[]) => control('faults', faults),

    /** How many such requests the service has had since its last reset. */
    async sent(method: string, path: RegExp) {
      const requests: { method: string; path: string }[] = await control('requests')
      return requests.filter((request) => request.method === method && path.test(request.path)).length
    },

    /** Opens the app on a phone of its own. */
    async open(path = '/', options: BrowserContextOptions = {}): Promise<Page> {
      const context = await browser.newContext({ ...phone, ...options })
      const page = await context.newPage()
      await page.goto(service.address + path)
      return page
    },
  }
}

/** Signs in from the sheet that offers it. */
export async function logIn(page: Page, username: string) {
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Log in' }).click()
  const signInPage = await opened
  await signInPage.getByLabel('Username').fill(username)
  await signInPage.getByLabel('Password').fill(username)
  await signInPage.getByRole('button', { name: 'Sign in' }).click()
}

/** The first sign-in on a phone, which also asks for consent. */
export async function signIn(page: Page, username: string) {
  await logIn(page, username)
  await page.getByRole('button', { name: 'Accept' }).click()
}

/** Logs out by way of the Profile tab and the settings. */
export async function logOut(page: Page) {
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByTestId('profile-settings-button').click()
  await page.getByRole('button', { name: 'Log Out' }).click()
  await pressDeliberately(page.getByRole('alertdialog').getByRole('button', { name: 'Log Out' }))
  await page.getByRole('button', { name: 'Sign up' }).waitFor()
}

/** The sheets' package puts an empty layer over the app, which hides the background of every text from the check. */
const EMPTY_LAYER = 'div:empty[style="top: 0px; bottom: 0px; overflow: hidden;"]'

async function seriousViolations(page: Page) {
  const { violations } = await new AxeBuilder({ page }).analyze()
  return violations.filter(({ impact }) => impact === 'serious' || impact === 'critical')
}

/** Fails on serious accessibility faults of the page. */
export async function assertAccessible(page: Page) {
  await page.addStyleTag({ content: `${EMPTY_LAYER} { visibility: hidden }` })
  let serious = await seriousViolations(page)
  // An element that is fading in or out, or is pressed, has too little contrast for a moment.
  for (let again = 0; again < 5 && serious.length > 0; again++) {
    if (serious.some(({ id }) => id !== 'color-contrast')) break
    serious = await seriousViolations(page)
  }
  assert.deepEqual(
    serious.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join('\n')}`),
    [],
  )
}
