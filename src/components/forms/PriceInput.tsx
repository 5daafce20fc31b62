import { TextField, type TextFieldProps } from './TextField'

type PriceInputProps = Omit<TextFieldProps, 'keyboardType' | 'inputMode'> & {
  /** The amount as text, with a decimal point. `Number(value)` is the price. */
  value: string
  onChangeText: (value: string) => void
}

/** The field for an amount of money. Many keyboards have a comma where the decimal point is wanted; it counts as one. */
export function PriceInput({ onChangeText, ...props }: PriceInputProps) {
  return <TextField inputMode="decimal" {...props} onChangeText={(text) => onChangeText(toAmount(text))} />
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
