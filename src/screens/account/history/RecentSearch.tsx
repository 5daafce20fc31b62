import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { useStoredList } from '@/core/storedList'
import { SearchIcon } from '@/icons'
import { SettingHeader } from '../settings/SettingHeaderIndex'
import { searchHistory } from '@/state/searchHistory'

export function RecentSearch() {
  const colors = useThemeColors()
  const searches = useStoredList(searchHistory)
  return (
    <Page header={<SettingHeader title="Recent searches" />}>
      <TabFlatList
        data={searches}
        // Lets the keyboard scroll the list, in which no row can take the focus.
        tabIndex={0}
        wrapperContentContainerStyle={{ paddingTop: 8, paddingBottom: NAVBAR_HEIGHT }}
        renderItem={({ item }) => (
          <View
            style={{
              flexDirection: 'row',
              alignItems: 'center',
              gap: 12,
              paddingHorizontal: 16,
              paddingVertical: 14,
            }}
          >
            <Text variant="F400S16" flex={1}>
              {item.searchText}
            </Text>
            <SearchIcon width={20} height={20} color={colors.textSecondary} />
          </View>
        )}
      />
    </Page>
  )
}
