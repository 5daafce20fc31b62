import { Pressable, View } from 'react-native'
import { BackIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { goBack } from '@/components/routing/navigate'
import { Spacer } from '@/components/primitives/Spacer'
import { Text } from '@/components/primitives/Text'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'

type PurchaseHeaderProps = {
  titleText?: string
  /** A back button in place of "Cancel". */
  fromHome?: boolean
  onCancel?: () => void
}

/** The header of the checkout screens. */
export function PurchaseHeader({ titleText, fromHome, onCancel }: PurchaseHeaderProps) {
  const colors = useThemeColors()
  const content = fromHome ? (
    <BackIcon color={colors.black} />
  ) : (
    <Text
      fontSize={14}
      color="textPrimary"
      textDecorationLine="underline"
      maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
    >
      {translate('Cancel')}
    </Text>
  )
  const size = { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' } as const

  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        minHeight: 44,
        paddingHorizontal: 16,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Pressable
        role="button"
        aria-label={translate(fromHome ? 'GoBack' : 'Cancel')}
        onPress={fromHome ? goBack : onCancel}
        style={size}
      >
        {content}
      </Pressable>
      <Text
        variant="F500S16"
        numberOfLines={1}
        maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
        flexShrink={1}
        accessibilityRole="header"
      >
        {titleText}
      </Text>
      <Spacer style={size}>{content}</Spacer>
    </View>
  )
}
