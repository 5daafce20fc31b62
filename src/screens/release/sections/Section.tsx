import type { ComponentType, ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type SectionProps = {
  title?: string
  /** Stands beside the title. */
  action?: ReactNode
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Draws the title and the box around a block, where a page has a look of its own. */
export type SectionFrame = ComponentType<{ title: string; children: ReactNode }>

/** A part of the release or the master page, below a line. */
export function Section({ title, action, style, children }: SectionProps) {
  const { borderLight } = useThemeColors()
  return (
    <View
      style={[
        { gap: 12, paddingHorizontal: 16, paddingVertical: 20, borderTopWidth: 1, borderColor: borderLight },
        style,
      ]}
    >
      {!!title && (
        <View style={[row, { justifyContent: 'space-between', flexWrap: 'wrap' }]}>
          <Text role="heading" variant="F700S18">
            {title}
          </Text>
          {action}
        </View>
      )}
      {children}
    </View>
  )
}

export const row = { flexDirection: 'row', alignItems: 'center', columnGap: 8 } as const satisfies ViewStyle
