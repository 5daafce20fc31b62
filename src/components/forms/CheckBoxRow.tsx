import { use } from 'react'
import { Pressable } from 'react-native'
import { BusyContext } from './BusyFields'
import { CustomCheckBox } from './CustomCheckBox'
import { Text } from '@/components/primitives/Text'

type CheckBoxRowProps = { label: string; isChecked: boolean; onChange: (isChecked: boolean) => void }

/** A check box with its label. The whole row takes the tap. */
export function CheckBoxRow({ label, isChecked, onChange }: CheckBoxRowProps) {
  const isBusy = use(BusyContext)
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChecked}
      disabled={isBusy}
      onPress={() => onChange(!isChecked)}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }}
    >
      <CustomCheckBox selected={isChecked} />
      <Text variant="F400S14" color="textPrimary" flex={1}>
        {label}
      </Text>
    </Pressable>
  )
}
