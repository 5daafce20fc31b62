import type { Currency, Money } from './types.ts'

/** Units of each currency for one US dollar. */
export const rates: Record<Currency, number> = {
  AUD: 1.52,
  BRL: 5.4,
  CAD: 1.37,
  CHF: 0.88,
  DKK: 6.9,
  EUR: 0.92,
  GBP: 0.79,
  JPY: 151,
  MXN: 18.2,
  NZD: 1.66,
  SEK: 10.5,
  USD: 1,
  ZAR: 18.4,
}

const currencyNames: Record<Currency, string> = {
  AUD: 'Australian Dollar',
  BRL: 'Brazilian Real',
  CAD: 'Canadian Dollar',
  CHF: 'Swiss Franc',
  DKK: 'Danish Krone',
  EUR: 'Euro',
  GBP: 'British Pound',
  JPY: 'Japanese Yen',
  MXN: 'Mexican Peso',
  NZD: 'New Zealand Dollar',
  SEK: 'Swedish Krona',
  USD: 'US Dollar',
  ZAR: 'South African Rand',
}

export const isCurrency = (code: unknown): code is Currency => typeof code === 'string' && code in rates
export const currencies = Object.keys(rates).filter(isCurrency)
export const currencyName = (code: Currency) => currencyNames[code]

export const rounded = (amount: number, currency: Currency) =>
  currency === 'JPY' ? Math.round(amount) : Math.round(amount * 100) / 100

export function convert(money: Money, currency: Currency): Money {
  if (money.currency === currency) return money
  return { amount: rounded((money.amount / rates[money.currency]) * rates[currency], currency), currency }
}

export function sum(prices: Money[], currency: Currency): Money {
  const amount = prices.reduce((total, price) => total + convert(price, currency).amount, 0)
  return { amount: rounded(amount, currency), currency }
}

const formats = new Map<Currency, Intl.NumberFormat>()

/** "$12.50", "€1,200.00". */
export function formatMoney({ amount, currency }: Money) {
  let format = formats.get(currency)
  if (!format) {
    format = new Intl.NumberFormat('en-US', { style: 'currency', currency })
    formats.set(currency, format)
  }
  return format.format(amount)
}

export const currencySymbol = (currency: Currency) =>
  formatMoney({ amount: 0, currency }).replace(/[\d.,\s]/g, '')
