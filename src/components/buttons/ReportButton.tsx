import { Pressable } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

export function ReportButton({ label, onPress }: { label: string; onPress: () => void }) {
  const { backgroundDefaultInverse } = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{ margin: 16, padding: 14, borderRadius: 8, backgroundColor: backgroundDefaultInverse }}
    >
      <Text variant="F500S16" fontWeight="600" color="textPrimaryInverse" textAlign="center">
        {label}
      </Text>
    </Pressable>
  )
}
