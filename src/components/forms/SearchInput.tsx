import { useRef, useState } from 'react'
import { Pressable, Text, TextInput, View, type StyleProp, type ViewStyle } from 'react-native'
import { CloseIcon, SearchIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { BLUE } from '@/theme/palettes'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PINNED_TEXT_GROWTH, SEARCH_HEIGHT } from '@/constants/layout'

const LABEL = 'Search Vellomi'

/**
 * The `pressRetentionOffset` of buttons that stick to the top of a scroll view. React Native measures them where they
 * would have scrolled to, and otherwise ignores a tap if the finger moves even slightly.
 */
export const STICKY_PRESS_RETENTION = { bottom: Infinity }

type SearchInputProps = {
  value?: string
  placeholder?: string
  accessibilityLabel?: string
  onChangeText?: (text: string) => void
  onSubmitEditing?: () => void
  readOnly?: boolean
  onPressInput?: () => void
  clearSearchString?: () => void
  clearLabel?: string
  /** Keeps the search icon in place of the clear button. */
  freezeIcon?: boolean
  iconColor?: string
  style?: StyleProp<ViewStyle>
  testID?: string
  autoFocus?: boolean
}

/** The rounded search field. With `readOnly` it is a button that looks like one. */
export function SearchInput({
  value = '',
  placeholder,
  accessibilityLabel = LABEL,
  onChangeText,
  onSubmitEditing,
  readOnly = false,
  onPressInput,
  clearSearchString,
  clearLabel = translate('Close'),
  freezeIcon,
  iconColor,
  style,
  testID,
  autoFocus,
}: SearchInputProps) {
  const colors = useThemeColors()
  const input = useRef<TextInput>(null)
  const [isFocused, setFocused] = useState(false)

  const box: StyleProp<ViewStyle> = [
    {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: SEARCH_HEIGHT,
      paddingHorizontal: 12,
      gap: 8,
      borderRadius: 36,
      borderWidth: 1,
      borderColor: isFocused ? BLUE.blue70 : colors.borderA7A6A0,
      backgroundColor: colors.backgroundDefault,
    },
    style,
  ]
  const searchIcon = <SearchIcon width={15} height={15} color={iconColor ?? colors.lightIconPrimary} />
  const textStyle = { flex: 1, minWidth: 0, fontSize: 14, color: colors.textPrimary }

  if (readOnly) {
    return (
      <View style={box}>
        {searchIcon}
        <Text
          aria-hidden
          numberOfLines={1}
          maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
          style={[textStyle, !value && { color: colors.textSecondary }]}
        >
          {value || placeholder}
        </Text>
        <Pressable
          role="button"
          aria-label={LABEL}
          testID={testID}
          pressRetentionOffset={STICKY_PRESS_RETENTION}
          onPress={onPressInput}
          style={{ position: 'absolute', inset: 0 }}
        />
      </View>
    )
  }

  const focus = () => input.current?.focus()

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => {
        onPressInput?.()
        focus()
      }}
      style={box}
    >
      {freezeIcon || !value ? (
        searchIcon
      ) : (
        <Pressable
          role="button"
          aria-label={clearLabel}
          testID={testID && `${testID}-clear-btn`}
          onPress={() => {
            clearSearchString?.()
            focus()
          }}
          style={{
            alignSelf: 'stretch',
            justifyContent: 'center',
            marginHorizontal: -12,
            paddingHorizontal: 12,
          }}
        >
          <View
            style={{
              width: 16,
              height: 16,
              borderRadius: 8,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: colors.gray6C6B68,
            }}
          >
            <CloseIcon width={10} height={10} color={colors.white} />
          </View>
        </Pressable>
      )}
      <TextInput
        ref={input}
        role="searchbox"
        inputMode="search"
        returnKeyType="search"
        aria-label={accessibilityLabel}
        testID={testID}
        value={value}
        placeholder={placeholder}
        maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
        placeholderTextColor={colors.textSecondary}
        autoFocus={autoFocus}
        autoCorrect={false}
        onPressIn={onPressInput}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmitEditing}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[textStyle, { alignSelf: 'stretch', outlineStyle: 'solid', outlineWidth: 0 }]}
      />
    </Pressable>
  )
}
