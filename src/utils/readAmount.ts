/** Keyboards of other scripts have digits, points and commas of their own, such as "٣", "３" and "٫". */
const MARKS: Record<string, string> = { '٫': '.', '．': '.', '٬': ',', '，': ',' }
const isDigit = (code: number) => /\p{Nd}/u.test(String.fromCodePoint(code))

/** In every script the digits follow each other in Unicode, from its zero on. */
function digitAt(code: number) {
  let zero = code
  while (isDigit(zero - 1)) zero--
  return String((code - zero) % 10)
}

/** A typed number with the digits, the point and the commas of English. */
export const inPlainDigits = (typed: string) =>
  typed.replace(/[٫．٬，]|(?!\d)\p{Nd}/gu, (sign) => MARKS[sign] ?? digitAt(sign.codePointAt(0)!))

/** Pasted prices have their currency with them: "CA$18.00", "CHF 12.50", "Rs.120", "120 kr". */
const CURRENCY = String.raw`(?:[A-Z]{3}|[A-Z]{0,2}\p{Sc}|kr\.?|Fr\.?|Rs?\.?)`
/** In many countries spaces or apostrophes group thousands. */
const GROUP_MARK = String.raw`(?<=\d)[\s'’](?=\d{3}(?!\d))`
const DECORATION = new RegExp(String.raw`^\s*${CURRENCY}|${CURRENCY}\s*$|${GROUP_MARK}`, 'gu')

/** "1,234" and "1,234.50". No thousands start with a zero: "0,125" is a mistake, not 125. */
const GROUPED = /^[1-9]\d{0,2}(,\d{3})+(\.\d{0,2})?$/
/** "12,5", "1,234,50" and "1.234,50". */
const DECIMAL_COMMA = /^(\d*|[1-9]\d*(?:[.,]\d{3})+),(\d{1,2})$/

/** No currency has three decimals: in "1.200" the point groups thousands, and 1.20 would be a guess. */
const PLAIN = /^(\d+(\.\d{0,2})?|\.\d{1,2})$/

/**
 * Reads a typed amount. Many keyboards have a comma in place of the decimal point, and many people group
 * thousands with it. Undefined for a text that is no amount, or could be two.
 */
export function readAmount(typed: string): string | undefined {
  const text = inPlainDigits(typed).replace(DECORATION, '').trim()
  if (PLAIN.test(text)) return text
  if (GROUPED.test(text)) return text.replaceAll(',', '')
  const [, whole = '', cents] = DECIMAL_COMMA.exec(text) ?? []
  return cents && `${whole.replace(/\D/g, '') || '0'}.${cents}`
}
