import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { SearchInput, STICKY_PRESS_RETENTION } from '@/components/forms/SearchInput'
import { translate } from '@/i18n/translate'
import { BarcodeScannerIcon } from '@/icons'

type SearchItemProps = { placeHolder: string; onPressSearch: () => void; onPressScanner: () => void }

/** The way into the search: by text, or by the barcode on a sleeve. */
export function SearchItem({ placeHolder, onPressSearch, onPressScanner }: SearchItemProps) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        paddingHorizontal: 16,
        paddingVertical: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <View style={{ flex: 1 }}>
        <SearchInput readOnly placeholder={placeHolder} testID="search-input" onPressInput={onPressSearch} />
      </View>
      <IconButton
        label={translate('BarcodeScanner')}
        testID="search-barcode-scanner-button"
        nativeID="barcode scanner button"
        pressRetentionOffset={STICKY_PRESS_RETENTION}
        onPress={onPressScanner}
        style={{
          width: 50,
          height: 50,
          borderRadius: 25,
          borderWidth: 1,
          borderColor: colors.borderMedium,
          backgroundColor: colors.backgroundDefault,
        }}
      >
        <BarcodeScannerIcon width={24} height={24} color={colors.textPrimary} />
      </IconButton>
    </View>
  )
}
