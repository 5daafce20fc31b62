export const Regex = {
  /** Group 1 is the host of a web address. */
  urlRegex: /:\/\/(.[^/]+)/,
  /** Countries group their numbers in many ways. An extension may follow. */
  phoneRegex: /^[\s(]*\+?(?:[\s()./\p{Pd}]*\d){4,15}[\s)]*(?:(?:x|ext\.?)\s*\d+\s*)?$/iu,
  emailRegex: /^[^\s@]+@[^\s@]+\.[^\s@]+$/,
  currencySymbolRegex: /([^\d.,])/,
  numberRegex: /^\d+(\.\d+)?$/,
} as const
