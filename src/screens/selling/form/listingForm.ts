import type { NewListing } from '@/state/records'
import { inPlainDigits, readAmount } from '@/utils/readAmount'

/** What a seller has filled in, as typed. */
export type ListingForm = Required<Omit<NewListing, 'weight' | 'format_quantity'>> & {
  weight: string
  usesDefaultWeight: boolean
}

export const EMPTY_LISTING: ListingForm = {
  price: '',
  allow_offers: false,
  condition: '',
  sleeve_condition: '',
  weight: '',
  usesDefaultWeight: true,
  comments: '',
  external_id: '',
  location: '',
}

const numberIn = (text: string) => Number(inPlainDigits(text))

export const isAboveZero = (text: string) => Number.isFinite(numberIn(text)) && numberIn(text) > 0

/** In "1.200" the point groups thousands, as in an amount of money. It does not mean 1.2 grams. */
export const isWeight = (text: string) => isAboveZero(text) && readAmount(text) !== undefined

/** A weight of the seller's own takes the place of the database's. */
export const withWeight = (weight: string) => ({
  weight,
  ...(isAboveZero(weight) && { usesDefaultWeight: false }),
})

export const withDefaultWeight = (usesDefaultWeight: boolean) => ({
  usesDefaultWeight,
  ...(usesDefaultWeight && { weight: '' }),
})

/** The key of the message for the first error. */
export function faultOf({ price, weight, usesDefaultWeight, condition, sleeve_condition }: ListingForm) {
  if (!isAboveZero(readAmount(price) ?? '')) return 'PleaseEnterValidPrice'
  // A number beside the ticked box does not count, but a text such as "350 g" was meant to.
  const isRead = usesDefaultWeight ? Number.isFinite(numberIn(weight)) : !weight || isWeight(weight)
  if (!isRead) return 'PleaseEnterValidWeight'
  if (!condition) return 'PleaseEnterMediaCondition'
  if (!sleeve_condition) return 'PleaseEnterSleeveCondition'
  return undefined
}

export const listingOf = ({ usesDefaultWeight, weight, ...values }: ListingForm): NewListing => ({
  ...values,
  price: readAmount(values.price) ?? '',
  weight: usesDefaultWeight ? 'auto' : numberIn(weight),
  format_quantity: 'auto',
})
