import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { errorText } from '@/core/errorText'
import { logEvent } from '@/core/logEvent'
import { failureMessage, failureStatus, getAPIRequest, type Reply } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { SessionEnded } from '@/core/SessionEnded'
import { sessionMap } from '@/core/sessionMap'
import { getItem, setItem, storage } from '@/core/storage'
import { isIdentity } from '@/core/storedIdentity'
import { bugReporter } from '@/platform/bugReporter'
import { showSuccessMessage } from '@/utils/banners'
import { inPlainDigits } from '@/utils/readAmount'
import { recordOf } from '@/utils/record'
import { tellChanged } from '../changes'
import type { BuyerAddress, UserProfile } from '../records'
import { get, post, put, request, type Thunk } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { areAll, hasValue, hasValues } from '../write'

// Identity and profile

/** Whose profile has been asked for in this session. */
const askedProfiles = sessionMap<string, true>()

export const getUserProfile = request({
  send: (userName: string) => {
    askedProfiles.set(userName, true)
    return get(address('/users/{userName}', { userName }))
  },
  into: slices.userProfileReducer,
  keptByCaller: true,
  result: ({ data }: Reply<UserProfile>) => data,
  after: ({ body: { curr_abbr } }) => {
    // Until a profile has come, prices are asked for in dollars.
    const before = getItem('user_currency') ?? 'USD'
    // Screens read the currency from storage when the profile makes them render.
    void setItem('user_currency', curr_abbr)
    if (curr_abbr) storage.set('userCurrency', curr_abbr)
    else storage.remove('userCurrency')
    if (curr_abbr && before !== curr_abbr) tellChanged(['market'])
  },
})
/** Replaces the profile in the store; nothing is sent. */
export const updateUserProfile = action<Partial<UserProfile>>('UPDATE_USER_PROFILE')
export const clearUserProfile = action('CLEAR_USER_PROFILE')

/**
 * Loads the signed-in user's identity, then the profile, unless the home has asked for that already. Once it resolves,
 * the identity is in the store.
 */
export const getUserIdentity = request({
  send: () => get('/oauth/identity'),
  into: slices.userIdentity,
  after: ({ dispatch, body: identity }) => {
    bugReporter.log.info('getUserIdentity: Successfully fetched user identity')
    // A malformed reply must not overwrite the stored identity.
    if (!isIdentity(identity) || !identity.username) return
    if (!askedProfiles.has(identity.username)) void dispatch(getUserProfile(identity.username))
    // Kept as JSON text, which `setItem` encodes once more.
    void setItem('UserIdentity', JSON.stringify(identity))
  },
  failed: ({ error }) =>
    bugReporter.log.error(
      failureStatus(error) === 401
        ? `getUserIdentity: 401 ERROR on retry - User authentication failed. User may need to re-login. Error: ${errorText(error)}`
        : `getUserIdentity: Failed to fetch user identity - Status: ${failureStatus(error)}. Error: ${errorText(failureMessage(error) ?? error)}`,
    ),
})
export const clearUserIdentity = action('CLEAR_FETCH_USER')
export const setUserLoggedOut = action('USER_LOGGED_OUT')

export const updateUser = request({
  send: ({ userName, requestData }: { userName: string; requestData: Partial<UserProfile> }) =>
    post(address('/users/{userName}', { userName }), requestData),
  into: slices.updateUser,
  inDoubt: {
    place: 'your profile',
    isDone: async ([{ userName, requestData }]) => {
      const { data } = await getAPIRequest<UserProfile>(address('/users/{userName}', { userName }))
      return hasValues({ ...data, userName }, requestData)
    },
  },
  result: ({ status }) => status,
  banner: true,
})

// Lists for the settings

export const getCurrency = request({ send: () => get('/settings/currencies'), into: slices.getCurrency })
export const getCountry = request({ send: () => get('/settings/countries'), into: slices.getCountry })
export const getRegionList = request({
  send: ({ countryCode }: { countryCode: string }) =>
    get(address('/settings/countries/{countryCode}/regions', { countryCode })),
  into: slices.getRegion,
  keptByCaller: true,
  result: ({ data }) => data,
})

export const getUserShippingPolicy = request({
  send: ({ sellerId }: { sellerId: number }) =>
    get(address('/marketplace/shipping/policies', { seller_id: sellerId })),
  into: slices.getUserShippingPolicy,
})

export const getSellerPolicy = request({
  send: (sellerId: number | string) =>
    get(address('/marketplace/shipping/policies', { seller_id: sellerId })),
  into: slices.getSellerPolicy,
  keptByCaller: true,
  result: ({ data }) => data,
})

// The buyer's address

/** The path of the buyer's address, and so the target of its saves. */
export const buyerAddressPath = (userName: string) =>
  address('/users/{userName}/settings/buyer/address', { userName })

export const getBuyerAddress = request({
  send: ({ userName }: { userName: string }) => get(buyerAddressPath(userName)),
  // The address form clears the slice right after a save; that must not cancel the reload.
  into: { ...slices.buyerAddress, voidedBy: [] },
  banner: true,
})
export const clearBuyerAddressData = action('CLEAR_BUYER_ADDRESS')

const ADDRESS_FIELDS = [
  'name',
  'address1',
  'address2',
  'city',
  'country',
  'state',
  'postal_code',
  'phone',
  'paypal_email',
  'buyer_policy',
] as const

type AddressBody = Record<(typeof ADDRESS_FIELDS)[number], BuyerAddress[keyof BuyerAddress] | undefined>

/** Shows what was saved, in case the reload fails. A change of contact details alone makes no address. */
const keepSaved =
  (body: AddressBody): Thunk<void> =>
  (dispatch, getState) => {
    const held = getState().buyerAddress.buyerAddressData
    const saved = Object.fromEntries(Object.entries(body).filter(([, value]) => value !== undefined))
    if (held || body.address1) dispatch(slices.buyerAddress.success({ ...held, ...saved } as BuyerAddress))
  }

/** The buyer's address as the service holds it now. */
export const readBuyerAddress = async (userName: string) =>
  (await getAPIRequest<BuyerAddress>(buyerAddressPath(userName))).data

/** The body of a save, and which of its fields differ from what the service holds. */
function saveOf(change: Partial<BuyerAddress>, held?: BuyerAddress) {
  const body: AddressBody = {
    ...recordOf(ADDRESS_FIELDS, (field) => change[field]),
    phone: phoneToSend(change.phone, held?.phone),
  }
  const changed = ADDRESS_FIELDS.filter((field) => body[field] !== undefined && body[field] !== held?.[field])
  return { body, changed }
}

/** Returns what to save, or throws a `NotSent`. `held` is what the service holds now, if that could be read. */
type AddressChoice = (held: BuyerAddress | undefined) => Partial<BuyerAddress>
type AddressSave = [userName: string, save: ReturnType<typeof saveOf>, choose: AddressChoice]

const saveAddress = request({
  send: (...[userName, { body }]: AddressSave) => put(buyerAddressPath(userName), body),
  // Another form or device may have saved an address since the page was opened.
  first: async (userName, _, choose): Promise<AddressSave> => {
    const session = currentSession()
    const held = await readBuyerAddress(userName).catch(() => undefined)
    if (session !== currentSession()) throw new SessionEnded()
    return [userName, saveOf(choose(held), held), choose]
  },
  into: slices.shippingInformation,
  inDoubt: {
    place: 'your shipping details',
    // What shipping costs, and who ships at all.
    changes: ['market'],
    isDone: async ([userName, { body, changed }]) => {
      const held = await readBuyerAddress(userName)
      return areAll(changed.map((field) => hasValue(held[field], body[field])))
    },
  },
  after: ({ dispatch, args: [userName, { body, changed }] }) => {
    void logEvent(AnalyticsGeneralEventKey.SHIPPING_ADDRESS_UPDATE, { content_type: changed.join(',') })
    showSuccessMessage('Shipping details saved!')
    dispatch(keepSaved(body))
    void dispatch(getBuyerAddress({ userName }))
  },
  result: () => true,
  banner: true,
  changesOrders: 'correction',
})

/** Saves the whole address. Given a navigation, it goes back on success. */
export const updateShippingAddress =
  (
    { userName, ...change }: Partial<BuyerAddress> & { userName: string },
    navigation?: { goBack(): void },
    choose: AddressChoice = () => change,
  ): Thunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const isSaved = await dispatch(saveAddress(userName, saveOf(change), choose))
    if (isSaved) navigation?.goBack()
    return isSaved
  }
export const clearShippingAddress = action('CLEAR_UPDATE_SHIPPING_DETAILS')

/**
 * The service stores phones as numbers, 0 for none. An unchanged one is sent as loaded; a typed one is sent as
 * a number if that loses nothing, and as text otherwise ("0401234", "6175550123x12").
 */
export function phoneToSend(phone: BuyerAddress['phone'] | undefined, loaded?: BuyerAddress['phone']) {
  if (loaded !== undefined && String(phone) === String(loaded)) return loaded
  if (typeof phone !== 'string') return phone
  // The zero in "+44 (0)20" is dialled only within the country.
  const plain = inPlainDigits(phone)
    .replace(/(\+.*)\(0\)/, '$1')
    .replace(/[\s()+./\p{Pd}\p{Cf}]/gu, '')
  return /^([1-9]\d{0,14})?$/.test(plain) ? Number(plain) : plain
}
