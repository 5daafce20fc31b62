import { use, useRef, useState } from 'react'
import {
  Pressable,
  ScrollView,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { CaretDownIcon } from '@/icons'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { scrollIntoSight } from '@/platform/scrollIntoSight'
import { BusyContext } from './BusyFields'

type DropDownProps<Choice extends { value: string }> = {
  data: readonly Choice[]
  /** The text of the closed field; choices with this value are marked. */
  title: string
  selectItem: (choice: Choice) => void
  /** Called on every tap on the field, to hide the keyboard for instance. */
  onPress?: (event: GestureResponderEvent) => void
  /** What the field is for, spoken before its title. */
  label?: string
  titleWrapperStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  listStyle?: StyleProp<ViewStyle>
  selectedItemStyle?: StyleProp<ViewStyle>
}

/** A field that opens its choices below itself. */
export function DropDown<Choice extends { value: string }>({
  data,
  title,
  selectItem,
  onPress,
  label,
  titleWrapperStyle,
  titleStyle,
  listStyle,
  selectedItemStyle,
}: DropDownProps<Choice>) {
  const colors = useThemeColors()
  const isBusy = use(BusyContext)
  const [isOpen, setOpen] = useState(false)
  const whole = useRef<View>(null)
  const field = useRef<View>(null)
  const list = useRef<ScrollView>(null)

  const press = (event: GestureResponderEvent) => {
    setOpen(!isOpen)
    onPress?.(event)
  }
  const choose = (choice: Choice) => {
    setOpen(false)
    // The row that had the focus of the keyboard is gone.
    field.current?.focus()
    selectItem(choice)
  }

  return (
    <View ref={whole} style={isOpen && { zIndex: 10 }}>
      <Pressable
        ref={field}
        role="button"
        aria-label={label && `${label}, ${title}`}
        aria-expanded={isOpen}
        disabled={isBusy}
        onPress={press}
        style={selectedItemStyle}
      >
        <View
          style={[
            {
              flexDirection: 'row',
              alignItems: 'center',
              gap: 8,
              minHeight: 45,
              paddingHorizontal: 12,
              paddingVertical: 8,
              borderWidth: 1,
              borderRadius: 4,
              borderColor: colors.textPrimary,
            },
            titleWrapperStyle,
          ]}
        >
          <Text variant="F400S16" flex={1} style={titleStyle}>
            {title}
          </Text>
          <View style={{ transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }}>
            <CaretDownIcon color={colors.textPrimary} />
          </View>
        </View>
      </Pressable>
      {isOpen && (
        <ScrollView
          ref={list}
          nestedScrollEnabled
          onLayout={() => whole.current && scrollIntoSight(whole.current, NAVBAR_HEIGHT)}
          keyboardShouldPersistTaps="handled"
          style={[
            {
              maxHeight: 300,
              borderWidth: 1,
              borderRadius: 4,
              borderColor: colors.borderLight,
              backgroundColor: colors.backgroundDefault,
            },
            listStyle,
          ]}
        >
          {data.map((choice, index) => {
            const isSelected = choice.value === title
            return (
              <Pressable
                key={index}
                role="button"
                aria-label={choice.value ? undefined : 'None'}
                {...selectedProps(isSelected)}
                onPress={() => choose(choice)}
                onLayout={
                  isSelected
                    ? ({ nativeEvent }) =>
                        list.current?.scrollTo({ y: nativeEvent.layout.y, animated: false })
                    : undefined
                }
                style={{
                  justifyContent: 'center',
                  minHeight: 44,
                  paddingHorizontal: 12,
                  paddingVertical: 8,
                  backgroundColor: isSelected ? colors.secondaryMain : colors.backgroundDefault,
                }}
              >
                <Text variant="F400S16" color={isSelected ? 'secondaryContrastText' : 'textPrimary'}>
                  {choice.value}
                </Text>
              </Pressable>
            )
          })}
        </ScrollView>
      )}
    </View>
  )
}
