import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, comeBack, search, shown } from './steps.ts'
import { logIn, logOut, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const seeProfile = (page: Page, username: string) =>
  page.getByText(username, { exact: true }).first().waitFor()

test('analytics hears of the consent mode before anything else', async () => {
  const page = await app.open()
  const sent = await page.waitForRequest((request) => !!request.postData()?.includes('"analytics"'))
  const { calls }: { calls: { service: string; operation: string }[] } = sent.postDataJSON()
  assert.equal(calls.find(({ service }) => service === 'analytics')?.operation, 'setConsent')
})

test('a start without network shows what the user has', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')

  // On a phone, the app's files are installed; everything else is unreachable.
  await page.route(/\/(v3|graphql|identity|outside)\b/, (route) => route.abort())
  await page.reload()
  await seeProfile(page, 'collector')
  // By now the app has given up on the network, and still nobody is asked to sign in.
  await page.waitForTimeout(5000)
  assert.equal(await page.getByRole('button', { name: 'Log in' }).isVisible(), false)
})

test('a second start asks only for what may be new, and a second user finds the settings of a new phone', async () => {
  const page = await app.open()
  // The code of this screen is fetched once both lists are up to date.
  const startEnds = () => page.waitForRequest(/WantListDetail/)
  await Promise.all([startEnds(), signIn(page, 'collector')])

  const asked = new Set<string>()
  page.on('request', (request) => {
    const { pathname } = new URL(request.url())
    if (pathname.startsWith('/v3/')) asked.add(pathname)
    if (pathname !== '/graphql') return
    const { operationName, variables } = request.postDataJSON()
    // A download of a whole list requests 500 entries at once.
    asked.add([operationName, variables.first].filter(Boolean).join(' '))
  })
  await Promise.all([startEnds(), page.reload()])
  assert.deepEqual([...asked].sort(), [
    '/v3/blog/release_spotlights',
    '/v3/oauth/identity',
    '/v3/offers/buyer',
    '/v3/purchases',
    '/v3/settings/countries',
    '/v3/settings/currencies',
    '/v3/users/collector',
    '/v3/users/collector/collection/folders/0/releases',
    '/v3/users/collector/collection/value',
    '/v3/users/collector/friends/activity',
    '/v3/users/collector/lists',
    '/v3/users/collector/wants',
    'CartCount',
    'CollectionCountAndVellomiId',
    'GetUserSellerDetails',
    'WantlistQuery 1',
  ])

  await logOut(page)
  await logIn(page, 'seller')
  await seeProfile(page, 'seller')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByTestId('profile-settings-button').click()
  await button(page, /^App settings /).click()
  await shown(page, /^BV:/)
  const off = page.getByRole('switch', { checked: false })
  assert.deepEqual(await off.evaluateAll((switches) => switches.map(({ ariaLabel }) => ariaLabel)), [
    'Enable Dark Mode',
    'Enable Developer Mode',
  ])
})

test('a token that the service no longer takes is renewed once, and nothing of the app fails', async () => {
  const page = await app.open()
  const tokens = new Set<string>()
  page.on('request', (request) => tokens.add(request.headers()['authorization'] ?? ''))
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')

  // What is still loading must not renew the token before the new start.
  const address = page.url()
  await page.goto('about:blank')
  tokens.delete('')
  const withdrawn = new Set(tokens)
  await page.route(/\/(v3|graphql)\b/, (route) =>
    withdrawn.has(route.request().headers()['authorization'] ?? '')
      ? route.fulfill({ status: 401, json: { message: 'You must authenticate.' } })
      : route.fallback(),
  )
  const renewals = await app.sent('POST', /identity.*token/)
  await page.goto(address)
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByRole('button', { name: 'Purchases' }).click()
  await page.getByText('Shipped').first().waitFor()
  assert.equal((await app.sent('POST', /identity.*token/)) - renewals, 1)
})

test('a forced logout takes the user and their data from the phone', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')

  const widgetKeepsCopies = (keeps: boolean) =>
    page.waitForFunction(
      (wanted) =>
        Object.entries(localStorage).some(
          ([key, text]) => key.includes('collectionItemsLatest') && text.includes('title'),
        ) === wanted,
      keeps,
    )
  await widgetKeepsCopies(true)

  const thisBuild = JSON.stringify({ versionName: '1.0.0', versionCode: '1' })
  await app.control('config', { force_logout_version_android: thisBuild })
  await page.reload()
  await page.getByRole('button', { name: 'Log in' }).waitFor()
  await page.getByText('collector', { exact: true }).first().waitFor({ state: 'detached' })
  await widgetKeepsCopies(false)
})

/** As when the phone's credential store is emptied. */
const forgetCredentials = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const opening = indexedDB.open('vellomi-secure')
        opening.onsuccess = () => {
          const change = opening.result.transaction('secrets', 'readwrite')
          change.objectStore('secrets').clear()
          change.oncomplete = () => resolve()
        }
      }),
  )

test('a session that ends while the app runs leads to a new sign-in, in all tabs', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')
  const other = await page.context().newPage()
  await other.goto(page.url())
  await seeProfile(other, 'collector')

  const hasSearched = () => page.evaluate(() => JSON.stringify(localStorage).includes('SearchHistory'))
  await search(page, 'the')
  await page.keyboard.press('Enter')
  await page.waitForFunction(() => JSON.stringify(localStorage).includes('SearchHistory'))

  await forgetCredentials(page)
  await page.reload()
  await other.getByRole('button', { name: 'Log in' }).waitFor()

  await logIn(page, 'seller')
  await seeProfile(page, 'seller')
  await seeProfile(other, 'seller')
  assert.equal(await hasSearched(), false)
})

test('a text that is being typed when the session ends is there after the same user has signed in again', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  const openForm = async () => {
    await page.getByRole('tab', { name: 'Profile' }).click()
    await page.getByTestId('profile-settings-button').click()
    await page.getByRole('button', { name: /^User / }).click()
    await page.getByRole('button', { name: 'Profile', exact: true }).click()
  }
  const description = page.getByRole('textbox', { name: 'Description' })
  await openForm()
  await description.fill('Mostly dub.')

  await forgetCredentials(page)
  await page.route(/\/v3\b/, (route) => route.fulfill({ status: 401, json: {} }))
  // Coming back to the app reads the profile again.
  await comeBack(page)
  await description.waitFor({ state: 'detached' })
  await page.unrouteAll()
  await logIn(page, 'collector')
  await seeProfile(page, 'collector')
  await openForm()
  assert.equal(await description.inputValue(), 'Mostly dub.')
})
