import assert from 'node:assert/strict'
import { test } from 'node:test'
import { assertAccessible, logOut, signIn, prepareApp } from './support.ts'

const app = prepareApp()

test('a person signs in, sees their data, stays signed in, and signs out', async () => {
  const page = await app.open()
  await page.getByText('Unlock the ultimate record collecting experience').waitFor()
  await assertAccessible(page)
  await signIn(page, 'collector')
  const ownName = page.getByText('collector', { exact: true })
  await ownName.first().waitFor()
  await assertAccessible(page)

  await page.reload()
  await ownName.first().waitFor()
  await logOut(page)
  await ownName.first().waitFor({ state: 'detached' })
  await page.reload()
  await page.getByRole('button', { name: 'Sign up' }).waitFor()
  assert.equal(await ownName.count(), 0)
})
