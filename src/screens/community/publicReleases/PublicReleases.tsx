import { useRef, type ReactNode } from 'react'
import { PillBar } from '@/components/filters/PillBar'
import { userCollectionSortOrder, type SortOption } from '@/components/filters/sortOptions'
import { SortSheet } from '@/components/filters/SortSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import type { ListPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { Text } from '@/components/primitives/Text'
import type { MarkChange } from '@/components/release/useReleaseMarks'
import { useReleaseMenu } from '@/components/release/useReleaseMenu'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { Images } from '@/constants/images'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { Kind } from '@/state/changes'
import { counted } from '@/utils/counted'
import { ReleaseCard, type ReleaseLines } from '../common/ReleaseCard'
import type { PublicEntry } from './publicEntry'
import { addHeader, type SectionRule } from './publicSections'

const sortFields = [
  { id: 1, name: 'Artist', value: 'ARTIST' },
  { id: 2, name: 'Year', value: 'YEAR' },
  { id: 3, name: 'Title', value: 'TITLE' },
  { id: 4, name: 'Date Added', value: 'ADDED' },
  { id: 5, name: 'Label', value: 'LABEL' },
  { id: 6, name: 'Format', value: 'FORMAT' },
  { id: 7, name: 'Catalog number', value: 'CATNO' },
]

/** Where a public collection and a public wantlist differ. */
export type ListKind<Field extends string> = {
  holds: Kind
  sectionRules: Record<Field | 'ARTIST', SectionRule>
  menu: Parameters<typeof useReleaseMenu>[0]
  card: (entry: PublicEntry) => Pick<ReleaseLines, 'yearLine' | 'labelLine'> & { wraps?: boolean }
  /** Ends the spoken label of the sort pill. */
  sortHint?: string
}

/** The variables that both queries take. */
export type PageRequest<Field extends string> = {
  first: number
  imagesFirst2: number
  after: string
  orderBy: { field: Field | 'ARTIST'; direction: 'ASC' | 'DESC' }
}

type PublicReleasesProps<Field extends string> = {
  kind: ListKind<Field>
  header: ReactNode
  owner: string
  /** Identifies what is listed; a new value starts again at the first page. */
  subject: string
  loadPage: (request: PageRequest<Field>) => Promise<ListPage<PublicEntry, string>>
}

/** A user's collection or wantlist, sorted and in sections. */
export function PublicReleases<Field extends string>({
  kind,
  header,
  owner,
  subject,
  loadPage,
}: PublicReleasesProps<Field>) {
  type By = Field | 'ARTIST'
  const sortSheet = useRef<SheetHandle>(null)
  const {
    criteria: sort,
    query,
    ask,
  } = useListCriteria<{ by: By; order: 'ASC' | 'DESC' }>({ by: 'ARTIST', order: 'ASC' })
  const list = usePagedList<PublicEntry>(`${subject} ${query}`, (after = '') =>
    loadPage({
      first: 150,
      imagesFirst2: 1,
      after,
      orderBy: { field: sort.by, direction: sort.order },
    }),
  )
  const isOwn = useSignedInName() === owner
  // The cards tell how many copies are for sale.
  useWhenChanged(isOwn ? ['market', kind.holds] : 'market', list.renew)
  const { menu, openMenu } = useReleaseMenu({ ...kind.menu, onChange: logAdd })

  const isField = (value: string): value is By => value in kind.sectionRules
  const sortBy = sortFields.flatMap(({ value, ...field }): SortOption<By>[] =>
    isField(value) ? [{ ...field, value, isSelected: value === sort.by }] : [],
  )
  const name = sortBy.find(({ isSelected }) => isSelected)?.name ?? ''
  const spoken = [
    translate('SortBy'),
    name,
    translate(sort.order === 'ASC' ? 'ascending' : 'descending'),
    kind.sortHint,
  ]

  return (
    <Page header={header}>
      <PillBar
        sort={{
          name,
          order: sort.order,
          label: spoken.join(' ').trim(),
          onPress: () => sortSheet.current?.open(),
        }}
        style={{ paddingHorizontal: 16, paddingVertical: 8 }}
      />
      <PagedList
        list={list}
        keyOf={keyOf}
        sections={(entries) => addHeader(entries, kind.sectionRules[sort.by], sort.order)}
        header={
          !!list.total && (
            <CommonCountHeader header={counted(list.total, 'item')} wrapperStyle={{ paddingTop: 4 }} />
          )
        }
        renderHeading={heading}
        renderItem={(entry) => (
          <ReleaseCard
            testID="public-release-card"
            title={entry.title}
            artist={entry.artist}
            formats={entry.formats}
            {...kind.card(entry)}
            thumb={entry.thumb}
            defaultImage={Images.DefaultLabel}
            forSale={{
              copies: entry.copies,
              lowestPrice: entry.lowestPrice,
              onPress: () => openCopiesForSale(entry.releaseId),
            }}
            onPress={() => openRelease(entry.releaseId)}
            onOpenMenu={() => openMenu({ id: entry.releaseId, title: entry.title })}
          />
        )}
        empty={
          <Text variant="F400S16" color="textSecondary" textAlign="center" padding="l">
            No data found
          </Text>
        }
        onEndReachedThreshold={0.7}
        contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 16 }}
      />
      <SortSheet
        ref={sortSheet}
        sortBy={sortBy}
        sortOrder={userCollectionSortOrder}
        applied={sort}
        onApply={ask}
      />
      {menu}
    </Page>
  )
}

const keyOf = ({ key }: PublicEntry) => key

const heading = (title: string) => (
  <Text variant="F500S16" accessibilityRole="header" paddingTop="m">
    {title}
  </Text>
)

/** An add to the wantlist is logged by its request. */
function logAdd({ action, releaseId }: MarkChange) {
  if (action === 'addToCollection')
    void logEvent(AnalyticsGeneralEventKey.ADD_TO_COLLECTION, { item_id: releaseId })
}
