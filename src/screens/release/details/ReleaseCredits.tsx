import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import type { Release } from '@/state/records'
import { counted } from '@/utils/counted'
import { CreditRow, creditRows } from '../sections/CreditsBlock'
import { TitleBand } from '../sections/TitleBand'
import { useReleaseRecord } from './useReleaseRecord'

/** All credits of a release, by role. */
export function ReleaseCredits() {
  const loaded = useReleaseRecord(useRouteParams(ROUTES.RELEASE_CREDITS))
  return <Page loaded={loaded}>{(release) => <Credits release={release} />}</Page>
}

function Credits({ release }: { release: Release }) {
  const credits = release.extraartists ?? []
  return (
    <>
      <TitleBand title={release.title} subject="Credits" />
      <TabFlatList
        data={creditRows(credits)}
        getItemType={({ kind }) => kind}
        renderItem={({ item }) => <CreditRow row={item} />}
        ListHeaderComponent={
          <CommonCountHeader
            header={counted(credits.length, 'credit')}
            wrapperStyle={{ paddingVertical: 16 }}
          />
        }
        contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 16 }}
      />
    </>
  )
}
