import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'
import { Button } from '@/components/buttons/Button'
import { useFontScale } from '@/components/hooks/useFontScale'
import { Text } from '@/components/primitives/Text'

type CommonEmptyStateProps = {
  title?: string
  description?: string
  /** The button is shown only with both a label and a handler. */
  buttonLabel?: string
  onButtonPress?: () => void
  Icon?: ReactNode
}

/** Shown in place of an empty list. */
export function CommonEmptyState({
  title,
  description,
  buttonLabel,
  onButtonPress,
  Icon,
}: CommonEmptyStateProps) {
  const { colors, isDark, spacing } = useTheme()
  // Large text takes the whole width, below the icon. If it could shrink, phones would squeeze it in beside the icon.
  const textWidth = 140 * useFontScale()
  return (
    <View
      style={{
        marginHorizontal: spacing.m,
        padding: spacing.m,
        borderRadius: 12,
        boxShadow: '0 1px 4px rgba(0, 0, 0, 0.1)',
        ...(isDark
          ? { backgroundColor: colors.backgroundBackground1 }
          : { backgroundColor: colors.backgroundDefault, borderWidth: 1, borderColor: colors.borderLight }),
      }}
    >
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          gap: 12,
          marginBottom: buttonLabel ? spacing.m : 0,
        }}
      >
        {Icon && (
          <View
            aria-hidden
            style={{
              width: 64,
              height: 64,
              borderRadius: 32,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: isDark ? colors.secondaryDark : colors.secondaryMain,
            }}
          >
            {Icon}
          </View>
        )}
        <View style={{ flexGrow: 1, flexBasis: textWidth, maxWidth: '100%', gap: 4 }}>
          <Text variant="F700S18">{title}</Text>
          <Text variant="F400S14" color="textSecondary" lineHeight={20}>
            {description}
          </Text>
        </View>
      </View>
      {buttonLabel && onButtonPress && (
        <Button
          label={buttonLabel}
          onPress={onButtonPress}
          borderRadius={30}
          marginVertical="zero"
          paddingVertical="sm"
          textProps={{ variant: 'F700S16', color: 'textPrimaryInverse' }}
        />
      )}
    </View>
  )
}
