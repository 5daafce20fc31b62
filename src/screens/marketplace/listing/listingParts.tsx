import { useEffect, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { announce } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { AngleRightIcon, CheckNewIcon } from '@/icons'
import { colors as fixedColors } from '@/theme/colors'

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <Text variant="F500S18" accessibilityRole="header" paddingBottom="sm">
        {title}
      </Text>
      {children}
    </View>
  )
}

/** A row below a line that leads on to a page or a sheet. */
export function LinkRow({ label, onPress }: { label: string; onPress: () => void }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 52,
        paddingVertical: 8,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <Text variant="F400P14lh20" flex={1}>
        {label}
      </Text>
      <AngleRightIcon width={16} height={16} color={colors.textPrimary} />
    </Pressable>
  )
}

export function MessageSentBanner({ to, onHide }: { to?: string; onHide: () => void }) {
  const message = `Message sent${to ? ` to ${to}` : ''}`
  useEffect(() => announce(message), [message])
  return (
    <View
      role="alert"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        paddingStart: 16,
        backgroundColor: fixedColors.EEF1E2,
      }}
    >
      <CheckNewIcon width={14} height={14} color={fixedColors.green58661C} />
      <Text variant="F500S14" color="green58661C" flex={1}>
        {message}
      </Text>
      <Pressable
        role="button"
        onPress={onHide}
        style={{ minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' }}
      >
        <Text variant="F500S14" color="green58661C" textDecorationLine="underline">
          View
        </Text>
      </Pressable>
    </View>
  )
}
