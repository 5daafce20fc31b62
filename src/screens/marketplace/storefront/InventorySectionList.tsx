import type { ComponentProps } from 'react'
import { ageTitle, ageTitles, type AgeTable } from '@/components/lists/ageTitle'
import { PagedList } from '@/components/lists/PagedList'
import { sectionRows } from '@/components/lists/sectionRows'
import { Text } from '@/components/primitives/Text'
import type { Listing } from '@/state/records'
import { ListingRow } from './storefrontRows'

const ages: AgeTable = [
  ['Today', ({ days }) => days < 1],
  ['Past Week', ({ days }) => days < 7],
  ['Past Month', ({ days }) => days < 30],
  ['Past Year', ({ days }) => days < 365],
  ['Older than 1 year'],
]

function byAge(listings: readonly Listing[]) {
  const now = new Date()
  return sectionRows(listings, ({ posted }) => ageTitle(posted, ages, now), ageTitles(ages))
}

const keyOf = ({ id }: Listing) => id

type InventorySectionListProps = Omit<ComponentProps<typeof PagedList<Listing>>, 'keyOf' | 'renderItem'> & {
  isByDate: boolean
}

/** A seller's listings; sorted by date, they are grouped by age. */
export function InventorySectionList({ isByDate, ...props }: InventorySectionListProps) {
  return (
    <PagedList
      {...props}
      keyOf={keyOf}
      sections={isByDate ? byAge : undefined}
      renderHeading={(title) => (
        <Text variant="F500S16" accessibilityRole="header" paddingTop="xs" paddingBottom="sm">
          {title}
        </Text>
      )}
      renderItem={(listing) => <ListingRow listing={listing} />}
    />
  )
}
