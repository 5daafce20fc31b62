import assert from 'node:assert/strict'
import { test } from 'node:test'
import { followLink, shownOnce } from './steps.ts'
import { prepareApp, signIn } from './support.ts'

const app = prepareApp()

test('a link that opens the app waits for the sign-in, and back leads home', async () => {
  const page = await app.open('/release/7200002-Some-Title')
  // On a phone the end of the sign-in comes as a link too.
  await page.getByRole('button', { name: 'Log in' }).waitFor()
  await followLink(page, '/signed-in?code=1&state=2')
  await signIn(page, 'collector')
  await shownOnce(page, 'Version of Untitled White Label')
  await page.goBack()
  await shownOnce(page, 'Search Vellomi')
})

test('the return from a payment of somebody else opens the home and says so, and nonsense opens the home', async () => {
  const page = await app.open('/no/such/page')
  await signIn(page, 'collector')
  await shownOnce(page, 'Search Vellomi')
  await page.goto(new URL('/?link=dozavovive://paypal/success?purchaseId=5', page.url()).href)
  await shownOnce(page, /^This payment can't be completed here/)
  await shownOnce(page, 'Search Vellomi')
})

/** The title of listing 3007734. */
const LISTED = 'La Nuit sans sommeil'

test('links open their screens, and nonsense opens nothing', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  const cartAdditions: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/cart/item')) cartAdditions.push(request.url())
  })
  await followLink(page, 'dozavovive://widget/search')
  await page.getByRole('searchbox').waitFor()
  const targets = [
    ['/sell/orders?x=1', 'Selling'],
    ['/nonsense/1', 'Selling'],
    ['https://elsewhere.example/master/1', 'Selling'],
    ['/marketplace/offers', 'No offers received yet'],
    ['/sell/cart?add=0', 'Cart'],
    ['/sell/cart?add=3007734', LISTED],
    ['/sell/item/3007734', 'Seller information'],
    ['/mywantlist', '300 items'],
    ['/wantlist?user=seller', 'Wantlist by seller'],
    ['/user/hidden_shelf', 'hidden_shelf'],
    ['/master/7100000-Title', 'See all 1,000 versions'],
    ['dozavovive://widget/item/7200002', 'Version of Untitled White Label'],
    ['dozavovive://widget/scan', 'Barcode scanner'],
  ] as const
  for (const [address, screen] of targets) {
    await followLink(page, address)
    await page.getByText(screen, { exact: true }).filter({ visible: true }).first().waitFor()
  }
  assert.equal(cartAdditions.length, 1)
})

test('each tab keeps its screens; its button brings back the first', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Close' }).click()
  const tab = (name: string) => page.getByRole('tab', { name })

  // Without an account the other tabs only offer to sign in.
  await tab('Profile').click()
  await signIn(page, 'newcomer')
  await tab('Profile').click()
  await shownOnce(page, 'My public profile')
  await followLink(page, '/sell/orders')
  await page.getByRole('button', { name: 'Back' }).waitFor()
  await page.getByRole('heading', { name: 'Selling' }).waitFor()
  await tab('Explore').click()
  await shownOnce(page, 'Search Vellomi')
  await tab('Profile').click()
  await page.getByRole('button', { name: 'Back' }).waitFor()
  await page.getByRole('heading', { name: 'Selling' }).waitFor()
  await tab('Profile').click()
  await shownOnce(page, 'My public profile')
  assert.equal(await page.getByRole('button', { name: 'Back' }).isVisible(), false)
})

test('a hundred screens opened and closed leave nothing behind', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Close' }).click()
  const browser = await page.context().newCDPSession(page)

  const openAndClose = async (screens: number) => {
    for (let i = 0; i < screens; i++) {
      await page.getByTestId('discover-album-card-0').first().click()
      await page.getByTestId('home-screen-albums-view').waitFor({ state: 'hidden' })
      await page.goBack()
    }
    await page.getByTestId('home-screen-albums-view').waitFor()
    await browser.send('HeapProfiler.collectGarbage')
    return browser.send('Memory.getDOMCounters')
  }

  const before = await openAndClose(10)
  const after = await openAndClose(100)
  assert.ok(after.nodes - before.nodes < 100, `${after.nodes - before.nodes} elements are left`)
  const listeners = after.jsEventListeners - before.jsEventListeners
  assert.ok(listeners < 100, `${listeners} listeners are left`)
})
