import { TextField, type TextFieldProps } from './TextField'

type PriceInputProps = Omit<TextFieldProps, 'keyboardType' | 'inputMode'> & {
  /** The text as typed, commas included. Pass it through `readAmount` before checking or sending it. */
  value: string
  onChangeText: (value: string) => void
  /** Lets only digits, commas and the first point through. */
  isFiltered?: boolean
}

/** The field for an amount of money. */
export function PriceInput({ onChangeText, isFiltered = false, ...props }: PriceInputProps) {
  return (
    <TextField
      inputMode="decimal"
      {...props}
      onChangeText={(text) => onChangeText(isFiltered ? filterAmount(text) : text)}
    />
  )
}

const filterAmount = (typed: string) =>
  typed
    .replace(/[^\d.,]/g, '')
    .replace(/\./g, (point, at: number, text: string) => (at === text.indexOf('.') ? point : ''))
