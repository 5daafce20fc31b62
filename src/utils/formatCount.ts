/** One per language: on Android each `toLocaleString` creates its own, which takes longer than drawing a row. */
const formats: Record<string, Intl.NumberFormat> = {}

/** A number of things, its digits grouped as the device does it, or as in the given language. */
export const formatCount = (count: number, language?: 'en-US') =>
  (formats[language ?? ''] ??= new Intl.NumberFormat(language)).format(count)
