import { Pressable } from 'react-native'
import { ListTabHeader } from '@/components/collection/ListTabHeader'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScanner } from '@/components/routing/openScanner'
import { PillBar } from '@/components/filters/PillBar'
import { SEARCH_HEIGHT } from '@/constants/layout'
import { translate } from '@/i18n/translate'
import { BarcodeScannerIcon, FolderIcon, ThreeDotIcon } from '@/icons'
import { isPartOfCollection } from './EmptyCollectionComponent'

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
  const isInFolder = isPartOfCollection(selectedFolder)

  return (
    <ListTabHeader
      title={translate('Collection')}
      titleButton={{
        label: translate('ActionsMenu'),
        icon: <ThreeDotIcon horizontal width={20} height={20} color={colors.textPrimary} />,
        onPress: onMenuPress,
      }}
      cartCount={getCartItemTotalItems}
      unreadCount={getUserProfileSuccess?.num_unread}
      search={{
        testID: 'collection-search-input',
        placeholder: 'Search Collection',
        value: search,
        onChangeText: searchCollectionItem,
      }}
      onCancelSearch={clearSearch}
      besideSearch={
        <Pressable
          role="button"
          aria-label={translate('ScanBarcode')}
          onPress={() => void openScanner()}
          style={[circle(SEARCH_HEIGHT), { borderWidth: 1, borderColor: colors.borderMedium }]}
        >
          <BarcodeScannerIcon width={24} height={24} color={colors.textPrimary} />
        </Pressable>
      }
    >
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
    </ListTabHeader>
  )
}

const circle = (size: number) =>
  ({
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  }) as const
