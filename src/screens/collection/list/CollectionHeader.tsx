import { Pressable, View } from 'react-native'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { openScanner } from '@/components/routing/openScanner'
import { PillBar } from '@/components/filters/PillBar'
import { SearchInput } from '@/components/forms/SearchInput'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { BarcodeScannerIcon, CartOutlineIcon, EmailIcon, FolderIcon, ThreeDotIcon } from '@/icons'
import { isPartOfCollection } from './EmptyCollectionComponent'
import { HeaderIcon } from '@/components/headers/HeaderIcon'

type CollectionHeaderProps = {
  search: string
  /** Called with each change of the search text. */
  searchCollectionItem: (text: string) => void
  clearSearch: () => void
  getCartItemTotalItems?: number
  getUserProfileSuccess?: { num_unread?: number } | null
  totalSelectedOptions: { count: number }
  sortState: { selectedValue: string; selectedOrder: string }
  selectedFolder: { name: string }
  onMenuPress: () => void
  onFilterPress: () => void
  onSortPress: () => void
  onFolderPress: () => void
}

/** The top of the Collection tab: its menus, its search, and what narrows and sorts the list. */
export function CollectionHeader({
  search,
  searchCollectionItem,
  clearSearch,
  getCartItemTotalItems,
  getUserProfileSuccess,
  totalSelectedOptions,
  sortState,
  selectedFolder,
  onMenuPress,
  onFilterPress,
  onSortPress,
  onFolderPress,
}: CollectionHeaderProps) {
  const colors = useThemeColors()
  const unread = getUserProfileSuccess?.num_unread
  const isInFolder = isPartOfCollection(selectedFolder)

  return (
    <View style={{ gap: 8, paddingHorizontal: 16, paddingVertical: 8 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
        <Text variant="F700S32" accessibilityRole="header">
          {translate('Collection')}
        </Text>
        <Pressable
          role="button"
          aria-label={translate('ActionsMenu')}
          onPress={onMenuPress}
          style={touchArea}
        >
          <View style={[circle(28), { backgroundColor: colors.defaultHoverFill }]}>
            <ThreeDotIcon horizontal width={20} height={20} color={colors.textPrimary} />
          </View>
        </Pressable>
        <View style={atTheEnd}>
          <HeaderIcon
            Icon={CartOutlineIcon}
            Badge={getCartItemTotalItems}
            color={colors.textPrimary}
            label={getItemLabel(getCartItemTotalItems, 'cart')}
            onPress={() => openScreen(ROUTES.CART_LANDING)}
          />
          <HeaderIcon
            Icon={EmailIcon}
            Badge={unread}
            color={colors.textPrimary}
            label={getItemLabel(unread, 'message')}
            onPress={() => openScreen(ROUTES.MESSAGES)}
          />
        </View>
      </View>

      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <SearchInput
          testID="collection-search-input"
          placeholder="Search Collection"
          accessibilityLabel="Search Collection"
          value={search}
          onChangeText={searchCollectionItem}
          freezeIcon
          style={{ flex: 1 }}
        />
        {search ? (
          <Pressable role="button" onPress={clearSearch} style={touchArea}>
            <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
              {translate('Cancel')}
            </Text>
          </Pressable>
        ) : (
          <Pressable
            role="button"
            aria-label={translate('ScanBarcode')}
            onPress={() => void openScanner()}
            style={[circle(44), { borderWidth: 1, borderColor: colors.borderMedium }]}
          >
            <BarcodeScannerIcon width={24} height={24} color={colors.textPrimary} />
          </Pressable>
        )}
      </View>

      <PillBar
        filter={{ count: totalSelectedOptions.count, onPress: onFilterPress }}
        sort={{ name: sortState.selectedValue, order: sortState.selectedOrder, onPress: onSortPress }}
        end={
          <Pressable
            role="button"
            aria-label={translate('ViewMenu')}
            hitSlop={8}
            onPress={onFolderPress}
            style={[
              circle(36),
              { backgroundColor: isInFolder ? colors.black31312F : colors.defaultHoverFill },
            ]}
          >
            <FolderIcon
              width={20}
              height={20}
              color={isInFolder ? colors.textPrimaryInverse : colors.textPrimary}
            />
          </Pressable>
        }
      />
    </View>
  )
}

const atTheEnd = {
  flexGrow: 1,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'flex-end',
} as const
const touchArea = { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' } as const
const circle = (size: number) =>
  ({
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  }) as const
