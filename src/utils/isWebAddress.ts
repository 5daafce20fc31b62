/** Addresses in records are written by users; only those of web pages are opened. */
export const isWebAddress = (address: string | null | undefined): address is string =>
  /^https?:\/\//i.test(address ?? '')
