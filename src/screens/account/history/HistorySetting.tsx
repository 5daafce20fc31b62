import { useRef } from 'react'
import { Pressable } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { useStoredList } from '@/core/storedList'
import { translate, type TranslationKey } from '@/i18n/translate'
import { DeleteIcon } from '@/icons'
import { recentlyViewed } from '@/state/saveRecentlyViewed'
import { seeAll } from '@/utils/counted'
import { ConfirmSheet } from '../settings/ConfirmSheet'
import { SettingBlock, SettingNavItem } from '../settings/SettingRows'
import { SettingsPage, type PlainScreen } from '../settings/SettingsPage'
import { searchHistory } from '@/state/searchHistory'

/** What the device remembers of searches and viewed pages. */
export function HistorySetting() {
  const searches = useStoredList(searchHistory)
  const viewed = useStoredList(recentlyViewed)
  return (
    <SettingsPage title={translate('History')}>
      <History
        heading="Recentsearches"
        count={searches.length}
        unit="searches"
        screen={ROUTES.RECENT_SEARCH}
        clearText="Clearallsearches"
        question="RecentSearchesConfirm"
        clear={searchHistory.clear}
      />
      <History
        heading="Recentlyvieweditems"
        count={viewed.length}
        unit="items"
        screen={ROUTES.RECENTLY_VIEWED}
        clearText="Clearallvieweditems"
        question="RecentlyViewedConfirm"
        clear={recentlyViewed.clear}
      />
    </SettingsPage>
  )
}

type HistoryProps = Record<'heading' | 'clearText' | 'question', TranslationKey> & {
  count: number
  unit: string
  screen: PlainScreen
  clear: () => void
}

function History({ heading, count, unit, screen, clearText, question, clear }: HistoryProps) {
  const colors = useThemeColors()
  const sheet = useRef<SheetHandle>(null)
  return (
    <SettingBlock heading={translate(heading)}>
      <SettingNavItem title={seeAll(count, unit)} onPress={() => openScreen(screen)} />
      <Pressable
        role="button"
        disabled={count === 0}
        onPress={() => sheet.current?.open()}
        style={{
          opacity: count > 0 ? 1 : 0.4,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 8,
          minHeight: 48,
          paddingHorizontal: 16,
          borderWidth: 1,
          borderRadius: 4,
          borderColor: colors.textPrimary,
        }}
      >
        <DeleteIcon width={20} height={20} color={colors.textPrimary} />
        <Text variant="F400S16" flexShrink={1}>
          {translate(clearText)}
        </Text>
      </Pressable>
      <ConfirmSheet
        ref={sheet}
        question={translate(question)}
        action={translate('ClearAll')}
        onConfirm={clear}
      />
    </SettingBlock>
  )
}
