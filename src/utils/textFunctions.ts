/** The paragraphs of an HTML text: its parts between line breaks, without the blank ones. */
export const formatRenderHTML = (html?: string): string[] | undefined =>
  html?.split(/<br\s*\/?>/i).filter((part) => part.trim())

export const capitalised = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/**
 * Capitalises each word, like `textTransform: 'capitalize'` in browsers, but leaves "Don´t" alone. On iOS that style
 * also lower-cases the rest, so that "LP" becomes "Lp". Georgian has capitals for whole words only.
 */
export const titleCase = (text: string) =>
  text.replace(/(?<![\wÀ-῿]['’‘´`·]?)[^\sა-ჿ]/g, (start) => start.toUpperCase())

/** Whether a text holds a web address anywhere. */
export const isValidUrl = (text: string): boolean => /https?:\/\/[a-z\d-]+\.[a-z]{2,}/i.test(text)

/** Writes a barcode number of 11 or 12 digits as a UPC-A code with its check digit; other texts stay as they are. */
export function convertToUPC(text: string): string {
  if (!/^\d{11,12}$/.test(text)) return text
  const digits = text.slice(0, 11)
  const sum = Array.from(digits).reduce(
    (total, digit, place) => total + Number(digit) * (place % 2 ? 1 : 3),
    0,
  )
  return `${digits[0]}-${digits.slice(1, 6)}-${digits.slice(6)}-${(10 - (sum % 10)) % 10}`
}

/** Cuts "Artist - Title" at the first " - ". Without one the whole text is the title. */
export function splitArtistTitle(text = '') {
  const dash = text.indexOf(' - ')
  return dash < 0
    ? { artist: '', title: text.trim() }
    : { artist: text.slice(0, dash).trim(), title: text.slice(dash + 3).trim() }
}
