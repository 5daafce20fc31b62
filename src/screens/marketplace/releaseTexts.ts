import { translate } from '@/i18n/translate'
import type { Release } from '@/state/records'
import { joined } from '@/utils/joined'

/** " + 2 more" for a list of which only the first is named. */
export const andMore = (all: readonly unknown[] | undefined) =>
  all && all.length > 1 ? ` + ${all.length - 1} more` : ''

/** "Released: 1977 • UK"; nothing without a year. */
export const releasedLine = ({ year, country }: Pick<Release, 'year' | 'country'>) =>
  year ? joined(' • ', `${translate('Released')}: ${year}`, country) : ''

export const firstLabel = ({ labels }: Pick<Release, 'labels'>) =>
  joined(' - ', labels?.[0]?.name, labels?.[0]?.catno)
