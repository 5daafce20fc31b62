import { useSyncExternalStore } from 'react'
import { useFormDraft } from '@/components/forms/useFormDraft'
import { formDrafts } from '@/core/formDrafts'
import type { CollectionField, CopyNote, CopyValues } from '@/state/records'
import { noteOf } from './noteOf'

export type CopyFormValues = ReturnType<typeof useCopyForm>

/** Each note is a field of its own. */
type CopyFields = Omit<CopyValues, 'notes'> & { [fieldId: number]: string }

export const copyDrafts = formDrafts<CopyFields>()

// The keys of `copyDrafts`.
export const formOfCopy = (instanceId: number) => `copy ${instanceId}`
export const formOfNewCopy = (releaseId: number) => `new ${releaseId}`

/**
 * The form over a copy. `key` tells it from other copies' forms. Without the user's `fields`, or the newest state of the
 * copy, its notes are those of an earlier opening: otherwise a kept note would count as outdated, and be lost with the
 * next change.
 */
export function useCopyForm(
  key: string,
  { rating, folder_id, notes }: CopyValues,
  fields?: readonly CollectionField[],
  isNewest = true,
) {
  const draft = useSyncExternalStore(copyDrafts.subscribe, () => copyDrafts.get(key))
  const record = {
    ...Object.fromEntries((fields ?? []).map((field) => [field.id, noteOf(notes, field)])),
    ...(!(isNewest && fields) && draft?.record),
    rating,
    folder_id,
  }
  const { values, changes, ...form } = useFormDraft(copyDrafts, key, record)
  return {
    ...form,
    values: { rating: values.rating, folder_id: values.folder_id, notes: notesIn(values) },
    changes: { rating: changes.rating, folder_id: changes.folder_id, notes: notesIn(changes) },
    changeNote: (id: number, value: string) => form.change({ [id]: value }),
  }
}

const notesIn = ({ rating: _rating, folder_id: _folder, ...notes }: Partial<CopyFields>): CopyNote[] =>
  Object.entries(notes).map(([id, value = '']) => ({ field_id: Number(id), value }))
