import { TextField, type TextFieldProps } from './TextField'

type PriceInputProps = Omit<TextFieldProps, 'keyboardType' | 'inputMode'> & {
  /** The text as typed, commas included. `readAmount` tells what it means, before it is checked or sent. */
  value: string
  onChangeText: (value: string) => void
  /** Lets only digits, commas and the first point through, those of other keyboards too. */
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
    // The point of "Fr. 15" and "S/.15" belongs to the currency.
    .replace(/[\p{L}/]\./gu, '')
    .replace(/[^\p{Nd}.,٫．٬，]/gu, '')
    .replace(/\./g, (point, at: number, text: string) => (at === text.indexOf('.') ? point : ''))
