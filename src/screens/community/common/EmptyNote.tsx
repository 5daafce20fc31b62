import type { ComponentType } from 'react'
import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type EmptyNoteProps = {
  Icon: ComponentType<{ width: number; height: number; color: string }>
  title: string
  text: string
}

/** Shown in an empty folder or friends list. */
export function EmptyNote({ Icon, title, text }: EmptyNoteProps) {
  const colors = useThemeColors()
  return (
    <View style={{ alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 48 }}>
      <View style={{ padding: 14, borderRadius: 24, backgroundColor: colors.defaultHoverFill }}>
        <Icon width={20} height={20} color={colors.textPrimary} />
      </View>
      <Text variant="F500S18" accessibilityRole="header" textAlign="center">
        {title}
      </Text>
      <Text variant="F400S14lh20" textAlign="center">
        {text}
      </Text>
    </View>
  )
}
