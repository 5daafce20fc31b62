import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PillButton } from '@/components/PillButton'
import { Text } from '@/components/Text'

type LoadNoticeProps = { message: string; onRetry: () => void }

/** Tells that a part of the page is missing, and offers to load it again. */
export function LoadNotice({ message, onRetry }: LoadNoticeProps) {
  const colors = useThemeColors()
  return (
    <View
      role="alert"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        padding: 12,
        borderRadius: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Text variant="F400P14lh20" flex={1}>
        {message}
      </Text>
      <PillButton text="Retry" onPress={onRetry} />
    </View>
  )
}
