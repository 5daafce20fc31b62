import { getCurrencySymbol } from '@/constants/currency'

/** An amount behind its currency's symbol, written as the service writes its own: "€1,234.50", "¥6,054". */
export function formatPrice(amount: number, currency: string | null | undefined) {
  const decimals = currency === 'JPY' ? 0 : 2
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals }
  return getCurrencySymbol(currency) + amount.toLocaleString('en-US', digits)
}
