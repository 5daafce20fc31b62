import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { changeAddress } from '../world/community.ts'
import { countries, isCountry, regionsOf } from '../world/countries.ts'
import { currencies, currencyName, currencySymbol } from '../world/prices.ts'
import type { Address } from '../world/types.ts'
import { ownUser } from './access.ts'

export const settingsRoutes: Route[] = [
  [
    'GET',
    '/settings/currencies',
    () =>
      ok(
        currencies.map((code) => ({
          abbreviation: code,
          name: currencyName(code),
          symbol: currencySymbol(code),
        })),
      ),
  ],
  ['GET', '/settings/countries', () => ok(countries)],
  ['GET', '/settings/countries/:code/regions', listRegions],
  ['GET', '/users/:name/settings/buyer/address', (request) => ok(addressRecord(ownUser(request).address))],
  ['PUT', '/users/:name/settings/buyer/address', saveAddress],
]

function listRegions({ params }: Request) {
  const regions = regionsOf(params['code'] ?? '')
  if (!regions) throw new HttpError(404, 'There is no country with this code.')
  return ok(regions.map((name) => ({ name })))
}

/** Phone numbers are sent as numbers if that keeps every digit; 0 means none. */
const phoneNumber = (phone: string) => (String(Number(phone)) === phone ? Number(phone) : phone || 0)

const addressRecord = (address: Address) => ({
  name: address.name,
  address1: address.address1,
  address2: address.address2,
  city: address.city,
  country: address.country,
  state: address.state,
  postal_code: address.postalCode,
  phone: phoneNumber(address.phone),
  paypal_email: address.paypalEmail,
  buyer_policy: address.acceptsBuyerPolicy,
})

const line = z.string().trim().max(200)

const addressBody = z
  .object({
    name: line,
    address1: line,
    address2: line,
    city: line,
    country: line.refine((name) => name === '' || isCountry(name), 'Unknown country'),
    state: line,
    postal_code: line,
    phone: z.union([z.number().int().min(0), line, z.null()]),
    paypal_email: z.union([z.literal(''), z.email()]),
    buyer_policy: z.boolean(),
  })
  .partial()

function saveAddress(request: Request) {
  const user = ownUser(request)
  const { postal_code, phone, paypal_email, buyer_policy, ...lines } = checked(addressBody, request.body)
  changeAddress(user, {
    ...lines,
    ...(postal_code !== undefined && { postalCode: postal_code }),
    ...(phone !== undefined && { phone: phone ? String(phone) : '' }),
    ...(paypal_email !== undefined && { paypalEmail: paypal_email }),
    ...(buyer_policy !== undefined && { acceptsBuyerPolicy: buyer_policy }),
  })
  return ok(addressRecord(user.address))
}
