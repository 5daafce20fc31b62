import { Text } from '@/components/primitives/Text'
import { findCountryByName } from '@/constants/countryFlags'
import { translate } from '@/i18n/translate'
import { hasFlagEmoji } from '@/platform/flagEmoji'

export type ShipsFromProps = {
  country: string | null | undefined
  /** The string key of the caption: "Ships From" or "Ships from". */
  caption?: 'ShipsFrom' | 'Shipsfrom'
  /** "US" and "UK" for the two long names. */
  isShort?: boolean
  align?: 'left' | 'right'
}

const shortNames = new Map([
  ['United States', 'US'],
  ['United Kingdom', 'UK'],
])

/** At the right edge of a card, a longer name gets a line of its own. */
const LONGEST_INLINE = 10

/** "Ships From:" with the country's flag and name; nothing without a country. */
export function ShipsFrom({ country, caption = 'ShipsFrom', isShort, align = 'left' }: ShipsFromProps) {
  if (!country) return null
  const known = findCountryByName(country)
  const name = (isShort && shortNames.get(country)) || (known?.name ?? country)
  const gap = align === 'right' && name.length > LONGEST_INLINE ? '\n' : ' '
  return (
    <Text variant="textSecondarySmall" textAlign={align}>
      {`${translate(caption)}:${gap}${known && hasFlagEmoji ? `${known.emoji} ` : ''}${name}`}
    </Text>
  )
}
