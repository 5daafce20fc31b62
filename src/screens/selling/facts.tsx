// The small parts of which the pages of a listing and of an offer are made.
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Button, type ButtonProps } from '@/components/buttons/Button'
import { Text } from '@/components/primitives/Text'
import { useTheme } from '@/theme/ThemeProvider'

/** A label with its value below it; nothing without one. */
export function Fact({ label, value, children }: { label: string; value?: string; children?: ReactNode }) {
  if (!value && !children) return null
  return (
    <View style={{ gap: 4 }}>
      <Text variant="F400S14" color="textSecondary">
        {label}
      </Text>
      {!!value && (
        <Text variant="F400S16" lineHeight={22}>
          {value}
        </Text>
      )}
      {children}
    </View>
  )
}

export type PillColors = { backgroundColor: string; textColor: string }

/** In dark mode, pills without an outline swap their text and background colours. */
export const swappedIf = (isDark: boolean, { backgroundColor, textColor }: PillColors): PillColors =>
  isDark ? { backgroundColor: textColor, textColor: backgroundColor } : { backgroundColor, textColor }

type StatusPillProps = PillColors & { status: string | undefined; isOutlined?: boolean; minWidth?: number }

export function StatusPill({ status, backgroundColor, textColor, isOutlined, minWidth }: StatusPillProps) {
  if (!status) return null
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        minWidth,
        paddingHorizontal: 8,
        paddingVertical: 4,
        borderRadius: 4,
        borderWidth: isOutlined ? 1 : 0,
        borderColor: textColor,
        backgroundColor,
      }}
    >
      <Text variant={isOutlined ? 'F700S14' : 'F500S12'} textAlign="center" style={{ color: textColor }}>
        {status}
      </Text>
    </View>
  )
}

/** The look of the secondary button. In dark mode the usual text colour is too faint on its background. */
export function useGreyButton() {
  const { colors, isDark } = useTheme()
  return {
    backgroundColor: 'secondaryMain',
    textStyle: { color: isDark ? colors.lockedWhite : colors.textPrimary },
  } as const
}

/** Buttons of equal width, which stand below each other where they do not fit. */
export function ButtonRow({ buttons }: { buttons: readonly ButtonProps[] }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 }}>
      {buttons.map((button) => (
        <View key={button.label} style={{ flexGrow: 1, flexBasis: 150 }}>
          <Button minHeight={56} borderRadius={4} paddingHorizontal="s" {...button} />
        </View>
      ))}
    </View>
  )
}
