import assert from 'node:assert/strict'
import { afterEach, test } from 'node:test'
import { leaveBy, shownOnce } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

afterEach(() => app.control('reset', {}))

test('a version that is no longer accepted asks for an update from the next start on', async () => {
  const gate = { readableVersion: '1.0.1', title: null, description: 'Records skip.' }
  await app.control('config', { ios_deprecated: JSON.stringify(gate) })
  const page = await app.open()
  await page.getByRole('button', { name: 'Log in' }).waitFor()

  await page.reload()
  await shownOnce(page, 'The new Vellomi app is here!')
  await shownOnce(page, 'Records skip.')
  await page.keyboard.press('Escape')
  assert.equal(await page.getByRole('tab').count(), 0)
  await assertAccessible(page)
  await page.context().route('https://apps.*/**', (route) => route.fulfill({ body: 'The store' }))
  assert.match((await leaveBy(page, 'Upgrade now')).url(), /^https:\/\/apps\./)
  await page.close()
})

test('a page that cannot be drawn says so in its own frame, with the tabs and Back in use', async () => {
  const page = await app.open()
  await signIn(page, 'newcomer')
  const openSpoilt = async () => {
    const spoilt = { id: 1, title: 'Spoilt', artists: 'nobody', tracklist: 'nothing' }
    await app.fail({ path: '^/v3/releases/\\d+(\\?|$)', status: 200, body: spoilt })
    await page.getByTestId('discover-album-card-0').first().click()
    await shownOnce(page, 'Something went wrong')
  }
  await openSpoilt()
  await assertAccessible(page)
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('tab', { name: 'Credits' }).waitFor()
  await page.getByRole('button', { name: 'Back', exact: true }).click()

  await openSpoilt()
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await shownOnce(page, 'Search Vellomi')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor()
  await page.close()
})

test('a page whose file went with a new version starts that version', async () => {
  const page = await app.open()
  await signIn(page, 'newcomer')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.route(/Setting-\w+\.js$/, (route) => route.fulfill({ status: 404 }))
  await page.getByTestId('profile-settings-button').click()
  const retry = page.getByRole('button', { name: 'Retry' })
  const start = /:\d+\/$/
  await Promise.all([page.waitForResponse(start), retry.click()])
  await shownOnce(page, 'This page could not be loaded.')

  const body = '<script src="/_expo/static/js/web/index-new.js" defer></script>'
  await page.route(start, (route) => route.fulfill({ body }), { times: 1 })
  await retry.click()
  await shownOnce(page, 'Search Vellomi')
  await page.close()
})

test('screens and tabs are reported once each, and no secret of a link is', async () => {
  const page = await app.open()
  await signIn(page, 'newcomer')
  await page.waitForTimeout(1500)
  await page.close()

  const again = await page.context().newPage()
  const calls: { operation: string; arguments: [unknown, Record<string, unknown>?] }[] = []
  again.on('request', (request) => {
    if (request.url().endsWith('/outside/calls')) calls.push(...request.postDataJSON().calls)
  })
  await again.goto(page.url())
  await again.getByRole('tab', { name: 'Profile' }).click()
  await again.getByRole('tab', { name: 'Profile' }).click()
  await again.evaluate(() =>
    window.postMessage({ link: 'dozavovive://paypal/success?purchaseId=5&token=hush' }),
  )
  await shownOnce(again, /^This payment can't be completed here/)
  const lastReport = again.waitForRequest((request) => !!request.postData()?.includes('PUBLIC_PROFILE'))
  await again.getByText('My public profile').click()
  await lastReport
  await again.waitForTimeout(2500)

  const screens = calls.filter(({ operation }) => operation === 'logScreenView')
  assert.deepEqual(
    screens.map((call) => Object(call.arguments[0]).screen_name),
    ['HOME', 'ACCOUNT_PROFILE', 'PUBLIC_PROFILE'],
  )
  const tabs = calls.filter((call) => call.operation === 'logEvent' && call.arguments[0] === 'nav_menu_click')
  assert.deepEqual(
    tabs.map((call) => call.arguments[1]?.['tab_name']),
    ['Explore', 'Profile'],
  )
  assert.doesNotMatch(JSON.stringify(calls), /hush/)
})
