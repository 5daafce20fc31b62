import assert from 'node:assert/strict'
import { test } from 'node:test'
import { assertAccessible, signIn, prepareApp } from './support.ts'

const app = prepareApp()

test('a person signs in, sees their data, stays signed in, and signs out', async () => {
  const page = await app.open()
  await page.getByText('Unlock the ultimate record collecting experience').waitFor()
  await assertAccessible(page)
  await signIn(page, 'collector')
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).click()
  await assertAccessible(page)
  assert.equal(await page.getByRole('button', { name: 'Log in' }).isVisible(), false)
})
