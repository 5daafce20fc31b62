import { View } from 'react-native'
import type { CollectionField, CopyNote } from '@/state/records'
import { CollectionFieldInput, type FieldInputProps } from './CollectionFieldInput'
import { noteOf } from './noteOf'

type NotesListProps = Pick<FieldInputProps, 'updateNote' | 'allowsLineBreaks'> & {
  fields?: readonly CollectionField[]
  notes: readonly CopyNote[]
}

/** The user's own fields, to fill in for a copy. */
export const NotesList = ({ fields = [], notes, ...input }: NotesListProps) => (
  <View style={{ gap: 16 }}>
    {fields.map((field) => (
      <CollectionFieldInput key={field.id} field={field} value={noteOf(notes, field)} {...input} />
    ))}
  </View>
)
