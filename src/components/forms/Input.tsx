import {
  useController,
  type Control,
  type FieldPath,
  type FieldValues,
  type RegisterOptions,
} from 'react-hook-form'
import { CaptionedInput, type CaptionedInputProps } from './CaptionedInput'

export type InputProps<Values extends FieldValues> = Omit<CaptionedInputProps, 'ref' | 'error'> & {
  control: Control<Values>
  name: FieldPath<Values>
  rules?: Omit<
    RegisterOptions<Values, FieldPath<Values>>,
    'valueAsNumber' | 'valueAsDate' | 'setValueAs' | 'disabled'
  >
}

/** A `CaptionedInput` that is bound to one field of a form controller. */
export function Input<Values extends FieldValues>({ control, name, rules, ...props }: InputProps<Values>) {
  const { field, fieldState } = useController({ control, name, rules })
  const { ref, value, onChange, onBlur } = field
  return (
    <CaptionedInput
      ref={ref}
      value={value}
      onChangeText={onChange}
      onBlur={onBlur}
      error={fieldState.invalid ? (fieldState.error?.message ?? '') : undefined}
      {...props}
    />
  )
}
