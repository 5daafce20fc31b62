import { useLayoutEffect, useRef, useState } from 'react'
import {
  Pressable,
  ScrollView,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'
import { translate } from '@/i18n/translate'
import { CloseCircle } from '@/icons'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type FilterChipsProps = {
  chips: readonly { key: string; text: string }[]
  onRemove: (key: string) => void
}

const STRIP_HEIGHT = 61

/** The chosen values of a filter panel in one row above its list; a tap removes one. */
export function FilterChips({ chips, onRemove }: FilterChipsProps) {
  const colors = useThemeColors()
  if (chips.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{
        flexGrow: 0,
        flexShrink: 0,
        minHeight: STRIP_HEIGHT,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
      }}
      contentContainerStyle={{ gap: 8, padding: 8 }}
    >
      {chips.map(({ key, text }) => (
        <Pressable
          key={key}
          role="button"
          aria-label={`${translate('Remove')} ${text}`}
          onPress={() => onRemove(key)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 44,
            paddingHorizontal: 12,
            borderRadius: 22,
            backgroundColor: colors.defaultHoverFill,
          }}
        >
          <Text variant="F400S14" color="textPrimary">
            {text}
          </Text>
          <CloseCircle color={colors.textPrimary} />
        </Pressable>
      ))}
    </ScrollView>
  )
}

/**
 * For the list below the chips. It moves down when the first chip appears, and up again when the last one is removed. It
 * scrolls by the same amount, so that the value that the user is about to tap does not move away.
 */
export function useSteadyList(hasChips: boolean) {
  const listRef = useRef<ScrollView>(null)
  const offset = useRef(0)
  // Not `hasChips`: a panel takes over the applied filters in a second pass of its first render, and a ref would keep
  // the value of the first pass.
  const hadChips = useRef<boolean>(undefined)
  // With the height of the list without chips, even short content can be scrolled by the height of the chips.
  const [minHeight, setMinHeight] = useState(0)

  useLayoutEffect(() => {
    const isChanged = hadChips.current === !hasChips
    hadChips.current = hasChips
    if (!isChanged) return
    const change = hasChips ? STRIP_HEIGHT : -STRIP_HEIGHT
    listRef.current?.scrollTo({ y: Math.max(0, offset.current + change), animated: false })
  }, [hasChips])

  return {
    listRef,
    minHeight,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      setMinHeight(nativeEvent.layout.height + (hasChips ? STRIP_HEIGHT : 0)),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      void (offset.current = nativeEvent.contentOffset.y),
  }
}
