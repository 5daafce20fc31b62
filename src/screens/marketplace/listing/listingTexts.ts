import { messageLimits, type MessageDraft } from '@/components/forms/messageDraft'
import { Regex } from '@/constants/regex'
import { translate } from '@/i18n/translate'
import type { Listing, SellerSummary } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'
import { readAmount } from '@/utils/readAmount'

type Prices = Pick<Listing, 'price' | 'shipping_price' | 'original_price' | 'original_shipping_price'>

/** The price, and "+ $4.00 shipping"; nothing unless both are known. */
export function priceLine({ original_price: price, original_shipping_price: shipping }: Prices) {
  if (!price || !shipping) return undefined
  const cost = shipping.value === 0 ? translate('Free') : shipping.formatted || shipping.converted?.formatted
  return { price: price.formatted, shipping: joined(' ', '+', cost, translate('shipping')) }
}

export const totalLine = ({ price, shipping_price }: Prices) =>
  typeof price?.value === 'number' &&
  `${translate('about')} ${formatPrice(price.value + (shipping_price?.value ?? 0), price.currency)} total`

/** The amount that was typed as an offer, or why it is none. */
export function readOffer(typed: string, listPrice = Infinity): { amount: number } | { refusal: string } {
  const text = readAmount(typed) ?? ''
  if (!Regex.numberRegex.test(text) || Number(text) === 0) return { refusal: 'Please enter a valid price.' }
  const amount = Number(text)
  return amount < listPrice
    ? { amount }
    : { refusal: 'Please submit an offer price lower than the listing price.' }
}

/** The seller, where the reply names one. */
export const namedSeller = ({ seller }: Listing): SellerSummary | undefined =>
  seller?.username ? { ...seller, username: seller.username } : undefined

/** The prefilled message to the seller. */
export const questionAbout = ({ id, uri = '', seller, release }: Listing): MessageDraft => ({
  recipient: seller?.username ?? '',
  subject: `Question regarding item # ${id} ${release.title}`
    .slice(0, messageLimits.subject.max)
    // The cut may have split a surrogate pair.
    .replace(/[\ud800-\udbff]$/, ''),
  body: `Hello, \n\nI have a question about the following item you have for sale on Vellomi:\n\n${uri}`,
})
