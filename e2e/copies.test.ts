import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, firstButton, pressDeliberately, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

/** Opens the page of the copies of the newest record. */
async function openCopies(page: Page) {
  await page.getByTestId('collection-release-menu').first().click()
  await button(page, 'View Details').click()
}

async function choose(page: Page, field: string, option: string) {
  await page.getByRole('button', { name: `${field}, ` }).click()
  await button(page, option).click()
}

test('a collector edits a copy, adds another one and removes it', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await openCopies(page)
  await shown(page, '2 copies in your Collection')
  await assertAccessible(page)
  // The list behind this page must not take its 1,200 rows for visible now.
  assert.ok((await page.getByTestId('collection-release-menu').count()) < 100)

  await button(page, /^Actions menu/)
    .first()
    .click()
  await button(page, 'Edit').click()
  await page.getByTestId('star-5').click()
  await choose(page, 'Folder', 'Jazz shelf')
  const notes = page.getByRole('textbox', { name: 'Notes' })
  await notes.fill('Found in the rain')
  await assertAccessible(page)

  // Whoever leaves during the save can edit the copy again when that has ended, and finds what was saved.
  await app.fail({ method: 'POST', path: '/fields/', delay: 1500, times: 1 })
  await button(page, 'Save changes').click()
  await button(page, 'Cancel').click()
  const edit = async () => {
    await firstButton(page, /^Actions menu/).click()
    await button(page, 'Edit').click()
    assert.equal(await notes.inputValue(), 'Found in the rain')
  }
  await edit()
  await notes.fill('Found')
  await button(page, 'Cancel').click()
  await pressDeliberately(button(page, 'Discard changes'))
  await edit()
  await notes.fill('Found in the snow')
  await app.fail({ method: 'POST', path: '/fields/', status: 422, times: 1 })
  await button(page, 'Save changes').click()
  await shown(page, 'Your changes could not be saved. Please try again.')
  assert.equal(await notes.inputValue(), 'Found in the snow')
  await button(page, 'Save changes').dblclick()
  await shown(page, 'Found in the snow')

  // The service returns the same values.
  await button(page, 'Back').click()
  await openCopies(page)
  for (const text of ['My Rating: 5 / 5', 'Folder: Jazz shelf', 'Found in the snow']) await shown(page, text)

  // Whoever is told of the new copy finds it there: taking the add back must not remove an older one.
  await app.fail({ method: 'GET', path: '/collection/releases/', delay: 1000, times: 1 })
  await button(page, 'Add copy').click()
  await shown(page, 'Added another copy')
  assert.ok(await page.getByText('3 copies in your Collection').isVisible())
  await button(page, /^Actions menu/)
    .first()
    .click()
  await button(page, 'Remove from Collection').click()
  await shown(page, '2 copies in your Collection')
  await shown(page, 'Found in the snow')
})

test('a collector sells a copy; what the service refuses is there for the next attempt', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  const openForm = async () => {
    await page.getByTestId('collection-release-menu').first().click()
    await button(page, 'Sell a copy').click()
  }
  const price = page.getByRole('textbox', { name: 'Pricing' })

  await openForm()
  await button(page, 'Save').click()
  await shown(page, 'Please enter a valid price')
  await price.fill('12,50')
  await page.getByRole('checkbox', { name: 'Allow offers' }).click()
  await choose(page, 'Media Condition', 'Mint (M)')
  await choose(page, 'Sleeve Condition', 'Generic')
  await page.getByRole('textbox', { name: 'Listing notes' }).fill('Plays well')
  await assertAccessible(page)

  await app.fail({ method: 'POST', path: '/marketplace/listings', status: 500, times: 1 })
  await button(page, 'Save').click()
  await shown(page, 'Could not create listing')

  const sent: unknown[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/marketplace/listings')) sent.push(request.postDataJSON())
  })
  await openForm()
  // Both taps come before the form has gone.
  await button(page, 'Save').evaluate((save: HTMLElement) => [save.click(), save.click()])
  await shown(page, 'Added listing to Inventory')
  assert.deepEqual(sent, [
    {
      release_id: 3870173,
      condition: 'Mint (M)',
      sleeve_condition: 'Generic',
      price: '12.50',
      comments: 'Plays well',
      external_id: '',
      location: '',
      weight: 'auto',
      format_quantity: 'auto',
      allow_offers: true,
    },
  ])

  await openForm()
  assert.equal(await price.inputValue(), '')
})
