import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text, type TextVariant } from '@/components/primitives/Text'

type CommonCountHeaderProps = {
  header?: string
  variant?: TextVariant
  wrapperStyle?: StyleProp<ViewStyle>
}

/** A short caption, mostly a count, between two lines. */
export function CommonCountHeader({ header, variant = 'F700S14', wrapperStyle }: CommonCountHeaderProps) {
  const colors = useThemeColors()
  const line = <View style={{ flex: 1, height: 1, backgroundColor: colors.borderLight }} />
  return (
    <View style={wrapperStyle}>
      <View style={{ flexDirection: 'row', alignItems: 'center', backgroundColor: colors.backgroundDefault }}>
        {line}
        <Text variant={variant} marginHorizontal="s" flexShrink={1}>
          {header}
        </Text>
        {line}
      </View>
    </View>
  )
}
