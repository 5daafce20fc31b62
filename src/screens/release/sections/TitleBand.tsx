import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

/** "Slow Corner - Credits", below the header bar. A long title is cut, the subject never. */
export function TitleBand({ title, subject }: { title?: string; subject: string }) {
  const colors = useThemeColors()
  return (
    <View
      accessible
      role="heading"
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        columnGap: 5,
        paddingHorizontal: 16,
        paddingBottom: 12,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      {!!title && (
        <Text variant="F500S18" numberOfLines={2} flexShrink={1} minWidth={0}>
          {title}
        </Text>
      )}
      <Text variant="F400S18" flexShrink={0}>
        {title ? `- ${subject}` : subject}
      </Text>
    </View>
  )
}
