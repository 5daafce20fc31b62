import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'

/** One part of a form: its label, and below it the controls, which say their own names to screen readers. */
export function LabelledField({
  label,
  note,
  children,
}: {
  label: string
  note?: string
  children: ReactNode
}) {
  return (
    <View style={{ gap: 8 }}>
      <Text variant="F500S14" lineHeight={20}>
        {label}
        {!!note && <Text variant="F400S14" color="textSecondary">{` ${note}`}</Text>}
      </Text>
      {children}
    </View>
  )
}
