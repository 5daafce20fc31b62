import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'

/** A group of `SortItem` or `FilterItem` rows, with an optional heading. Screen readers hear that they belong together. */
export function ChoiceList({
  heading,
  label = heading,
  children,
}: {
  heading?: string
  label?: string
  children: ReactNode
}) {
  return (
    <View>
      {heading && (
        <Text variant="F700S16" accessibilityRole="header" paddingHorizontal="m" paddingVertical="s">
          {heading}
        </Text>
      )}
      <View role="menu" aria-label={label}>
        {children}
      </View>
    </View>
  )
}
