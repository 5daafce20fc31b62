import { use, type ComponentType, type Ref } from 'react'
import { TextInput, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'
import { Pressable } from '@/components/primitives/Pressable'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { BusyContext } from './BusyFields'
import { FieldError } from './FieldError'

export type CaptionedInputProps = TextInputProps & {
  ref?: Ref<TextInput>
  label?: string
  /** What is wrong with the text. */
  error?: string
  icon?: ComponentType
  iconClickHandler?: () => void
  containerWrapper?: StyleProp<ViewStyle>
}

/** A text field with its label above it and its error below it. */
export function CaptionedInput({
  label,
  error,
  icon: Icon,
  iconClickHandler,
  containerWrapper,
  ...inputProps
}: CaptionedInputProps) {
  const { colors, isDark } = useTheme()
  const isBusy = use(BusyContext)
  // The greys and the red of the light scheme are too dark to read on black.
  const [quiet, alarming] = isDark ? (['textPrimary', 'errorMain'] as const) : (['grey1', 'red'] as const)

  return (
    <View style={[{ marginBottom: 16 }, containerWrapper]}>
      {label && (
        <Text
          variant="label"
          fontSize={16}
          fontWeight="300"
          color={error === undefined ? quiet : alarming}
          accessibilityLabel={`${label} , textfield header`}
        >
          {label}
        </Text>
      )}
      <View flexDirection="row" alignItems="center">
        <TextInput
          aria-label={label}
          autoCapitalize="none"
          placeholderTextColor={isDark ? colors.textSecondary : colors.grey2}
          {...inputProps}
          readOnly={isBusy || inputProps.readOnly}
          style={
            inputProps.style ?? {
              flex: 1,
              minWidth: 0,
              minHeight: 44,
              borderBottomWidth: 1,
              borderBottomColor: colors.borderMedium,
              marginBottom: 4,
              padding: 2,
              paddingLeft: Icon ? 44 : 2,
              fontSize: 16,
              color: colors.textPrimary,
            }
          }
        />
        {Icon && (
          <Pressable
            accessibilityLabel="Button"
            position="absolute"
            left={10}
            width={30}
            height={44}
            justifyContent="center"
            onPress={iconClickHandler}
          >
            <Icon />
          </Pressable>
        )}
      </View>
      <FieldError message={error} color={alarming} style={{ marginTop: 2 }} />
    </View>
  )
}
