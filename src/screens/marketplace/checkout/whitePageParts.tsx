// Parts of the two pages that are black on white in both themes.
import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { colors } from '@/theme/colors'

export const darkButton = {
  marginVertical: 'zero',
  style: { backgroundColor: colors.grey1 },
  textStyle: { color: colors.white },
} as const

export const UnderlinedHeading = ({ text, lineWidth = 120 }: { text: string; lineWidth?: number }) => (
  <View style={{ alignItems: 'center', gap: 8 }}>
    <Text variant="F700S16" color="lockedBlack" accessibilityRole="header" textAlign="center">
      {text}
    </Text>
    <View style={{ width: lineWidth, height: 1, backgroundColor: colors.grey3 }} />
  </View>
)
