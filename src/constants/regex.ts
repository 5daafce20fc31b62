export const Regex = {
  /** Group 1 is the host of a web address. */
  urlRegex: /:\/\/(.[^/]+)/,
  /** Countries group their numbers in many ways, and copied ones have invisible marks. An extension may follow. */
  phoneRegex:
    /^[\s(\p{Cf}]*\+?(?:[\s()./\p{Pd}\p{Cf}]*\p{Nd}){4,15}[\s)\p{Cf}]*(?:(?:x|ext\.?)\s*\p{Nd}+\s*)?$/iu,
  emailRegex: /^[^\s@]+@[^\s@]+\.[^\s@]+$/,
  currencySymbolRegex: /([^\d.,])/,
  numberRegex: /^\d+(\.\d+)?$/,
} as const
