import { formatPrice } from '@/utils/formatPrice'

/** An order's amount as text. One that is not set must not read as zero. */
export const writtenPrice = (price: { value?: number; currency?: string } | undefined) =>
  price?.value === undefined ? undefined : formatPrice(Number(price.value), price.currency)
