import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

/** The letter or year above a section of the collection or the wantlist. */
export function SectionHeader({ text }: { text: string }) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        marginTop: 4,
        marginBottom: 12,
        paddingVertical: 8,
        borderTopStartRadius: 16,
        borderTopEndRadius: 16,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Text variant="F500S16" accessibilityRole="header" textAlign="center">
        {text}
      </Text>
    </View>
  )
}
