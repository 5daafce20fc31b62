import { TextField, type TextFieldProps } from './TextField'

/**
 * The field for an amount of money. It keeps every character as typed: without its apostrophe, "12'50" would become 1250.
 * `readAmount` tells what the text means, before it is checked or sent.
 */
export const PriceInput = (props: Omit<TextFieldProps, 'keyboardType' | 'inputMode'>) => (
  <TextField inputMode="decimal" {...props} />
)
