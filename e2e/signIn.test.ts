import assert from 'node:assert/strict'
import { test } from 'node:test'
import { button, leaveBy, openTab, sheetGone, shown } from './steps.ts'
import { assertAccessible, logIn, logOut, prepareApp } from './support.ts'

const app = prepareApp()

test('a person signs up and refuses to be measured, signs in, sees their data, stays signed in, and signs out', async () => {
  const page = await app.open()
  await page.getByText('Unlock the ultimate record collecting experience').waitFor()
  await assertAccessible(page)
  const signUpPage = await leaveBy(page, 'Sign up')
  for (const [label, value] of Object.entries({
    Username: 'first_press',
    Email: 'me@x.example',
    Password: 'inner groove',
  }))
    await signUpPage.getByLabel(label).fill(value)
  await button(signUpPage, 'Create account').click()
  await button(page, 'Decline').click()
  await shown(page, 'first_press')

  await openTab(page, 'Profile')
  await button(page, 'Settings').click()
  await button(page, /^Privacy/).click()
  const mayMeasure = (checked: boolean) => page.getByRole('switch', { name: 'Performance', checked })
  await button(page, /^Manage cookie preferences/).click()
  await mayMeasure(false).click()
  await button(page, 'Save').click()
  await sheetGone(page)
  await button(page, /^Manage cookie preferences/).click()
  await mayMeasure(true).waitFor()
  await button(page, 'Save').click()
  await sheetGone(page)
  await openTab(page, 'Profile')
  await logOut(page)

  await logIn(page, 'collector')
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

test('who blocks windows is told so when signing in', async () => {
  const page = await app.open()
  // An extension lets each window open, and closes it.
  await page.evaluate(() => {
    const open = window.open.bind(window)
    window.open = (...given) => {
      const opened = open(...given)
      opened?.close()
      return opened
    }
  })
  await button(page, 'Log in').click()
  await shown(page, /^The sign-in window did not open/)
})
