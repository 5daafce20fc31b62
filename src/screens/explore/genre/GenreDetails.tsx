import { Fragment, useEffect, type ReactNode } from 'react'
import { View } from 'react-native'
import { HeaderAngleRight } from '@/components/headers/HeaderAngleRight'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { FoldedHTML } from '@/components/markup/FoldedHTML'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { useGenreDetailsLazyQuery, useStyleDetailsLazyQuery } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import type { DatabaseSearchPage } from '../search/searchRequest'
import { decadesOf } from './decades'
import { capitalizeTitle, DecadeBars, MasterRow, RelatedGenre, StyleChips } from './genreSections'
import { useReleaseCards } from './useReleaseCards'

const policies = { fetchPolicy: 'network-only', nextFetchPolicy: 'no-cache', errorPolicy: 'all' } as const

export function GenreDetails() {
  const { item_name: name } = useRouteParams(ROUTES.GENRE_DETAILS)
  const [ask] = useGenreDetailsLazyQuery(policies)
  return (
    <ClassificationPage
      filter="genre"
      name={name}
      loadRecord={async () => (await ask({ variables: { name } })).data?.genre}
      related={({ styles }) => <StyleChips names={styles?.flatMap((style) => style?.name || []) ?? []} />}
    />
  )
}

export function StyleDetails() {
  const { item_name: name } = useRouteParams(ROUTES.STYLE_DETAILS)
  const [ask] = useStyleDetailsLazyQuery(policies)
  return (
    <ClassificationPage
      filter="style"
      name={name}
      loadRecord={async () => (await ask({ variables: { name } })).data?.style}
      related={({ genre }) => !!genre?.name && <RelatedGenre name={genre.name} />}
    />
  )
}

const kinds = {
  genre: { title: 'Genre', events: 'GENRE' },
  style: { title: 'Style', events: 'STYLE' },
} as const

type Click = 'TRENDING_ALL' | 'TRENDING_ITEM' | 'COLLECTED_ALL' | 'COLLECTED_ITEM' | 'RELEASES_BY_YEAR'

type ClassificationPageProps<Entry> = {
  filter: keyof typeof kinds
  name: string
  /** Resolves with null when the database lacks the name, and with undefined when the request has failed. */
  loadRecord: () => Promise<Entry | null | undefined>
  related: (record: Entry) => ReactNode
}

function ClassificationPage<Entry extends { description: string | null }>({
  filter,
  name,
  loadRecord,
  related,
}: ClassificationPageProps<Entry>) {
  const { title, events } = kinds[filter]

  const loaded = useLoaded(name, async () => {
    const firstFive = (sort: string, type: string) =>
      getAPIRequest<DatabaseSearchPage>(
        address(requestURL.DATABASE_SEARCH, { sort, type, [filter]: name, per_page: 5 }),
      ).catch(() => undefined)
    const [record, collected, trending] = await Promise.all([
      loadRecord(),
      firstFive('have', 'master'),
      firstFive('hot', 'release'),
    ])
    if (record === undefined && !collected && !trending) throw new Error('Nothing could be loaded.')
    return {
      record,
      isComplete: record !== undefined && !!collected && !!trending,
      masters: collected?.data.results ?? [],
      releases: trending?.data.results ?? [],
      decades: decadesOf(trending?.data.filter_facets),
    }
  })

  const hasFailed = !loaded.isLoading && loaded.data?.record === undefined
  useEffect(() => {
    if (hasFailed) showErrorMessage()
  }, [hasFailed])

  const log = (click: Click, details?: { item_id: number } | { year: number }) =>
    void logEvent(AnalyticsGeneralEventKey[`${events}_CLICK_${click}`], details)

  const openList = (click: Click, type: 'hot' | 'have', decade?: number) => {
    log(click, decade ? { year: decade } : undefined)
    openScreen(ROUTES.FILTERED_TRENDING_RELEASE, { type, filter, name, decade })
  }

  const { menu, renderItem } = useReleaseCards(({ id }) => log('TRENDING_ITEM', { item_id: id }))

  return (
    <Page hasCart title={translate(title)} headline={name} loaded={loaded}>
      {({ record, isComplete, masters, releases, decades }) => (
        <>
          <TabScrollView>
            <View style={{ gap: 16, paddingHorizontal: 16, paddingTop: 4 }}>
              {record === null && <Text variant="F400S16">{`${capitalizeTitle(name)} not found. `}</Text>}
              {!!record?.description && (
                <View>
                  <FoldedHTML html={record.description} variant="F400S16" lines={10} />
                  <AccessibleFootnotes htmlContent={record.description} />
                </View>
              )}
              {record && related(record)}
              {masters.length > 0 && (
                <View>
                  <HeaderAngleRight
                    headerText="Most collected"
                    onPress={() => openList('COLLECTED_ALL', 'have')}
                  />
                  {masters.map((master) => (
                    <MasterRow
                      key={master.id}
                      master={master}
                      onPress={() => {
                        log('COLLECTED_ITEM', { item_id: master.id })
                        openScreen(ROUTES.MASTER_RELEASE, {
                          master_url: master.master_url || master.resource_url,
                        })
                      }}
                    />
                  ))}
                </View>
              )}
              {releases.length > 0 && (
                <View>
                  <HeaderAngleRight
                    headerText={translate('TrendingReleases')}
                    onPress={() => openList('TRENDING_ALL', 'hot')}
                  />
                  {releases.map((release) => (
                    <Fragment key={release.id}>{renderItem(release)}</Fragment>
                  ))}
                </View>
              )}
              <DecadeBars
                decades={decades}
                onPress={(decade) => openList('RELEASES_BY_YEAR', 'have', decade)}
              />
              {!isComplete && (
                <ErrorNotice
                  message="Part of this page could not be loaded."
                  onRetry={() => void loaded.retry()}
                />
              )}
            </View>
          </TabScrollView>
          {menu}
        </>
      )}
    </Page>
  )
}
