import { Keyboard, ScrollView, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { HeaderAngleRight } from '@/components/headers/HeaderAngleRight'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { useStoredList } from '@/core/storedList'
import { translate } from '@/i18n/translate'
import { HistoryIcon } from '@/icons'
import { searchHistory } from '@/state/searchHistory'
import { HomeScreenAlbums } from '../home/HomeScreenAlbums'

type RecentViewProps = { onRepeat: (text: string) => void; onLeave: () => void }

/** What stands below the field while nothing is searched for: the last searches and the editors' choice. */
export function RecentView({ onRepeat, onLeave }: RecentViewProps) {
  const colors = useThemeColors()
  const recentSearches = useStoredList(searchHistory).slice(0, 5)
  return (
    <TabScrollView keyboardShouldPersistTaps="handled" onScrollBeginDrag={Keyboard.dismiss}>
      {recentSearches.length > 0 && (
        <>
          <View style={{ paddingHorizontal: 16, paddingTop: 4 }}>
            <HeaderAngleRight
              headerText={translate('Recentsearches')}
              onPress={() => {
                onLeave()
                openScreen(ROUTES.SEARCH_HISTORY)
              }}
            />
          </View>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ paddingHorizontal: 12, paddingVertical: 4 }}
          >
            {recentSearches.map(({ searchText }, index) => (
              <PillButton
                key={index}
                text={searchText}
                accessibilityLabel={searchText}
                frontIcon={<HistoryIcon width={16} height={16} color={colors.textPrimary} />}
                onPress={() => onRepeat(searchText)}
                style={{ minHeight: 36, gap: 6 }}
              />
            ))}
          </ScrollView>
        </>
      )}
      <HomeScreenAlbums />
    </TabScrollView>
  )
}
