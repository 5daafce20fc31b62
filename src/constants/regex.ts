export const Regex = {
  /** Group 1 is the host of a web address. */
  urlRegex: /:\/\/(.[^/]+)/,
  phoneRegex: /^\s*(?:\+?(\d{1,3}))?[-. (]*(\d{3})[-. )]*(\d{3})[-. ]*(\d{4})(?: *x(\d+))?\s*$/,
  emailRegex: /^[^\s@]+@[^\s@]+\.[^\s@]+$/,
  currencySymbolRegex: /([^\d.,])/,
  numberRegex: /^\d+(\.\d+)?$/,
} as const
