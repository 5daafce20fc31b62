import { useRecordForm } from '@/components/forms/useRecordForm'
import type { CollectionField, CopyNote, CopyValues } from '@/state/records'
import { noteOf } from './noteOf'

export type CopyFormValues = ReturnType<typeof useCopyForm>

const notesOf = (texts: Record<string, string | undefined>): CopyNote[] =>
  Object.entries(texts).map(([id, value = '']) => ({ field_id: Number(id), value }))

/** The form over a copy, each of whose notes is a field of its own. */
export function useCopyForm(
  { rating, folder_id, notes }: CopyValues,
  fields: readonly CollectionField[] = [],
) {
  const own = useRecordForm({ rating, folder_id })
  const texts = useRecordForm<Record<string, string>>(
    Object.fromEntries(fields.map((field) => [field.id, noteOf(notes, field)])),
  )
  return {
    values: { ...own.values, notes: notesOf(texts.values) },
    changes: { ...own.changes, notes: notesOf(texts.changes) },
    hasChanges: own.hasChanges || texts.hasChanges,
    change: own.change,
    changeNote: (id: number, value: string) => texts.change({ [id]: value }),
  }
}
