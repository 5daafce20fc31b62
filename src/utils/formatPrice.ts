import { getCurrencySymbol } from '@/constants/currency'

/** An amount behind its currency's symbol, with two decimals: "€4.50". */
export const formatPrice = (amount: number, currency: string | null | undefined) =>
  `${getCurrencySymbol(currency)}${amount.toFixed(2)}`
