import type { World } from '../types.ts'

/** UPC-A with the spaces of a sleeve and without, UPC-E and EAN-8. */
const codes = ['0 36000 29145 2', '725272730706', '0 425261 4', '9638 5074']

/** Gives the kinds of code other than EAN-13 to American releases that had none. */
export function addBarcodes(world: World) {
  const bare = [...world.releases.values()].filter(
    ({ country, year, identifiers }) =>
      country === 'US' && year >= 1975 && !identifiers.some(({ type }) => type === 'BARCODE'),
  )
  for (const [index, value] of codes.entries()) {
    const release = bare[index]
    if (!release) throw new Error('Too few releases without a barcode')
    release.identifiers = [{ type: 'BARCODE', value, description: 'Text' }, ...release.identifiers]
  }
}
