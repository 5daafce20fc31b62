import { use, type ComponentType } from 'react'
import { TextInput, type TextInputProps } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { BusyContext } from './BusyFields'

export type TextFieldProps = TextInputProps & {
  /** What the field is for; screen readers say it. */
  label: string
  /** In a bottom sheet: `SheetTextInput`. */
  as?: ComponentType<TextInputProps>
}

/** The framed text field. For an amount take `PriceInput`. */
export function TextField({ label, as: Field = TextInput, style, ...props }: TextFieldProps) {
  const colors = useThemeColors()
  const isBusy = use(BusyContext)
  return (
    <Field
      aria-label={label}
      placeholderTextColor={colors.textSecondary}
      {...props}
      readOnly={isBusy || props.readOnly}
      style={[
        {
          minHeight: props.multiline ? 88 : 45,
          padding: 12,
          borderWidth: 1,
          borderRadius: 4,
          borderColor: colors.textPrimary,
          fontSize: 16,
          textAlignVertical: props.multiline ? 'top' : 'center',
          color: colors.textPrimary,
        },
        style,
      ]}
    />
  )
}
