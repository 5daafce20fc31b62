/** Decoders take a UPC-A code for an EAN-13 with a zero in front, which is not on the sleeve. */
export const printedEAN13 = (digits: string) => digits.replace(/^0(?=\d{12}$)/, '')
