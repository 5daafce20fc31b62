/** Encodes a facet's value for a query. The service gives some values encoded and some plain, such as "100% Pure". */
export function encodeOnce(value: string) {
  try {
    return encodeURIComponent(decodeURIComponent(value))
  } catch {
    return encodeURIComponent(value)
  }
}
