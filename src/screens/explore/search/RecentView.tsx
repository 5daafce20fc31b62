import type { ComponentProps } from 'react'
import { Keyboard, ScrollView, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { HeaderAngleRight } from '@/components/headers/HeaderAngleRight'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { withoutRepeats } from '@/components/lists/listLines'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { openPage } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { useStoredList } from '@/core/storedList'
import { translate } from '@/i18n/translate'
import { HistoryIcon } from '@/icons'
import { recentlyViewed } from '@/state/saveRecentlyViewed'
import { searchHistory } from '@/state/searchHistory'
import { HomeScreenAlbums } from '../home/HomeScreenAlbums'

const SHOWN = 5
const kindNames = { release: 'Release', master: 'Master release', artist: 'Artist', label: 'Label' }

type RecentViewProps = { onRepeat: (text: string) => void; onLeave: () => void }

/** What stands below the field while nothing is searched for: the last searches and pages, and the editors' choice. */
export function RecentView({ onRepeat, onLeave }: RecentViewProps) {
  const colors = useThemeColors()
  const recentSearches = useStoredList(searchHistory).slice(0, SHOWN)
  const visits = useStoredList(recentlyViewed).filter(({ title, type }) => title && type in kindNames)
  const recentPages = withoutRepeats(visits, ({ type, id }) => `${type}-${id}`).slice(0, SHOWN)
  const leaveFor = (open: () => void) => () => {
    onLeave()
    open()
  }

  return (
    <TabScrollView keyboardShouldPersistTaps="handled" onScrollBeginDrag={Keyboard.dismiss}>
      <PillRow
        title={translate('Recentsearches')}
        onShowAll={leaveFor(() => openScreen(ROUTES.SEARCH_HISTORY))}
        pills={recentSearches.map(({ searchText }) => ({
          text: searchText,
          accessibilityLabel: searchText,
          frontIcon: <HistoryIcon width={16} height={16} color={colors.textPrimary} />,
          onPress: () => onRepeat(searchText),
        }))}
      />
      <PillRow
        title={translate('Recentlyvieweditems')}
        onShowAll={leaveFor(() => openScreen(ROUTES.RECENTLY_VIEWED))}
        pills={recentPages.map(({ id, type, title, uri }) => ({
          text: title,
          children: <Text variant="F400S12">{kindNames[type]}</Text>,
          onPress: leaveFor(() => openPage[type]({ id, resource_url: uri })),
        }))}
      />
      <HomeScreenAlbums />
    </TabScrollView>
  )
}

type PillRowProps = { title: string; onShowAll: () => void; pills: ComponentProps<typeof PillButton>[] }

function PillRow({ title, onShowAll, pills }: PillRowProps) {
  if (pills.length === 0) return null
  return (
    <View>
      <View style={{ paddingHorizontal: 16, paddingTop: 4 }}>
        <HeaderAngleRight headerText={title} onPress={onShowAll} />
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingHorizontal: 12, paddingVertical: 4 }}
      >
        {pills.map((pill, index) => (
          <PillButton key={index} {...pill} style={{ minHeight: 36, gap: 6 }} />
        ))}
      </ScrollView>
    </View>
  )
}
