import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { translate } from '@/i18n/translate'
import { useFontScale } from '@/components/hooks/useFontScale'
import { Text } from '@/components/primitives/Text'

/** Shows the beginning of long content, with "Read more" for the rest. Content that fits shows as it is. */
export function Foldable({ height: atNormalTextSize, children }: { height: number; children: ReactNode }) {
  const height = atNormalTextSize * useFontScale()
  const [contentHeight, setContentHeight] = useState(0)
  const [isOpen, setOpen] = useState(false)
  const label = translate(isOpen ? 'ReadLess' : 'ReadMore')
  return (
    <View>
      <View style={{ maxHeight: isOpen ? undefined : height, overflow: 'hidden' }}>
        <View onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}>{children}</View>
      </View>
      {contentHeight > height && (
        <Pressable
          role="button"
          aria-expanded={isOpen}
          aria-label={label}
          onPress={() => setOpen(!isOpen)}
          style={{ alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' }}
        >
          <Text variant="F500S14" textDecorationLine="underline">
            {label}
          </Text>
        </Pressable>
      )}
    </View>
  )
}
