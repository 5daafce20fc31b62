import { useRef, useState } from 'react'
import { View } from 'react-native'
import { PillBar } from '@/components/filters/PillBar'
import { optionName, userContributionSortByValue } from '@/components/filters/sortOptions'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { usePagedList } from '@/components/loading/usePagedList'
import { Text } from '@/components/primitives/Text'
import { useReleaseMenu } from '@/components/release/useReleaseMenu'
import { useRouteParams } from '@/components/routing/navigate'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { translate } from '@/i18n/translate'
import { ownMarks } from '@/state/ownMarks'
import type { Contribution } from '@/state/records'
import { counted } from '@/utils/counted'
import { InstantSortSheet, type Sort } from '../common/InstantSortSheet'
import { getUserPublicContributionNextPage } from '../publicProfile/PublicProfileAPI'
import { ContributionReleaseCard } from './ContributionReleaseCard'
import { addHeader, type ContributionField } from './contributionSections'

async function loadPage(userName: string, { by, order }: Sort<ContributionField>, next?: string) {
  const first = address('/users/{userName}/contributions', {
    userName,
    page: 1,
    per_page: 10,
    sort: by,
    sort_order: order,
  })
  const reply = await getUserPublicContributionNextPage(userName, next ?? first)
  return restPage(reply?.contributions, reply?.pagination)
}

/** The releases that one user has added to the database. */
export function PublicContribution() {
  const { userName, contributionData } = useRouteParams(ROUTES.PUBLIC_CONTRIBUTION)
  const me = useSignedInName()
  const sortSheet = useRef<SheetHandle>(null)
  const [sort, setSort] = useState<Sort<ContributionField>>({ by: 'added', order: 'desc' })
  const firstPage = restPage(contributionData.contributions, contributionData.pagination)
  // Each record says whether the signed-in user has or wants it.
  const list = usePagedList<Contribution>(
    `${me} ${sort.by} ${sort.order}`,
    (next) => loadPage(userName, sort, next),
    firstPage,
  )

  const { menu, openMenu } = useReleaseMenu({
    entries: ['wantlist', 'collection'],
    titles: { removeFromCollection: translate('RemoveFromCollection') },
    onChange: ({ releaseId, update }) =>
      list.change((releases) =>
        releases.map((release) =>
          release.id === releaseId
            ? { ...release, stats: { user: update(ownMarks(release, releaseId, release.stats?.user)) } }
            : release,
        ),
      ),
  })

  const choose = (chosen: Sort<ContributionField>) => {
    if (chosen.by === sort.by && chosen.order === sort.order) void list.refresh()
    else setSort(chosen)
  }
  const sortName = optionName(userContributionSortByValue, sort.by)
  const total = firstPage.total ?? 0

  return (
    <Page hasCart title={`Contributions from ${userName}`}>
      <View style={{ gap: 12, paddingHorizontal: 16, paddingVertical: 8 }}>
        <PillBar sort={{ name: sortName, label: sortName, onPress: () => sortSheet.current?.open() }} />
        <CommonCountHeader header={counted(total, 'release')} />
      </View>
      <PagedList
        list={list}
        keyOf={({ id }) => id}
        sections={(releases) => addHeader(releases, sort.by)}
        renderHeading={(title) => <Band title={title} />}
        renderItem={(item, { index }) => (
          <ContributionReleaseCard
            item={item}
            index={index}
            onPress={() => openRelease(item.id)}
            onHandleMarketplaceNav={() => openCopiesForSale(item.id)}
            onOpenMenu={(marks) => openMenu({ id: item.id, title: item.title, marks })}
          />
        )}
        empty={null}
        canRefresh
        onEndReachedThreshold={0.7}
        contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 16 }}
      />
      <InstantSortSheet ref={sortSheet} sortBy={userContributionSortByValue} sort={sort} onChoose={choose} />
      {menu}
    </Page>
  )
}

function Band({ title }: { title: string }) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        marginTop: 12,
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: 4,
        backgroundColor: colors.textPrimary,
      }}
    >
      <Text variant="F500S16" color="textPrimaryInverse" accessibilityRole="header">
        {title}
      </Text>
    </View>
  )
}
