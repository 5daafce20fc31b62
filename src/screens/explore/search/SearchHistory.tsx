import { Pressable, View } from 'react-native'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { sectionRows } from '@/components/lists/sectionRows'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useStoredList } from '@/core/storedList'
import { translate } from '@/i18n/translate'
import { BarcodeScannerIcon, CartLogoIcon, DeleteIcon, SearchIcon } from '@/icons'
import { searchHistory, type SearchHistoryEntry } from '@/state/searchHistory'
import { counted } from '@/utils/counted'
import { historyGroup, historyTime } from './historyTimes'

function clearHistory() {
  searchHistory.clear()
  openScreen(ROUTES.SEARCH_PREDICTIVE)
}

function searchAgain(searchText: string) {
  void logEvent(AnalyticsGeneralEventKey.EXPLORE_SEARCH_HISTORY_CLICK, { searchText })
  openScreen(ROUTES.SEARCH_PREDICTIVE, { searchString: searchText })
}

const ClearIcon = () => <DeleteIcon width={20} height={20} color={useThemeColors().textPrimary} />

/** All stored searches, by age. */
export function SearchHistory() {
  const entries = useStoredList(searchHistory)
  const clear = useDeliberatePress(clearHistory)
  const header = (
    <CommonHeader
      titleText={translate('Recentsearches')}
      {...useCartIcon()}
      FirstIconLogo={CartLogoIcon}
      firstIconBadge={undefined}
      SecondIconLogo={ClearIcon}
      secondIconLabel={translate('Clearallsearches')}
      secondIconClick={clear}
    />
  )
  return (
    <Page header={header}>
      <CommonCountHeader
        header={counted(entries.length, 'search', 'searches')}
        wrapperStyle={{ margin: 16, marginBottom: 4 }}
      />
      <TabFlatList
        data={sectionRows(entries, ({ searchTime }) => historyGroup(searchTime))}
        getItemType={({ kind }) => kind}
        renderItem={({ item: row }) =>
          row.kind === 'item' ? (
            <Entry {...row.item} />
          ) : (
            <Text variant="F700S16" accessibilityRole="header" padding="m" paddingBottom="s">
              {row.title}
            </Text>
          )
        }
      />
    </Page>
  )
}

function Entry({ searchText, searchTime, isBarcodeScanned }: SearchHistoryEntry) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={() => searchAgain(searchText)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 16,
        paddingVertical: 10,
      }}
    >
      {isBarcodeScanned && <BarcodeScannerIcon width={20} height={20} color={colors.grey6C6B68} />}
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F400S16">{searchText}</Text>
        <Text variant="textSecondarySmall">{historyTime(searchTime)}</Text>
      </View>
      <SearchIcon width={20} height={20} color={colors.textSecondary} />
    </Pressable>
  )
}
