import { useEffect } from 'react'
import { announce } from '@/components/primitives/accessibilityProps'
import { Text, type TextProps } from '@/components/primitives/Text'

type FieldErrorProps = TextProps & { message?: string }

/** The error of the field above it. Browsers announce an alert by themselves, phones only when told to. */
export function FieldError({ message, ...look }: FieldErrorProps) {
  useEffect(() => {
    if (message) announce(message)
  }, [message])
  return (
    message && (
      <Text role="alert" variant="F400S12" color="errorMain" {...look}>
        {message}
      </Text>
    )
  )
}
