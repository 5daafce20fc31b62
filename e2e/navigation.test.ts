import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { signIn, prepareApp } from './support.ts'

const app = prepareApp()

const link = (page: Page, address: string) =>
  page.evaluate((text) => window.postMessage({ link: text.replace('SITE', location.origin) }), address)

const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).waitFor()

test('a link that opens the app waits for the sign-in, and back leads home', async () => {
  const page = await app.open('/release/123-Some-Title')
  await signIn(page, 'collector')
  await shown(page, 'SEARCH_RELEASE_ALBUM')
  await page.goBack()
  await shown(page, 'Search Vellomi')
})

test('links open their screens, and nonsense opens nothing', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  const targets = [
    ['dozavovive://widget/search', 'SEARCH_PREDICTIVE'],
    ['SITE/sell/orders?x=1', 'SELLING'],
    ['SITE/nonsense/1', 'SELLING'],
    ['https://elsewhere.example/master/1', 'SELLING'],
    ['SITE/user/dj-one', 'PUBLIC_PROFILE'],
    ['SITE/master/77-Title', 'MASTER_RELEASE'],
    ['dozavovive://paypal/success?purchaseId=5', 'PAY_NOW'],
  ] as const
  for (const [address, screen] of targets) {
    await link(page, address)
    await shown(page, screen)
  }
})

test('each tab keeps its screens; its button brings back the first', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Close' }).click()
  const tab = (name: string) => page.getByRole('tab', { name })

  // Without an account the other tabs only offer to sign in.
  await tab('Profile').click()
  await signIn(page, 'newcomer')
  await tab('Profile').click()
  await shown(page, 'ACCOUNT_PROFILE')
  await link(page, 'SITE/sell/orders')
  await shown(page, 'SELLING')
  await tab('Explore').click()
  await shown(page, 'Search Vellomi')
  await tab('Profile').click()
  await shown(page, 'SELLING')
  await tab('Profile').click()
  await shown(page, 'ACCOUNT_PROFILE')
  assert.equal(await page.getByText('SELLING').isVisible(), false)
})
