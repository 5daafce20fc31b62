import type { Random } from '../random.ts'
import type { Format, Identifier, Label, ReleaseLabel } from '../types.ts'

export const pressingCountries = [
  'US',
  'UK',
  'Germany',
  'Europe',
  'Japan',
  'France',
  'Italy',
  'Netherlands',
  'Canada',
  'Australia',
]

export function makeFormat(random: Random, year: number, single: boolean, reissue: boolean): Format {
  const roll = random.next()
  const name =
    year < 1975 || (year < 1987 && roll < 0.85)
      ? 'Vinyl'
      : year < 1987
        ? 'Cassette'
        : year < 2006
          ? roll < 0.3
            ? 'Vinyl'
            : roll < 0.9
              ? 'CD'
              : 'Cassette'
          : roll < 0.6
            ? 'Vinyl'
            : roll < 0.87
              ? 'CD'
              : roll < 0.95
                ? 'File'
                : 'Cassette'
  const descriptions: string[] = []
  if (name === 'Vinyl') {
    if (single)
      descriptions.push(
        ...random.pick([
          ['7"', '45 RPM', 'Single'],
          ['12"', '45 RPM'],
          ['12"', '33 ⅓ RPM', 'EP'],
        ]),
      )
    else descriptions.push('LP', 'Album')
  } else if (name === 'File') descriptions.push('FLAC', single ? 'Single' : 'Album')
  else descriptions.push(single ? 'Single' : 'Album')
  if (reissue) descriptions.push(random.pick(['Reissue', 'Reissue', 'Remastered', 'Repress']))
  if (year > 2005 && random.chance(0.2)) descriptions.push('Limited Edition')
  if (year > 1960 && year < 1985) descriptions.push('Stereo')
  const colours = [
    'Translucent Blue',
    'Red',
    '180 gram',
    'Clear',
    'Splatter',
    'Gatefold',
    'White',
    'Marbled Green',
  ]
  return {
    name,
    quantity: !single && name !== 'File' && random.chance(0.12) ? 2 : 1,
    text: name === 'Vinyl' && year > 1995 && random.chance(0.4) ? random.pick(colours) : '',
    descriptions,
  }
}

export function makeLabels(
  random: Random,
  label: Label | undefined,
  all: Label[],
  year: number,
): ReleaseLabel[] {
  const main = label ?? random.pick(all)
  const prefix = main.name
    .replace(/[^A-Za-z]/g, '')
    .replace(/[aeiou]/g, '')
    .slice(0, random.int(2, 4))
    .toUpperCase()
  const number = random.int(1, 9000)
  const catalogNumber = random.pick([
    `${prefix} ${number}`,
    `${prefix}-${String(number).padStart(4, '0')}`,
    `${prefix}${String(number % 1000).padStart(3, '0')}${year > 1995 ? 'LP' : ''}`,
  ])
  const labels: ReleaseLabel[] = [{ labelId: main.id, catalogNumber, role: 'LABEL' }]
  if (random.chance(0.1)) labels.push({ labelId: random.pick(all).id, catalogNumber, role: 'LABEL' })
  for (const role of random.some(companyRoles, random.int(0, 3))) {
    labels.push({ labelId: random.pick(all).id, catalogNumber: '', role })
  }
  return labels
}

const companyRoles: ReleaseLabel['role'][] = [
  'PRESSED_BY',
  'RECORDED_AT',
  'MASTERED_AT',
  'DISTRIBUTED_BY',
  'PHONOGRAPHIC_COPYRIGHT',
  'COPYRIGHT',
]

export function makeIdentifiers(random: Random, year: number, format: Format): Identifier[] {
  const matrix = `${random.int(100, 999)}-${random.int(1000, 9999)}`
  const identifiers: Identifier[] =
    format.name === 'Vinyl'
      ? [
          { type: 'MATRIX_RUNOUT', value: `${matrix} A-${random.int(1, 3)}`, description: 'Side A, etched' },
          { type: 'MATRIX_RUNOUT', value: `${matrix} B-${random.int(1, 3)}`, description: 'Side B, etched' },
        ]
      : [{ type: 'MATRIX_RUNOUT', value: `${matrix} 01`, description: '' }]
  if (year >= 1980 && format.name !== 'File') {
    identifiers.unshift({ type: 'BARCODE', value: makeBarcode(random), description: 'Text' })
  }
  if (random.chance(0.3)) {
    identifiers.push({
      type: 'RIGHTS_SOCIETY',
      value: random.pick(['GEMA', 'SACEM', 'BIEM', 'STIM']),
      description: '',
    })
  }
  return identifiers
}

/** EAN-13 with its check digit. */
function makeBarcode(random: Random) {
  const digits = Array.from({ length: 12 }, (_, i) => (i === 0 ? random.int(4, 8) : random.int(0, 9)))
  const sum = digits.reduce((total, digit, i) => total + digit * (i % 2 === 0 ? 1 : 3), 0)
  return digits.join('') + ((10 - (sum % 10)) % 10)
}

export function makePrice(random: Random, single: boolean, year: number, have: number) {
  const age = Math.max(0, 2010 - year) / 10
  const scarcity = Math.max(0, 5 - Math.log10(have + 1) * 1.4)
  const price = (single ? 5 : 11) + random.next() ** 4 * 130 * (0.4 + age * 0.2) + scarcity * random.int(0, 6)
  return Math.round(price * 100) / 100
}
