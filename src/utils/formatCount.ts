/** By their language. On Android each `toLocaleString` makes one of its own, which takes longer than to draw a row. */
const formats: Record<string, Intl.NumberFormat> = {}

/** A number of things, its digits grouped as the device does it, or as in the given language. */
export const formatCount = (count: number, language?: 'en-US') =>
  (formats[language ?? ''] ??= new Intl.NumberFormat(language)).format(count)
