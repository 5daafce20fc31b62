import type { RouteParams } from '@/components/routing/routeParams'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import type { Listing, ListingEdit } from '@/state/records'
import { readAmount } from '@/utils/readAmount'
import type { ListingForm } from './listingForm'

export type EditParams = NonNullable<RouteParams['EDIT_INVENTORY']>

/** Only in these may a listing be changed, and only these can the seller give it. */
export const editableStatuses = ['Draft', 'For Sale', 'Expired']

export const isEditable = (status: string | undefined) => editableStatuses.includes(status ?? '')

// A grade can be changed, but not taken away.
const mediaGrades = availableMediaConditions.slice(1)
const sleeveGrades = availableSleeveConditions.slice(1)

/** What the form opens with: the listing, or the last edit of it that the service did not take. */
export function editParamsOf(listing: Listing, refused?: ListingEdit): EditParams {
  const shown = { ...listing, ...refused }
  const isAuto = shown.weight === 'auto'
  const weight = isAuto ? undefined : (shown.weight ?? undefined)
  return {
    currAbbr: listing.original_price?.curr_abbr,
    initialValue: refused?.price || listing.original_price?.value,
    initialAllowOffers: shown.allow_offers,
    initialMediaConditions: mediaGrades.find(({ name }) => name === shown.condition),
    availableMediaConditions: mediaGrades,
    initialSleeveConditions: sleeveGrades.find(({ name }) => name === shown.sleeve_condition),
    availableSleeveConditions: sleeveGrades,
    initialWeight: weight === undefined ? undefined : Number(weight),
    initialAutoWeight: isAuto || shown.weight === listing.estimated_weight,
    estimatedWeight: listing.estimated_weight,
    initialComments: shown.comments?.trim(),
    initialExternalId: shown.external_id?.trim(),
    initialLocation: shown.location?.trim(),
    initialStatus: shown.status,
  }
}

export const editFormOf = (params: EditParams): ListingForm => ({
  price: String(params.initialValue ?? ''),
  allow_offers: params.initialAllowOffers ?? false,
  condition: params.initialMediaConditions?.value ?? '',
  sleeve_condition: params.initialSleeveConditions?.value ?? '',
  weight: String(params.initialWeight ?? ''),
  usesDefaultWeight: params.initialAutoWeight ?? false,
  comments: params.initialComments ?? '',
  external_id: params.initialExternalId ?? '',
  location: params.initialLocation ?? '',
})

/** An emptied price keeps the old one. */
export const editFaultOf = ({ price }: ListingForm) =>
  price && readAmount(price) === undefined ? 'PleaseEnterValidPrice' : undefined

export function editOf(form: ListingForm, status: string, initialWeight?: number): ListingEdit {
  const { usesDefaultWeight: _, weight, ...values } = form
  const hasWeight = weight.trim() !== '' && Number(weight) > -1
  return {
    ...values,
    status,
    price: Number(readAmount(values.price) ?? 0),
    condition: values.condition || undefined,
    sleeve_condition: values.sleeve_condition || undefined,
    weight: !hasWeight ? 'auto' : Number(weight) === initialWeight ? Number(weight) : weight.trim(),
  }
}
