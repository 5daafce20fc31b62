import { ageTitle, ageTitles, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import { translate } from '@/i18n/translate'

const ages: AgeTable = [
  [translate('Today'), ({ days }) => days < 1],
  [translate('PastWeek'), ({ days }) => days <= 7],
  [translate('PastMonth'), ({ days }) => days <= 30],
  [translate('Older')],
]

/** Files users' lists under the age of one of their dates. */
export const userListSections = <List>(
  lists: readonly List[],
  dateOf: (list: List) => string | null | undefined,
) => sectionRows(lists, (list) => ageTitle(dateOf(list), ages), ageTitles(ages))
