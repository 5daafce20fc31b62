import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type ShareTargetProps = { label: string; icon: ReactNode; disabled?: boolean; onPress: () => void }

/** One of a row of ways to share: a round icon above its name. */
export function ShareTarget({ label, icon, disabled, onPress }: ShareTargetProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={{ flex: 1, alignItems: 'center', gap: 8, opacity: disabled ? 0.5 : 1 }}
    >
      <View
        style={{
          width: 48,
          height: 48,
          borderRadius: 24,
          alignItems: 'center',
          justifyContent: 'center',
          overflow: 'hidden',
          backgroundColor: colors.primaryMain,
        }}
      >
        {icon}
      </View>
      <Text variant="F400S12" textAlign="center">
        {label}
      </Text>
    </Pressable>
  )
}
