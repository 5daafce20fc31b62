/** "1,234" and "1,234.50". No thousands start with a zero: "0,125" is a mistake, not 125. */
const GROUPED = /^[1-9]\d*(,\d{3})+(\.\d*)?$/
/** "12,5", "1,234,50" and "1.234,50". */
const DECIMAL_COMMA = /^(\d*|[1-9]\d*(?:[.,]\d{3})+),(\d{1,2})$/

/**
 * Resolves the commas in a typed amount: many keyboards have one in place of the decimal point, and many people group
 * thousands with it. Undefined when they fit neither use. Text without commas comes back unchanged and unchecked.
 */
export function readAmount(typed: string): string | undefined {
  if (!typed.includes(',')) return typed
  const text = typed.trim()
  if (GROUPED.test(text)) return text.replaceAll(',', '')
  const [, whole = '', cents] = DECIMAL_COMMA.exec(text) ?? []
  return cents && `${whole.replace(/\D/g, '') || '0'}.${cents}`
}
