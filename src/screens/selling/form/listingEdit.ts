import { decodeReferences } from '@/components/markup/readHTML'
import type { RouteParams } from '@/components/routing/routeParams'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import type { Listing, ListingEdit } from '@/state/records'
import { inPlainDigits, readAmount } from '@/utils/readAmount'
import { isAboveZero, isWeight, type ListingForm } from './listingForm'

export type EditParams = NonNullable<RouteParams['EDIT_INVENTORY']>

export type EditForm = ListingForm & { status: string }

/** A listing can only be edited in these statuses, and the seller can only set these. */
export const editableStatuses = ['Draft', 'For Sale', 'Expired']

export const isEditable = (status: string | undefined) => editableStatuses.includes(status ?? '')

// A grade can be changed, but not taken away.
const mediaGrades = availableMediaConditions.slice(1)
const sleeveGrades = availableSleeveConditions.slice(1)

/** The service sends a seller's texts with character references, and takes them without. */
export const sellersText = (text = '') => decodeReferences(text).trim()

/** What the form shows of a listing. */
export const editParamsOf = (listing: Listing): EditParams => ({
  currAbbr: listing.original_price?.curr_abbr,
  initialValue: listing.original_price?.value,
  initialAllowOffers: listing.allow_offers,
  initialMediaConditions: mediaGrades.find(({ name }) => name === listing.condition),
  availableMediaConditions: mediaGrades,
  initialSleeveConditions: sleeveGrades.find(({ name }) => name === listing.sleeve_condition),
  availableSleeveConditions: sleeveGrades,
  initialWeight: listing.weight,
  initialAutoWeight: listing.weight === listing.estimated_weight,
  estimatedWeight: listing.estimated_weight,
  initialComments: sellersText(listing.comments),
  initialExternalId: sellersText(listing.external_id),
  initialLocation: sellersText(listing.location),
  initialStatus: listing.status,
})

export const editFormOf = (params: EditParams): EditForm => ({
  price: String(params.initialValue ?? ''),
  allow_offers: params.initialAllowOffers ?? false,
  condition: params.initialMediaConditions?.value ?? '',
  sleeve_condition: params.initialSleeveConditions?.value ?? '',
  weight: String(params.initialWeight ?? ''),
  usesDefaultWeight: params.initialAutoWeight ?? false,
  comments: params.initialComments ?? '',
  external_id: params.initialExternalId ?? '',
  location: params.initialLocation ?? '',
  status: editableStatuses.find((value) => value === params.initialStatus) ?? 'For Sale',
})

/** What is wrong with the changes. An emptied price keeps the old one, an emptied weight stands for the default. */
export function editFaultOf({ price, weight }: Partial<EditForm>) {
  if (price && !isAboveZero(readAmount(price) ?? '')) return 'PleaseEnterValidPrice'
  if (weight && !isWeight(weight)) return 'PleaseEnterValidWeight'
  return undefined
}

/** What to send for these changes to the form, which now has these values. */
export function editOf(changes: Partial<EditForm>, values: EditForm): Partial<ListingEdit> {
  const { price, weight, usesDefaultWeight, ...others } = changes
  const hasNewWeight = weight !== undefined || usesDefaultWeight !== undefined
  return {
    ...others,
    ...(price && { price: Number(readAmount(price)) }),
    ...(hasNewWeight && {
      weight: (!values.usesDefaultWeight && inPlainDigits(values.weight).trim()) || 'auto',
    }),
  }
}
