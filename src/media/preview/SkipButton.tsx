import { View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { translate } from '@/i18n/translate'
import { PreviousIcon } from '@/icons'

type SkipButtonProps = { to: 'previous' | 'next'; size: number; disabled?: boolean; onPress: () => void }

export function SkipButton({ to, size, disabled = false, onPress }: SkipButtonProps) {
  const colors = useThemeColors()
  return (
    <IconButton
      label={translate(to)}
      disabled={disabled}
      onPress={onPress}
      style={{ minHeight: size + 30, minWidth: size + 20, opacity: disabled ? 0.3 : 1 }}
    >
      <View style={to === 'next' && { transform: [{ rotate: '180deg' }] }}>
        <PreviousIcon
          width={size}
          height={size}
          color={disabled ? colors.textSecondary : colors.textPrimary}
        />
      </View>
    </IconButton>
  )
}
