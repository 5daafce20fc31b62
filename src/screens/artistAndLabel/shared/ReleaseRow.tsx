import type { ComponentProps } from 'react'
import { Pressable, View } from 'react-native'
import { Arrow } from '@/components/buttons/TextLink'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Cover } from './Cover'

type ReleaseRowProps = {
  cover: ComponentProps<typeof Cover>
  title: string | null | undefined
  titleLines?: number
  /** Below the title; empty ones are left out. */
  lines: readonly (string | number | null | undefined)[]
  hasArrow?: boolean
  onPress: () => void
  testID?: string
}

/** A release as a card: its cover, and beside it the title and a few facts. */
export function ReleaseRow({ cover, title, titleLines, lines, hasArrow, onPress, testID }: ReleaseRowProps) {
  const frame = useCardFrame()
  return (
    <Pressable
      role="button"
      testID={testID}
      onPress={() => onPress()}
      style={[frame, { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8 }]}
    >
      <Cover {...cover} />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F400P14lh20" numberOfLines={titleLines}>
          {title}
        </Text>
        {lines.filter(Boolean).map((line, index) => (
          <Text key={index} variant="textSecondarySmall" numberOfLines={2}>
            {line}
          </Text>
        ))}
      </View>
      {hasArrow && <Arrow points="right" />}
    </Pressable>
  )
}
