import { View, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text, type TextProps } from '@/components/primitives/Text'

type SectionBandProps = Pick<TextProps, 'variant' | 'textAlign'> & {
  title: string
  /** Of the upper corners. */
  radius?: number
  style?: ViewStyle
}

/** The heading of a list's section, on a tinted band. */
export function SectionBand({ title, radius, style, ...text }: SectionBandProps) {
  const backgroundColor = useThemeColors().backgroundBackground1
  return (
    <View style={[{ borderTopStartRadius: radius, borderTopEndRadius: radius, backgroundColor }, style]}>
      <Text variant="F500S16" accessibilityRole="header" {...text}>
        {title}
      </Text>
    </View>
  )
}
