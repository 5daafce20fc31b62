import { FlashList } from '@shopify/flash-list'
import { useEffect, useEffectEvent, useRef, type ReactElement } from 'react'
import { Platform, Pressable, View } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'
import { translate } from '@/i18n/translate'
import { CollapseCloseIcon } from '@/icons'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { OrderedRow } from '@/components/lists/OrderedRow'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'

const SHOWN_AT_FIRST = 5
const ROW_HEIGHT = 56
const LIST_HEIGHT = 500

/** On Android the sheet would take each drag from React Native's own scroll view. */
const Scroller = Platform.OS === 'android' ? ScrollView : undefined

type FilterSectionProps<Value> = {
  title: string
  values: readonly Value[]
  isOpen: boolean
  onToggle: () => void
  /** Shows all values in place of the first five. */
  isExpanded: boolean
  onToggleExpanded: () => void
  keyOf: (value: Value) => string
  renderValue: (value: Value) => ReactElement
  /** Called with the position on the screen of the button that shows fewer values, once all are shown. */
  onLessButtonPlaced?: (pageY: number) => void
}

/** One group of a filter panel: its heading and, while it is open, its values. */
export function FilterSection<Value>({
  title,
  values,
  isOpen,
  onToggle,
  isExpanded,
  onToggleExpanded,
  keyOf,
  renderValue,
  onLessButtonPlaced,
}: FilterSectionProps<Value>) {
  const moreOrLess = useRef<View>(null)
  const more = `${translate('Show')} ${translate('More')}`
  const rowHeight = ROW_HEIGHT * Math.max(1, useFontScale())

  const measure = useEffectEvent(() =>
    moreOrLess.current?.measureInWindow((_x, y) => onLessButtonPlaced?.(y)),
  )
  useEffect(() => {
    if (isExpanded) measure()
  }, [isExpanded])

  return (
    <View>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={onToggle}
        style={{ flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 16 }}
      >
        <Text variant="F700S16" accessibilityRole="header" flex={1}>
          {title}
        </Text>
        <Chevron isUp={isOpen} />
      </Pressable>
      {isOpen && (
        <View role="menu" aria-label={title}>
          {isExpanded && values.length * rowHeight > LIST_HEIGHT ? (
            <View style={{ height: LIST_HEIGHT }}>
              <FlashList
                data={values}
                keyExtractor={keyOf}
                renderItem={({ item }) => renderValue(item)}
                CellRendererComponent={OrderedRow}
                renderScrollComponent={Scroller}
                nestedScrollEnabled
              />
            </View>
          ) : (
            values
              .slice(0, isExpanded ? undefined : SHOWN_AT_FIRST)
              .map((value) => <View key={keyOf(value)}>{renderValue(value)}</View>)
          )}
        </View>
      )}
      {isOpen && values.length > SHOWN_AT_FIRST && (
        <Pressable
          ref={moreOrLess}
          role="button"
          aria-label={isExpanded ? translate('ShowLess') : more}
          aria-expanded={isExpanded}
          onPress={onToggleExpanded}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 16 }}
        >
          <Text variant="F500S14">{isExpanded ? translate('ShowLess') : `${more} (${values.length})`}</Text>
          <Chevron isUp={isExpanded} />
        </Pressable>
      )}
      <Divider />
    </View>
  )
}

export function Chevron({ isUp }: { isUp: boolean }) {
  const colors = useThemeColors()
  return (
    <View style={{ transform: [{ rotate: isUp ? '180deg' : '0deg' }] }}>
      <CollapseCloseIcon color={colors.textPrimary} />
    </View>
  )
}
