import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, noContent, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { addListing, changeListing, gradeTexts, listingStatusTexts } from '../world/market.ts'
import { convert, formatMoney, rounded } from '../world/prices.ts'
import { artistText, mainLabel, searchable, searchText } from '../world/releases.ts'
import { shopOf } from '../world/shops.ts'
import type { Condition, Listing, ListingStatus, Release, Seller } from '../world/types.ts'
import { namedUser, pathNumber, signedIn } from './access.ts'
import { listingParts, listingRecord } from './marketRecords.ts'
import { paged, sorted } from './paging.ts'
import { restUrl } from './records.ts'

export const listingRoutes: Route[] = [
  ['GET', '/users/:name/inventory', listInventory],
  ['POST', '/marketplace/listings', createListing],
  ['GET', '/marketplace/listings/:id', showListing],
  ['POST', '/marketplace/listings/:id', editListing],
  ['DELETE', '/marketplace/listings/:id', deleteListing],
  ['GET', '/marketplace/shipping/policies', listPolicies],
]

/** The wire value for a text that the app shows, such as "Very Good (VG)". */
const keyOf = <Key extends string>(texts: Record<Key, string>, text: string) =>
  (Object.keys(texts) as Key[]).find((key) => texts[key].toLowerCase() === text.toLowerCase())

function listInventory(request: Request) {
  const { world, query, user } = request
  const owner = namedUser(request)
  const status = query.get('status') || 'For Sale'
  const wanted = status === 'All' ? null : keyOf(listingStatusTexts, status)
  if (wanted === undefined) throw new HttpError(400, `There is no listing status "${status}".`)
  const words = searchable(query.get('q') || query.get('query') || '')
    .split(/\s+/)
    .filter(Boolean)

  const copies = [...world.listings.values()].flatMap((listing) => {
    if (listing.seller !== owner.username || listing.status === 'DELETED') return []
    if (wanted && listing.status !== wanted) return []
    // Everybody else sees what is for sale, and nothing more.
    if (user !== owner && listing.status !== 'FOR_SALE') return []
    const parts = listingParts(request, listing)
    return parts && words.every((word) => searchText(world, parts.release).includes(word)) ? [parts] : []
  })
  const ordered = sorted<(typeof copies)[number]>(
    request,
    copies,
    {
      listed: ({ listing }) => Date.parse(listing.posted),
      price: ({ listing }) => convert(listing.price, 'USD').amount,
      item: ({ release }) => release.title,
      artist: ({ release }) => artistText(world, release.artists),
      label: ({ release }) => mainLabel(world, release).name,
      catno: ({ release }) => mainLabel(world, release).catalogNumber,
      status: ({ listing }) => listing.status,
    },
    'listed',
  )
  const { pagination, records } = paged(request, ordered, ({ listing, release, seller }) =>
    listingRecord(request, listing, release, seller),
  )
  return ok({ pagination, listings: records })
}

function existingListing(request: Request) {
  const listing = request.world.listings.get(pathNumber(request, 'id'))
  const parts = listing && listing.status !== 'DELETED' ? listingParts(request, listing) : undefined
  if (!parts) throw new HttpError(404, 'This listing does not exist or has been removed.')
  return parts
}

function showListing(request: Request) {
  const { listing, release, seller } = existingListing(request)
  if (listing.status !== 'FOR_SALE' && request.user !== seller) {
    throw new HttpError(404, 'This item is no longer for sale.')
  }
  return ok(listingRecord(request, listing, release, seller))
}

function ownListing(request: Request) {
  const parts = existingListing(request)
  if (signedIn(request) !== parts.seller) throw new HttpError(403, 'This listing belongs to somebody else.')
  return parts
}

const mediaGrades = new Set<Condition>([
  'MINT',
  'NEAR_MINT',
  'VERY_GOOD_PLUS',
  'VERY_GOOD',
  'GOOD_PLUS',
  'GOOD',
  'FAIR',
  'POOR',
])

const grade = z.string().transform((text, context) => {
  const key = keyOf(gradeTexts, text)
  if (key && key !== 'NONE') return key
  context.addIssue(`"${text}" is no grade`)
  return z.NEVER
})

/** Prices and weights come as numbers or as the user typed them. */
const amount = z.union([
  z.number(),
  z
    .string()
    .regex(/^(\d+\.?\d*|\.\d+)$/, 'Must be a number')
    .transform(Number),
])

const listingFields = z.object({
  condition: grade.refine((key) => mediaGrades.has(key), 'Is a grade for sleeves only'),
  sleeve_condition: grade,
  price: amount.refine((price) => price > 0 && price < 1_000_000, 'Must be above 0'),
  comments: z.string().max(1000),
  external_id: z.string().max(255),
  location: z.string().max(255),
  weight: z.union([z.literal('auto'), amount.refine((grams) => grams >= 0 && grams < 100_000)]),
  format_quantity: z.union([z.literal('auto'), z.coerce.number().int().min(0).max(1000)]),
  allow_offers: z.boolean(),
  status: z.enum(['Draft', 'For Sale', 'Expired']),
})
const newListing = listingFields
  .partial()
  .required({ condition: true, price: true })
  .extend({ release_id: z.coerce.number().int() })

const statuses = { Draft: 'DRAFT', 'For Sale': 'FOR_SALE', Expired: 'EXPIRED' } as const

/** The fields that the request contains, under the names that the world uses. */
function changesOf(fields: Partial<z.output<typeof listingFields>>, release: Release, shop: Seller) {
  const { currency } = shop
  const changes: Partial<Listing> = {}
  if (fields.condition !== undefined) changes.mediaCondition = fields.condition
  if (fields.sleeve_condition !== undefined) changes.sleeveCondition = fields.sleeve_condition
  if (fields.price !== undefined) changes.price = { amount: rounded(fields.price, currency), currency }
  if (fields.comments !== undefined) changes.comments = fields.comments
  if (fields.external_id !== undefined) changes.privateComments = fields.external_id
  if (fields.location !== undefined) changes.location = fields.location
  if (fields.weight !== undefined) changes.weight = fields.weight === 'auto' ? release.weight : fields.weight
  if (fields.allow_offers !== undefined) changes.allowOffers = fields.allow_offers
  if (fields.status !== undefined) changes.status = statuses[fields.status]
  if (typeof fields.format_quantity === 'number') changes.formatQuantity = fields.format_quantity
  return changes
}

function createListing(request: Request) {
  const user = signedIn(request)
  const { release_id, ...fields } = checked(newListing, request.body)
  const release = request.world.releases.get(release_id)
  if (!release) throw new HttpError(404, 'Release not found.')
  if (release.blockedFromSale) throw new HttpError(422, 'This release cannot be sold on the marketplace.')
  const shop = shopOf(user)
  if (shop.suspended) throw new HttpError(422, 'Your account is suspended from Marketplace activity.')
  const listing = addListing(request.world, {
    releaseId: release.id,
    seller: user.username,
    price: { amount: 0, currency: shop.currency },
    mediaCondition: 'MINT',
    sleeveCondition: 'NOT_GRADED',
    comments: '',
    privateComments: '',
    location: '',
    weight: release.weight,
    formatQuantity: release.formats[0]?.quantity ?? 1,
    allowOffers: false,
    status: 'FOR_SALE',
    ...changesOf(fields, release, shop),
  })
  return created({
    listing_id: listing.id,
    resource_url: restUrl(request, `/marketplace/listings/${listing.id}`),
  })
}

const editable = new Set<ListingStatus>(['DRAFT', 'EXPIRED', 'FOR_SALE'])

function editListing(request: Request) {
  const { listing, release, seller } = ownListing(request)
  const fields = checked(listingFields.partial(), request.body)
  if (!editable.has(listing.status)) throw new HttpError(422, 'This listing can no longer be changed.')
  changeListing(request.world, listing, changesOf(fields, release, shopOf(seller)))
  return noContent()
}

function deleteListing(request: Request) {
  changeListing(request.world, ownListing(request).listing, { status: 'DELETED' })
  return noContent()
}

/** Where the seller ships and what it costs. */
function listPolicies({ world, query }: Request) {
  const id = query.get('seller_id')
  const seller = [...world.users.values()].find((user) => String(user.id) === id)
  if (!seller) throw new HttpError(404, 'There is no seller with this seller_id.')
  const { shipping = [], freeShippingFrom = 0, currency = 'USD' } = seller.seller ?? {}
  const money = (amount: number) => formatMoney({ amount, currency })
  const free = {
    name: 'Free Shipping',
    delivery_estimation_description: 'With every method',
    constraint_description: `On orders of ${money(freeShippingFrom)} or more`,
    ranges: [],
  }
  return ok({
    policies: shipping.map((method) => ({
      id: method.id,
      countries: method.countries.length > 0 ? method.countries : ['Worldwide'],
      methods: [
        {
          name: method.name,
          delivery_estimation_description: method.delivery,
          constraint_description: '',
          ranges: [1, 3, 10].map((max) => ({
            max,
            description: money(method.price.amount + method.pricePerFurtherItem.amount * (max - 1)),
          })),
        },
        ...(freeShippingFrom > 0 ? [free] : []),
      ],
    })),
  })
}
