import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { setItem } from '@/core/storage'
import { userData } from '@/core/userData'
import { banner } from '@/platform/banner'
import { getBuyerAddressFetchSuccess } from '@/state/actions/steps'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { BuyerSettings } from './BuyerSettingsIndex'
import { ShippingAddress } from './ShippingAddress'
import { ShippingInfo } from './ShippingInfo'

jest.mock('@/platform/outside')
jest.mock('@/platform/banner')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const stored = {
  name: 'Ann',
  address1: '1 Mill Lane',
  address2: '',
  city: 'Hull',
  country: 'Atlantis',
  state: 'North',
  postal_code: '123',
  phone: '0401234567',
  paypal_email: 'ann@pay.example',
  buyer_policy: true,
}

const find = (call: RegExp) => requests.find((request) => call.test(request.call))
const sent = () => requests.filter(({ call }) => call.startsWith('PUT')).map(({ body }) => body)
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const shownIn = (label: string) => screen.getByLabelText(label).props['value']
const press = (name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })))

/** A save reads the address once more before it is sent. */
async function save(name: string, status = 200, newest: unknown = stored) {
  await press(name)
  await reply(/GET .*address/, status, newest)
}

const setEvent = (event?: { timeStamp: number }) => void Object.assign(globalThis, { event })

/** Lets the next press come late enough for the buyer to have read a changed address. */
const read = () => setEvent({ timeStamp: performance.now() + 1600 })

function reply(call: RegExp, status: number, data?: unknown) {
  expect(find(call)).toBeDefined()
  return act(() => answer(status, data, find(call)))
}

beforeEach(async () => {
  for (const [clear] of userData) await clear()
  await setItem('buyerPolicyAccepted', true)
})
afterEach(() => setEvent())
afterEach(() =>
  act(async () => {
    while (requests.length) await answer(500)
  }),
)

test('an address that first loads during the save is shown before it is sent, and fills the fields that are still empty', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  expect(screen.getByLabelText('City').props['readOnly']).toBe(true)
  await reply(/GET .*address/, 500)
  expect(screen.getByLabelText('City').props['readOnly']).toBeFalsy()
  type('City', 'Leeds')
  for (const text of ['L', '']) type('Name', text)
  await press('Save address')
  await press('Save address')
  await reply(/GET .*address/, 200, stored)
  expect(sent()).toEqual([])
  read()
  await save('Save address')
  expect(sent()).toEqual([{ ...stored, city: 'Leeds' }])
  await reply(/PUT/, 422, { message: 'No.' })
  expect(shownIn('City')).toBe('Leeds')

  await save('Save address')
  await reply(/PUT/, 200, {})
  expect(shownRoute()?.name).toBe('Beneath')
})

test('the regions are those of the last country picked, whichever reply comes last', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  await reply(/countries$/, 200, [
    { name: 'Canada', code: 'CA' },
    { name: 'Mexico', code: 'MX' },
  ])
  for (const name of [/^Country/, 'Canada', /^Country/, 'Mexico']) await press(name)
  await reply(/MX/, 200, [{ name: 'Sonora' }])
  await reply(/CA/, 200, [{ name: 'Yukon' }])

  for (const name of ['Region/State, Select Region/State', 'Sonora']) await press(name)
  await save('Save address')
  expect(sent()).toEqual([{ ...stored, country: 'Mexico', state: 'Sonora' }])
})

test.each([
  ['an emptied e-mail is erased', 200, '', [{ ...stored, paypal_email: '' }]],
  ['a wrong e-mail is not sent', 200, 'ann@', []],
  ['nothing is sent in place of an address that could not be loaded', 500, 'a@b.example', []],
])('contact details: %s', async (_, status, email, bodies) => {
  await renderScreen(ShippingInfo, { user: 'ann' })
  await reply(/GET .*address/, status, stored)
  type('Email (optional)', email)
  if (bodies.length) await save('Save shipping info', status)
  else await press('Save shipping info')
  expect(sent()).toEqual(bodies)
})

test('a save without anything to save is not sent; what was saved stays when the reload fails', async () => {
  await renderScreen(ShippingInfo, { user: 'ann' })
  await reply(/GET .*address/, 500)
  await save('Save shipping info', 500)
  expect(sent()).toEqual([])
  await press('Retry')
  await reply(/GET .*address/, 200, stored)

  type('Email (optional)', 'a@b.example')
  await save('Save shipping info')
  await reply(/PUT/, 200, {})
  await reply(/GET .*address/, 500)
  expect(store.getState().buyerAddress.buyerAddressData).toEqual({ ...stored, paypal_email: 'a@b.example' })
})

test('the form for all details names what is missing, and says nothing of the buyer policy', async () => {
  await renderScreen(BuyerSettings, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  type('Full Name', '')
  await press('Save changes')
  screen.getByText('Name is required')

  type('Full Name', 'Ann')
  await save('Save changes')
  expect(sent()).toEqual([{ ...stored, buyer_policy: undefined }])
  await reply(/PUT/, 200, {})
  expect(shownRoute()?.name).toBe(ROUTES.ACCOUNT_PROFILE)
})

const moved = { ...stored, address1: '2 New Street', paypal_email: 'new@pay.example' }

test.each([
  ['that was saved elsewhere meanwhile', 200, moved],
  ['that can’t be read again', 500, stored],
])('a change of the phone number alone leaves the address %s', async (_, status, kept) => {
  await renderScreen(ShippingInfo, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  type('Phone number (optional)', '6175550123')
  await save('Save shipping info', status, moved)
  expect(sent()).toEqual([{ ...kept, phone: 6175550123 }])
})

test('an address that was saved elsewhere meanwhile is shown before a line of it is changed', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  type('Address line 2', 'Flat 3')
  const moved = { ...stored, address1: '2 New Street', city: 'York' }
  await save('Save address', 200, moved)
  expect(sent()).toEqual([])
  expect(jest.mocked(banner.show).mock.lastCall?.[0].message).toMatch(/^Your .* Ann, 2 New Street, York/)
  expect(['Address line 1', 'Address line 2', 'City'].map(shownIn)).toEqual([
    '2 New Street',
    'Flat 3',
    'York',
  ])
  // On a slow network: pressed before anybody can have read the new address.
  await press('Save address')
  read()
  await reply(/GET .*address/, 200, moved)
  expect(sent()).toEqual([])

  read()
  await save('Save address', 200, moved)
  expect(sent()).toEqual([{ ...moved, address2: 'Flat 3' }])
})

test('an address that the page has not shown is not saved unseen, even if nothing was changed', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  const elsewhere = { ...stored, city: 'York' }
  await save('Save address', 200, elsewhere)
  expect(sent()).toEqual([])
  expect(shownIn('City')).toBe('York')
  // A second tap, before anybody can have read the address.
  await save('Save address', 200, elsewhere)
  expect(sent()).toEqual([])

  read()
  await save('Save address', 200, elsewhere)
  expect(sent()).toEqual([elsewhere])
})

test('an address that the service already holds, without the space at its end, is saved without a question', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  type('City', 'York ')
  await save('Save address', 200, { ...stored, city: 'York' })
  expect(sent()).toEqual([{ ...stored, city: 'York ' }])
})

test('a save keeps what the save before it has changed, even if the page of that one was left at once', async () => {
  await renderScreen(ShippingAddress, { route: ROUTES.SHIPPING_ADDRESS, user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  type('City', 'Leeds')
  await press('Save address')
  screen.unmount()
  await renderScreen(ShippingInfo, { user: 'ann' })
  await press('Save shipping info')
  while (find(/GET .*address/)) await reply(/GET .*address/, 200, stored)
  const moved = { ...stored, city: 'Leeds' }
  expect(sent()).toEqual([moved])

  await reply(/PUT/, 200, {})
  while (find(/GET .*address/)) await reply(/GET .*address/, 200, moved)
  expect(sent()).toEqual([moved])
})

test('an address that is refused after its page was left is still there when the page is opened again', async () => {
  const page = { route: ROUTES.SHIPPING_ADDRESS, user: 'ann' }
  await renderScreen(ShippingAddress, page)
  await reply(/GET .*address/, 200, stored)
  type('City', 'Leeds')
  await save('Save address')
  screen.unmount()
  await reply(/PUT/, 422, { message: 'No.' })

  await renderScreen(ShippingAddress, page)
  expect(shownIn('City')).toBe('Leeds')
  await reply(/GET .*address/, 200, stored)
  expect([shownIn('City'), shownIn('Name')]).toEqual(['Leeds', 'Ann'])
})

test.each([
  ['could not be loaded', 500],
  ['was another one', 200],
])('an unsaved address stays whole if the saved one %s when it was typed', async (_, status) => {
  const page = { route: ROUTES.SHIPPING_ADDRESS, user: 'ann' }
  await renderScreen(ShippingAddress, page)
  await reply(/GET .*address/, status, stored)
  // An earlier test has left it unclear whether "Leeds" was saved.
  type('City', 'Bath')
  await save('Save address', status)
  if (find(/PUT/)) await reply(/PUT/, 422)
  screen.unmount()

  const moved = { ...stored, address1: '2 New Street', city: 'York' }
  const prepare = () => store.dispatch(getBuyerAddressFetchSuccess(moved))
  await renderScreen(ShippingAddress, { ...page, prepare })
  await reply(/GET .*address/, 200, moved)
  expect(['City', 'Address line 1'].map(shownIn)).toEqual(['Bath', '2 New Street'])
  // The other lines are those of the saved address, which the buyer has not seen yet.
  await save('Save address', 200, moved)
  expect(sent()).toEqual([])
})

test.each([
  ['itself', ShippingAddress, ROUTES.SHIPPING_ADDRESS],
  ['for contact details', ShippingInfo, ROUTES.SHIPPING_INFO],
])(
  'a lost save that the form %s finds done does not come back over a later one',
  async (_, Finder, finder) => {
    const open = async (Form: typeof Finder, route: typeof finder, saved: typeof stored) => {
      await renderScreen(Form, { route, user: 'ann' })
      while (find(/GET .*address/)) await reply(/GET .*address/, 200, saved)
    }
    await open(ShippingAddress, ROUTES.SHIPPING_ADDRESS, stored)
    type('City', 'Bath ')
    await save('Save address')
    await reply(/PUT/, 500)
    await reply(/GET .*address/, 500)
    screen.unmount()

    await open(Finder, finder, { ...stored, city: 'Bath' })
    screen.unmount()
    await open(ShippingAddress, ROUTES.SHIPPING_ADDRESS, { ...stored, city: 'York' })
    expect(shownIn('City')).toBe('York')
  },
)

test.each([
  ['gets the saved region if it is the saved one', stored.country, stored.state],
  ['does not get the region of another one', 'Canada', ''],
])('a country that is chosen before the saved address has loaded %s', async (_, country, state) => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 500)
  await reply(/countries$/, 200, [{ name: country, code: 'CA' }])
  for (const name of [/^Country/, country]) await press(name)
  type('City', 'Ottawa')
  await save('Save address')
  read()
  await save('Save address')
  expect(sent()).toEqual([{ ...stored, city: 'Ottawa', country, state }])
})

test('a region of the new country may have the name of the saved one', async () => {
  await renderScreen(ShippingAddress, { user: 'ann' })
  await reply(/GET .*address/, 200, stored)
  await reply(/countries$/, 200, [{ name: 'Canada', code: 'CA' }])
  for (const name of [/^Country/, 'Canada']) await press(name)
  await reply(/CA/, 200, [{ name: 'North' }])
  for (const name of [/^Region/, 'North']) await press(name)
  type('City', 'Ottawa')
  await save('Save address')
  expect(sent()).toEqual([{ ...stored, city: 'Ottawa', country: 'Canada' }])
})

test.each([
  ['gives way to one that was saved elsewhere since', 200, 'new@pay.example'],
  ['stays if no address could be loaded when it was typed', 500, 'a@b.example'],
])('an unsaved e-mail %s', async (_, status, email) => {
  const page = { route: ROUTES.SHIPPING_INFO, user: 'ann' }
  await renderScreen(ShippingInfo, page)
  await reply(/GET .*address/, status, stored)
  type('Email (optional)', 'a@b.example')
  await save('Save shipping info', status)
  if (find(/PUT/)) await reply(/PUT/, 422)
  screen.unmount()

  await renderScreen(ShippingInfo, page)
  while (find(/GET .*address/)) await reply(/GET .*address/, 200, moved)
  expect(shownIn('Email (optional)')).toBe(email)
})
