import { Pressable, View } from 'react-native'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { usePagedList } from '@/components/loading/usePagedList'
import { Text } from '@/components/primitives/Text'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { openCopiesForSale, openLabel, openPage } from '@/components/routing/openPage'
import { invalidArtists } from '@/constants/invalidArtists'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { UserListIcon } from '@/icons'
import type { ListEntry, UserList } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatDate } from '@/utils/formatDate'
import { FoldedHTML } from '@/components/markup/FoldedHTML'
import { PrivateMarker } from '@/components/release/PrivateMarker'
import { getListData } from './getListData'
import { ListItemComponent } from '@/components/release/ListItemComponent'

async function loadPage(id: number, next?: string, rows?: number) {
  const { data } = await getListData(id, next, rows)
  if (!data.list) throw new Error('No list in the reply')
  return { ...restPage(data.list.items, data.pagination), about: data.list }
}

function openEntry(entry: ListEntry) {
  if (!entry.type) return
  void logEvent(AnalyticsGeneralEventKey.LIST_CLICK_ITEM)
  if (entry.type === 'release' && invalidArtists.includes(entry.name ?? '')) return
  const open = openPage[entry.type] ?? openLabel
  open(entry)
}

/** One list that a user has made, with its entries. */
export function ListDetails() {
  const { vellomiId } = useRouteParams(ROUTES.LIST_DETAILS)
  const cart = useCartIcon()
  const entries = usePagedList<ListEntry, string, UserList>(String(vellomiId), (next, rows) =>
    loadPage(vellomiId, next, rows),
  )
  useWhenChanged('longReturn', entries.renew)
  // The same record may be in a list twice, so its place is its key.
  const items = entries.items.map((entry, place) => ({ ...entry, place }))

  return (
    <Page
      header={<CommonHeader {...cart} firstIconBadge={undefined} />}
      loaded={{ ...entries, data: entries.about, hasFailed: false }}
    >
      {(list) => (
        <>
          <Band list={list} />
          <PagedList
            list={{ ...entries, items }}
            keyOf={({ place }) => place}
            header={<About list={list} total={entries.total ?? entries.items.length} />}
            renderItem={(item, { index }) => (
              <ListItemComponent
                item={item}
                index={index}
                onPressItem={() => openEntry(item)}
                onPressCopiesForSale={() => openCopiesForSale(item)}
              />
            )}
            empty={null}
            contentContainerStyle={{ paddingHorizontal: 16 }}
          />
        </>
      )}
    </Page>
  )
}

function Band({ list }: { list: UserList }) {
  const colors = useThemeColors()
  const userName = list.user?.username
  const openOwner = (userName: string) => {
    openScreen(ROUTES.PUBLIC_PROFILE, { userName })
    void logEvent(AnalyticsGeneralEventKey.LIST_CLICK_USER)
  }
  return (
    <View style={{ paddingHorizontal: 16, backgroundColor: colors.backgroundBackground1 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <UserListIcon width={24} height={24} color={colors.textPrimary} />
        <Text variant="F500S20" accessibilityRole="header" numberOfLines={3} flex={1}>
          {list.name}
        </Text>
      </View>
      <View
        style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, minHeight: 16 }}
      >
        {!!userName && (
          <Pressable
            role="button"
            onPress={() => openOwner(userName)}
            style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, flexShrink: 1 }}
          >
            <Text variant="F400S14">By</Text>
            <View style={{ width: 4, height: 4, borderRadius: 2, backgroundColor: colors.textSecondary }} />
            <Text variant="F500S14" flexShrink={1}>
              {userName}
            </Text>
          </Pressable>
        )}
        {!list.public && <PrivateMarker />}
      </View>
    </View>
  )
}

function About({ list, total }: { list: UserList; total: number }) {
  const dateLine = (word: 'Created' | 'Updated', date?: string) => {
    const text = formatDate(date, 'DD MMMM YYYY, HH:mm')
    return !!text && <Text variant="textSecondarySmall">{`${translate(word)} ${text}`}</Text>
  }
  return (
    <View style={{ gap: 12, paddingTop: 16, paddingBottom: 12 }}>
      <View style={{ gap: 4 }}>
        {dateLine('Created', list.date_added)}
        {dateLine('Updated', list.date_changed)}
      </View>
      {!!list.description_html && <FoldedHTML html={list.description_html} variant="F400S16" lines={10} />}
      <CommonCountHeader header={counted(total, 'result')} />
    </View>
  )
}
