import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { prepareApp, signIn } from './support.ts'

const app = prepareApp()

const seeProfile = (page: Page, username: string) =>
  page.getByText(username, { exact: true }).first().waitFor()

test('a start without network shows what the user has', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')

  // The files of the app lie on the phone; all else is out of reach.
  await page.route(/\/(v3|graphql|identity|outside)\b/, (route) => route.abort())
  await page.reload()
  await seeProfile(page, 'collector')
  // By now the app has given up on the network, and still nobody is asked to sign in.
  await page.waitForTimeout(5000)
  assert.equal(await page.getByRole('button', { name: 'Log in' }).isVisible(), false)
})

test('a forced logout takes the user and their data from the phone', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await seeProfile(page, 'collector')

  const thisBuild = JSON.stringify({ versionName: '1.0.0', versionCode: '1' })
  await app.control('config', { force_logout_version_android: thisBuild })
  await page.reload()
  await page.getByRole('button', { name: 'Log in' }).waitFor()
  assert.equal(await page.getByText('collector', { exact: true }).isVisible(), false)
})
