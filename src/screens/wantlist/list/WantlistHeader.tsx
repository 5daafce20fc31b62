import { Button } from '@/components/buttons/Button'
import { ListTabHeader } from '@/components/collection/ListTabHeader'
import { PillBar } from '@/components/filters/PillBar'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { PINNED_TEXT_GROWTH, SEARCH_HEIGHT } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { translate } from '@/i18n/translate'
import { ShareIcon } from '@/icons'
import { clearItemsIWant } from '@/state/actions/cart'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { WantlistView } from '../useWantlistView'

type WantlistHeaderProps = {
  view: WantlistView
  onSearch: (text: string) => void
  onCancelSearch: () => void
  onSharePress: () => void
  onFilterPress: () => void
  onSortPress: () => void
}

/** The top of the Wantlist tab: its search, the way to its copies for sale, and what narrows and sorts the list. */
export function WantlistHeader({
  view,
  onSearch,
  onCancelSearch,
  onSharePress,
  onFilterPress,
  onSortPress,
}: WantlistHeaderProps) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const cartCount = useAppSelector((state) => state.getCartItem.getCartItemTotalItems)
  const unreadCount = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess?.num_unread)

  const shopAll = () => {
    startLuciqFlow(LuciqFlow.WantlistToItemAdded)
    dispatch(clearItemsIWant())
    openScreen(ROUTES.ITEMS_I_WANT)
  }

  return (
    <ListTabHeader
      title={translate('Wantlist')}
      titleButton={{
        label: translate('ShareWantlist'),
        icon: <ShareIcon width={16} height={16} color={colors.textPrimary} />,
        onPress: onSharePress,
      }}
      cartCount={cartCount}
      unreadCount={unreadCount}
      search={{
        testID: 'wantlist-search-input',
        placeholder: 'Search Wantlist',
        value: view.searchText,
        onChangeText: onSearch,
      }}
      onCancelSearch={onCancelSearch}
      besideSearch={
        <Button
          label={translate('ShopAll')}
          onPress={shopAll}
          textProps={{ maxFontSizeMultiplier: PINNED_TEXT_GROWTH }}
          minHeight={SEARCH_HEIGHT}
          marginVertical="zero"
          paddingVertical="zero"
          paddingHorizontal="m"
        />
      }
    >
      <PillBar
        filter={{ count: view.filters.length, onPress: onFilterPress }}
        sort={{ name: view.sortField, order: view.sortOrder, onPress: onSortPress }}
      />
    </ListTabHeader>
  )
}
