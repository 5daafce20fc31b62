import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

/** A headed block below a line, on the pages of the checkout. */
export function Section({ heading, children }: { heading: string; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <View style={{ gap: 8, paddingTop: 16, borderTopWidth: 1, borderColor: colors.borderLight }}>
      <Text variant="F700S16" accessibilityRole="header">
        {heading}
      </Text>
      {children}
    </View>
  )
}
