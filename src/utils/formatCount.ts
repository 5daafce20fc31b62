/** A number of things, its digits grouped as the device does it, or as in the given language. */
export const formatCount = (count: number, language?: 'en-US') => count.toLocaleString(language)
