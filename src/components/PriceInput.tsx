import { TextInput, type TextInputProps } from 'react-native'
import { useThemeColors } from './hooks/useThemeColors'

type PriceInputProps = Omit<TextInputProps, 'value' | 'onChangeText' | 'keyboardType' | 'inputMode'> & {
  /** The amount as text, with a decimal point. `Number(value)` is the price. */
  value: string
  onChangeText: (value: string) => void
  /** What the price is for. */
  label: string
}

/** The field for an amount of money. Many keyboards have a comma where the decimal point is wanted; it counts as one. */
export function PriceInput({ value, onChangeText, label, style, ...props }: PriceInputProps) {
  const colors = useThemeColors()
  return (
    <TextInput
      aria-label={label}
      inputMode="decimal"
      placeholderTextColor={colors.textSecondary}
      {...props}
      value={value}
      onChangeText={(text) => onChangeText(toAmount(text))}
      style={[
        {
          minHeight: 45,
          paddingHorizontal: 12,
          borderWidth: 1,
          borderRadius: 4,
          borderColor: colors.textPrimary,
          fontSize: 16,
          color: colors.textPrimary,
        },
        style,
      ]}
    />
  )
}

/** Reads what was typed or pasted: "12,50" and "12.50", but also "$1,234.50" and "1.234,50". */
export function toAmount(typed: string): string {
  const text = typed.replace(/[^\d.,]/g, '')
  // A second separator just typed at the end of an amount that has one.
  if (/^\d*[.,]\d*[.,]$/.test(text)) return toAmount(text.slice(0, -1))
  const point = Math.max(text.lastIndexOf('.'), text.lastIndexOf(','))
  if (point < 0) return text
  const whole = text.slice(0, point).replace(/\D/g, '')
  return `${whole || '0'}.${text.slice(point + 1, point + 3)}`
}
