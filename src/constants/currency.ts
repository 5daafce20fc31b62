const symbolByCode: Record<string, string> = {
  USD: '$',
  GBP: '£',
  EUR: '€',
  CAD: 'CA$',
  AUD: 'A$',
  JPY: '¥',
  MXN: 'MX$',
  BRL: 'R$',
  NZD: 'NZ$',
}

const codeBySymbol: Record<string, string> = {
  ...Object.fromEntries(Object.entries(symbolByCode).map(([code, symbol]) => [symbol, code])),
  Fr: 'CHF',
  kr: 'SEK',
  R: 'ZAR',
}

const currencyCode = /^[A-Z]{3}$/

/**
 * The prefix for an amount in that currency: its symbol, or its code when it has none of its own.
 * Given a symbol, returns the code.
 */
export function getCurrencySymbol(currency?: string | null): string {
  if (!currency) return '$'
  return symbolByCode[currency] ?? codeBySymbol[currency] ?? (currencyCode.test(currency) ? currency : '$')
}
