import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { EyeCloseIcon } from '@/icons'

/** Marks a list that only its owner sees. */
export function PrivateMarker({ style }: { style?: StyleProp<ViewStyle> }) {
  const colors = useThemeColors()
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: 4 }, style]}>
      <EyeCloseIcon width={14} height={14} color={colors.textSecondary} />
      <Text variant="textSecondarySmall">{translate('PrivateList')}</Text>
    </View>
  )
}
