import { useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { shallowEqual } from 'react-redux'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonHeadLine } from '@/components/headers/CommonHeadLine'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Loader } from '@/components/loading/Loader'
import { useRouteParams } from '@/components/routing/navigate'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { DiscoverListTypes, type DiscoverListType } from '@/constants/entityTypes'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getMostCollected, getMostWanted, getTrendingReleases } from '@/state/actions/discovery'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { RootState } from '@/state/store'
import { GenreReleaseCard } from './GenreReleaseCard'

const PAGE = 15

/** How each list is loaded, and where the store holds it. */
const lists = {
  TrendingReleases: {
    load: getTrendingReleases,
    first: { sort: 'hot', per_page: PAGE },
    held: ({ trendingRelease: slice }: RootState) => ({
      rows: slice.trendingReleaseData,
      isLoading: slice.trendingReleaseLoading,
      error: slice.trendingReleaseError,
      nextPage: slice.trendingReleaseNextPageUrl,
    }),
  },
  MostWanted: {
    load: getMostWanted,
    first: { sort: 'want', per_page: PAGE, type: 'release' },
    held: ({ mostWanted: slice }: RootState) => ({
      rows: slice.mostWantedData,
      isLoading: slice.mostWantedLoading,
      error: slice.mostWantedError,
      nextPage: slice.mostWantedNextPageUrl,
    }),
  },
  MostCollected: {
    load: getMostCollected,
    first: { sort: 'have', per_page: PAGE, type: 'release' },
    held: ({ mostCollected: slice }: RootState) => ({
      rows: slice.mostColletedData,
      isLoading: slice.mostColletedLoading,
      error: slice.mostColletedError,
      nextPage: slice.mostCollectedNextPageUrl,
    }),
  },
}

const isListType = (type: string): type is DiscoverListType => Object.hasOwn(DiscoverListTypes, type)

/** A whole list of what the database's users look for, want or own most. */
export function DiscoverDetail() {
  const params = useRouteParams(ROUTES.DISCOVER_DETAILS)
  const type = params && isListType(params.type) ? params.type : DiscoverListTypes.TrendingReleases
  const { load, first, held } = lists[type]
  const { rows, isLoading, error, nextPage } = useAppSelector(held, shallowEqual)
  const colors = useThemeColors()
  const dispatch = useAppDispatch()

  const loadFirst = () => void dispatch(load(first))
  const loadMore = () => void dispatch(load(nextPage ? { nextPage } : first))
  const start = useEffectEvent(loadFirst)
  useEffect(() => start(), [type])

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <CommonHeader {...useCartIcon()} />
      <CommonHeadLine headLineTitle={translate(type)} />
      {error && rows.length === 0 ? (
        <ErrorView onRetry={loadFirst} />
      ) : (
        <TabFlatList
          data={rows}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <GenreReleaseCard
              item={item}
              albumClickHandler={() => openRelease(item)}
              copiesForSaleHandler={() => openCopiesForSale(item)}
            />
          )}
          showsVerticalScrollIndicator={false}
          style={{ marginHorizontal: 16, marginTop: 12 }}
          ListFooterComponent={
            isLoading ? (
              <Loader wrapperStyle={{ height: 82 }} />
            ) : error ? (
              <ErrorNotice message="The rest of the list could not be loaded." onRetry={loadMore} />
            ) : null
          }
          onEndReachedThreshold={0.5}
          onEndReached={() => {
            if (!isLoading && !error && nextPage) loadMore()
          }}
        />
      )}
    </View>
  )
}
