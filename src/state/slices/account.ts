import type {
  BuyerAddress,
  Country,
  Currency,
  Region,
  ShippingPolicies,
  UserIdentity,
  UserProfile,
} from '../records'
import { blank, extend, fields, none, single } from '../slice'

const profile = single(fields('getUserProfile', 'Success'), 'GET_USER_PROFILE', blank<UserProfile>(), {
  startsLoading: true,
  clear: 'CLEAR_USER_PROFILE',
  replacedBy: 'UPDATE_USER_PROFILE',
})

export const account = {
  userIdentity: extend(
    single(fields('userIdentity', 'Success'), 'USER_FETCH', none<UserIdentity>(), {
      clear: 'CLEAR_FETCH_USER',
    }),
    { userloggedIn: false },
    {
      USER_FETCH_SUCCESS: () => ({ userloggedIn: true }),
      USER_LOGGED_OUT: () => ({ userloggedIn: false }),
    },
  ),

  userProfileReducer: extend(
    profile,
    {},
    {
      UPDATE_USER_PROFILE: (_, record: Partial<UserProfile>) => ({
        getUserProfileLoading: false,
        getUserProfileSuccess: record,
        getUserProfileError: '',
      }),
    },
  ),

  updateUser: single(fields('updateUser', 'Data'), 'UPDATE_USER_PROFILE', none<unknown>(), {
    startsLoading: true,
  }),

  buyerAddress: single(fields('buyerAddress', 'Data'), 'BUYER_ADDRESS_FETCH', none<BuyerAddress>(), {
    clear: 'CLEAR_BUYER_ADDRESS',
  }),

  shippingInformation: single(
    fields('shippingAddress', 'Data'),
    'UPDATE_SHIPPING_DETAILS',
    none<Partial<BuyerAddress>>(),
    { clear: 'CLEAR_UPDATE_SHIPPING_DETAILS' },
  ),

  getUserShippingPolicy: single(
    fields('getUserShippingPolicy', 'Success'),
    'GET_SELLER_SHIPPING_POLICY',
    none<ShippingPolicies>(),
  ),

  getCurrency: single(fields('getCurrency', 'Success'), 'GET_CURRENCY', none<Currency[]>()),
  getCountry: single(fields('getCountry', 'Success'), 'GET_COUNTRY', none<Country[]>()),
  getRegion: single(fields('getRegion', 'Success'), 'GET_REGION', none<Region[]>()),
}
