import { getCurrencySymbol } from '@/constants/currency'

/** One per number of decimals: on Android each `toLocaleString` creates its own, which takes longer than drawing a row. */
const formats: Record<number, Intl.NumberFormat> = {}

/** An amount behind its currency's symbol, written as the service writes its own: "€1,234.50", "¥6,054". */
export function formatPrice(amount: number, currency: string | null | undefined) {
  const decimals = currency === 'JPY' ? 0 : 2
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals }
  const format = (formats[decimals] ??= new Intl.NumberFormat('en-US', digits))
  return getCurrencySymbol(currency) + format.format(amount)
}
