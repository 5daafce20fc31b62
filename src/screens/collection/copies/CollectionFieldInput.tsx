import { Keyboard } from 'react-native'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { Text } from '@/components/primitives/Text'
import { TextField } from '@/components/forms/TextField'
import type { CollectionField } from '@/state/records'

const MAX_LENGTH = 255

export type FieldInputProps = {
  field: CollectionField
  value: string
  updateNote: (fieldId: number, value: string) => void
  /** The return key starts a new line. Otherwise it ends the typing. */
  allowsLineBreaks?: boolean
}

/** One field of a copy: a text, or a choice of options. */
export function CollectionFieldInput({
  field,
  value,
  updateNote,
  allowsLineBreaks = false,
}: FieldInputProps) {
  const { id, name, options } = field

  return (
    <LabelledField label={name}>
      {field.type === 'textarea' ? (
        <>
          <TextField
            multiline
            blurOnSubmit={!allowsLineBreaks}
            onSubmitEditing={Keyboard.dismiss}
            label={name}
            placeholder={`Enter ${name}`}
            maxLength={MAX_LENGTH}
            value={value}
            onChangeText={(text) => updateNote(id, text)}
          />
          <Text variant="F400S12" color="textSecondary" textAlign="right">
            {`${value.length} / ${MAX_LENGTH}`}
          </Text>
        </>
      ) : (
        <DropDown
          label={name}
          data={options?.map((option) => ({ value: option })) ?? []}
          title={value || 'Select option'}
          onPress={Keyboard.dismiss}
          selectItem={(option) => updateNote(id, option.value)}
        />
      )}
    </LabelledField>
  )
}
