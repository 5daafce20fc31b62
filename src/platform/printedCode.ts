/** Decoders report a UPC-A code as an EAN-13 with a leading zero, which is not printed on the sleeve. */
export const printedEAN13 = (digits: string) => digits.replace(/^0(?=\d{12}$)/, '')
