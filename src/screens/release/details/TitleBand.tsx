import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

/** "Slow Corner - Credits", below the header bar. */
export function TitleBand({ title, subject }: { title?: string; subject: string }) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        paddingHorizontal: 16,
        paddingBottom: 12,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Text role="heading" variant="F500S20" numberOfLines={2}>
        {title}
        <Text fontWeight="400">{title ? ` - ${subject}` : subject}</Text>
      </Text>
    </View>
  )
}
