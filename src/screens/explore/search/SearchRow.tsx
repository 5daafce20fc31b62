import { useState, type RefObject } from 'react'
import { TextInput, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { goBack } from '@/components/routing/navigate'
import { translate } from '@/i18n/translate'
import { BackIcon, BarcodeScannerIcon, CloseIcon } from '@/icons'

const PLACEHOLDER = 'Search artists, releases, and more'

type SearchRowProps = {
  ref: RefObject<TextInput | null>
  text: string
  autoFocus: boolean
  onChangeText: (text: string) => void
  onSubmit: () => void
  onPressScanner: () => void
}

/** The head of the search: back and the field in one frame, and the scanner beside it. */
export function SearchRow({ ref, text, autoFocus, onChangeText, onSubmit, onPressScanner }: SearchRowProps) {
  const colors = useThemeColors()
  const [inputFocused, setInputFocused] = useState(false)
  const frame = {
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: colors.borderMedium,
    backgroundColor: colors.backgroundDefault,
  }
  return (
    <View
      accessibilityRole="search"
      style={{
        flexDirection: 'row',
        gap: 8,
        paddingHorizontal: 16,
        paddingVertical: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <View
        style={[
          frame,
          { flex: 1, flexDirection: 'row', alignItems: 'center' },
          inputFocused && { borderColor: colors.textPrimary },
        ]}
      >
        <IconButton label={translate('GoBack')} onPress={goBack}>
          <BackIcon color={colors.textPrimary} />
        </IconButton>
        <TextInput
          ref={ref}
          role="searchbox"
          aria-label={PLACEHOLDER}
          placeholder={PLACEHOLDER}
          placeholderTextColor={colors.textSecondary}
          returnKeyType="search"
          allowFontScaling={false}
          autoCorrect={false}
          autoFocus={autoFocus}
          value={text}
          onChangeText={onChangeText}
          onSubmitEditing={onSubmit}
          onFocus={() => setInputFocused(true)}
          onBlur={() => setInputFocused(false)}
          style={{
            flex: 1,
            alignSelf: 'stretch',
            minWidth: 0,
            marginEnd: text ? 0 : 12,
            fontSize: 14,
            color: colors.textPrimary,
            outlineStyle: 'solid',
            outlineWidth: 0,
          }}
        />
        {!!text && (
          <IconButton
            label={translate('Clear')}
            onPress={() => {
              onChangeText('')
              ref.current?.focus()
            }}
          >
            <View style={{ padding: 4, borderRadius: 10, backgroundColor: colors.grey6C6B68 }}>
              <CloseIcon width={12} height={12} color={colors.white} />
            </View>
          </IconButton>
        )}
      </View>
      <IconButton label={translate('BarcodeScanner')} onPress={onPressScanner} style={[frame, { width: 50 }]}>
        <BarcodeScannerIcon width={24} height={24} color={colors.textPrimary} />
      </IconButton>
    </View>
  )
}
