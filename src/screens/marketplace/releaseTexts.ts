import { translate } from '@/i18n/translate'
import type { Release } from '@/state/records'

/** " + 2 more" for a list of which only the first is named. */
export const andMore = (all: readonly unknown[] | undefined) =>
  all && all.length > 1 ? ` + ${all.length - 1} more` : ''

/** "Released: 1977 • UK"; nothing without a year. */
export const releasedLine = ({ year, country }: Pick<Release, 'year' | 'country'>) =>
  year ? [`${translate('Released')}: ${year}`, country].filter(Boolean).join(' • ') : ''

export const firstLabel = ({ labels }: Pick<Release, 'labels'>) =>
  [labels?.[0]?.name, labels?.[0]?.catno].filter(Boolean).join(' - ')
