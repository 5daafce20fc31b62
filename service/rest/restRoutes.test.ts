import assert from 'node:assert/strict'
import { after, afterEach, before, it } from 'node:test'
import { startService } from '../startService.ts'
import { createTestClient } from '../testClient.ts'

let service: Awaited<ReturnType<typeof startService>>
let client: ReturnType<typeof createTestClient>
const tokens: Record<string, string> = {}
before(async () => {
  service = await startService()
  client = createTestClient(service.address)
  for (const name of ['collector', 'seller', 'newcomer']) tokens[name] = await client.signIn(name)
})
after(() => service.stop())
afterEach(() => client.call('POST', '/_control/reset'))

const call = (name: string, method: string, path: string, body?: unknown) =>
  client.call(method, `/v3${path}`, { token: tokens[name], body })

/** The reply's body. Fails if the request does not succeed. */
async function ask(name: string, method: string, path: string, body?: unknown) {
  const reply = await call(name, method, path, body)
  assert.ok(reply.status < 300, `${method} ${path}: ${reply.status} ${reply.body?.message}`)
  return reply.body
}

const ids = (records: { id: number | string }[]) => records.map(({ id }) => id)

async function listForSale(fields: object = {}) {
  const release = [...service.world.releases.values()].find(({ blockedFromSale }) => !blockedFromSale)
  assert(release)
  const form = { condition: 'Very Good (VG)', sleeve_condition: 'Generic', price: '12.50', weight: 'auto' }
  const { listing_id } = await ask('seller', 'POST', '/marketplace/listings', {
    release_id: release.id,
    ...form,
    ...fields,
  })
  return { id: Number(listing_id), release }
}

it('carries out a sale, from the listing and the payment to the refund', async () => {
  const { id, release } = await listForSale({ comments: 'Plays well', external_id: 'Box 7' })
  const search = () => ask('collector', 'GET', `/marketplace/search?release_id=${release.id}&per_page=100`)
  assert.ok(ids((await search()).items).includes(id))
  const shown = await ask('collector', 'GET', `/marketplace/listings/${id}`)
  assert.deepEqual([shown.comments, shown.external_id], ['Plays well', undefined])

  for (const name of ['collector', 'newcomer']) await ask(name, 'POST', '/cart/item', { item_id: id })
  const inCart = async () => {
    const { items } = await ask('collector', 'GET', '/cart/pages?per_page=5&page=1')
    return items.find((order: { seller: { username: string } }) => order.seller.username === 'seller')
  }
  const cart = await inCart()
  const checkout = await ask('collector', 'GET', '/cart/seller/seller')
  assert.deepEqual(cart.shipping_methods, checkout.shipping_methods)

  const purchase = await ask('collector', 'POST', '/purchases', {
    seller_uid: checkout.seller.uid,
    shipping_method: checkout.shipping_methods[0].method_id,
    payment_method: checkout.payment_methods[0],
    instructions: '',
  })
  const [method] = cart.shipping_methods
  assert.equal(
    purchase.total.value.toFixed(2),
    (12.5 + method.price.value + method.tax[0].price.value).toFixed(2),
  )
  assert.equal(await inCart(), undefined)
  assert.ok(!ids((await search()).items).includes(id))
  const gone = await ask('newcomer', 'GET', '/marketplace/modified-cart?per_page=100&page=1')
  assert.deepEqual(ids(gone.releases), [release.id])
  const { items } = await ask('collector', 'GET', '/purchases?status=Invoice%20sent&sort=created')
  assert.equal(items[0].id, purchase.id)
  const order = () => ask('seller', 'GET', `/marketplace/orders/${purchase.id}`)
  assert.equal((await order()).items[0].private_comments, 'Box 7')

  const links = {
    return_url: `dozavovive://paypal/success?purchaseId=${purchase.id}`,
    cancel_url: `dozavovive://paypal/failure?purchaseId=${purchase.id}`,
  }
  const total_amnt = purchase.total.value
  const payment = await ask('collector', 'POST', `/payment/${purchase.id}/create`, { total_amnt, ...links })
  const capture = () => call('collector', 'POST', `/payment/${purchase.id}/capture`, { total_amnt })
  assert.equal((await capture()).status, 422)
  const approved = await fetch(payment.urls.approve.href, { method: 'POST' })
  assert.ok((await approved.text()).includes(`${links.return_url}&amp;token=`))
  assert.equal((await capture()).status, 200)
  assert.equal((await capture()).body.code, 'ORDER_ALREADY_CAPTURED')

  assert.equal((await ask('seller', 'GET', `/marketplace/orders/${purchase.id}/refund`)).eligible, true)
  await ask('seller', 'POST', `/marketplace/orders/${purchase.id}`, { status: 'Shipped' })
  const rated = { rating: 'positive', comment: 'Well packed' }
  await ask('collector', 'POST', `/purchases/${purchase.id}/feedback`, rated)
  assert.equal((await call('collector', 'POST', `/purchases/${purchase.id}/feedback`, rated)).status, 422)
  const feedback = await ask('collector', 'GET', '/users/seller/feedback/seller?rating=positive')
  assert.deepEqual([feedback.items[0].comment, feedback.items[0].user.username], ['Well packed', 'collector'])

  const { uri } = await order()
  const page = await fetch(`${uri}?prompt_refund=true&return_url=dozavovive://order/1/refund`, {
    method: 'POST',
  })
  assert.match(await page.text(), /href="dozavovive:\/\/order\/1\/refund"/)
  assert.equal((await ask('collector', 'GET', `/purchases/${purchase.id}`)).status, 'Refund Sent')
})

it('turns an accepted offer into an order at that price, and declines the others', async () => {
  const { id } = await listForSale({ allow_offers: true })
  const offer = (price: number) => ({ id, offer_price: price, note_to_seller: 'Would you?' })
  // The parcel would have nowhere to go.
  assert.equal((await call('newcomer', 'POST', '/offers/seller', offer(8))).status, 422)
  await ask('newcomer', 'PUT', '/users/newcomer/settings/buyer/address', { name: 'Ann', address1: 'Ring 1' })
  await ask('newcomer', 'POST', '/offers/seller', offer(8))
  const { id: offerId } = await ask('collector', 'POST', '/offers/seller', offer(10))
  assert.equal((await call('collector', 'PUT', `/offers/${offerId}/accept`)).status, 404)
  await ask('seller', 'PUT', `/offers/${offerId}/accept`)
  const { items } = await ask('collector', 'GET', '/purchases?sort=created')
  assert.equal(items[0].price.value, 10)
  assert.equal(items[0].status, 'Invoice Sent')
  const declined = await ask('newcomer', 'GET', '/offers/buyer?status=Declined&per_page=10')
  assert.equal(declined.items.length, 1)
})

it('asks for no payment before the shipping price is known', async () => {
  const { orders } = await ask('seller', 'GET', '/marketplace/orders?status=New%20Order&per_page=100')
  const { id } = orders.find(
    ({ shipping }: { shipping: { value: number | null } }) => shipping.value === null,
  )
  const change = (body: object) => call('seller', 'POST', `/marketplace/orders/${id}`, body)
  assert.equal((await change({ status: 'Invoice Sent' })).status, 422)
  assert.equal((await change({ shipping: '5' })).body.status, 'Invoice Sent')
})

it('does not offer a copy again that its seller calls unavailable', async () => {
  const { orders } = await ask('seller', 'GET', '/marketplace/orders?status=New%20Order&per_page=100')
  const [{ id, items }] = orders
  await ask('seller', 'POST', `/marketplace/orders/${id}`, { status: 'Cancelled (Item Unavailable)' })
  assert.equal((await ask('seller', 'GET', `/marketplace/listings/${items[0].id}`)).status, 'Draft')
})

it('delivers a message, and keeps the mailboxes of both users apart', async () => {
  const unread = async () => (await ask('seller', 'GET', '/users/seller')).num_unread
  const before = await unread()
  const text = 'Is the <b>sleeve</b> complete?'
  const message = { recipient: 'Seller', subject: 'A question', body: text }
  assert.equal((await call('collector', 'POST', '/messages', message)).status, 204)
  assert.equal(await unread(), before + 1)

  const newest = async (name: string, folder: string) =>
    (await ask(name, 'GET', `/messages?folder=${folder}&unread_only=false&page=1&per_page=20`)).items[0]
  const received = await newest('seller', 'inbox')
  const sent = await newest('collector', 'sent')
  assert.equal(received.body, '<p>Is the &lt;b&gt;sleeve&lt;/b&gt; complete?</p>')
  assert.deepEqual([received.from_user.username, received.read, sent.read], ['collector', false, true])

  // The app may send ids as texts.
  await ask('seller', 'PUT', '/messages', { ids: [String(received.id)], deleted: true })
  assert.equal(await unread(), before)
  assert.equal((await newest('seller', 'trash')).id, received.id)
  assert.equal((await newest('collector', 'sent')).id, sent.id)
  assert.equal((await call('collector', 'GET', `/messages/${received.id}`)).status, 404)
  const mixed = { ids: [sent.id, received.id], deleted: true }
  assert.equal((await call('collector', 'PUT', '/messages', mixed)).status, 404)
  assert.equal((await newest('collector', 'sent')).id, sent.id)
})

it('names what is wrong with bad input, and changes nothing', async () => {
  const own = await listForSale()
  const { id } = await listForSale()
  const [foreign] = await ask('collector', 'GET', '/purchases?sort=created').then(({ items }) => items)
  const grades = { release_id: own.release.id, condition: 'Mint (M)', sleeve_condition: 'Mint (M)' }
  const cases: [status: number, name: string, method: string, path: string, body?: unknown][] = [
    [401, 'nobody', 'GET', '/cart/pages'],
    [400, 'seller', 'POST', '/marketplace/listings', { ...grades, price: 'a lot' }],
    [400, 'seller', 'POST', '/marketplace/listings', { ...grades, price: 0 }],
    [400, 'seller', 'POST', '/marketplace/listings', { ...grades, price: 5, condition: 'Generic' }],
    [404, 'seller', 'POST', '/marketplace/listings', { ...grades, price: 5, release_id: 1 }],
    [403, 'collector', 'DELETE', `/marketplace/listings/${id}`],
    [422, 'seller', 'POST', '/cart/item', { item_id: id }],
    [404, 'collector', 'POST', '/cart/item', { item_id: 1 }],
    [422, 'collector', 'POST', '/offers/seller', { id, offer_price: 1 }],
    [400, 'collector', 'POST', '/purchases', { seller_uid: 'x' }],
    [404, 'newcomer', 'GET', `/purchases/${foreign.id}`],
    [404, 'collector', 'GET', `/marketplace/orders/${foreign.id}`],
    [400, 'collector', 'GET', '/purchases?status=Lost'],
    [400, 'collector', 'GET', '/messages?folder=attic'],
    [404, 'collector', 'POST', '/messages', { recipient: 'nobody at all', subject: 'Hi', body: 'Hello' }],
    [400, 'collector', 'PUT', '/messages', { ids: [] }],
    [422, 'collector', 'POST', '/users/collector/friends', { username: 'collector' }],
    [403, 'newcomer', 'PUT', '/users/collector/settings/buyer/address', { name: 'Mine' }],
    [400, 'newcomer', 'PUT', '/users/newcomer/settings/buyer/address', { country: 'Atlantis' }],
    [404, 'newcomer', 'GET', '/settings/countries/XX/regions'],
    [400, 'newcomer', 'POST', `/releases/${own.release.id}/reviews`, { comment: ' ' }],
    [
      400,
      'collector',
      'POST',
      `/payment/${foreign.id}/create`,
      {
        total_amnt: foreign.total.value,
        return_url: 'javascript:alert(1)',
        cancel_url: 'https://evil.example',
      },
    ],
  ]
  for (const [status, name, method, path, body] of cases) {
    const reply = await call(name, method, path, body)
    assert.equal(reply.status, status, `${method} ${path} ${JSON.stringify(body)}: ${reply.body?.message}`)
    assert.ok(reply.body.message, path)
  }
  const { items } = await ask('collector', 'GET', '/cart/pages')
  assert.equal(items.length, 2)
})
