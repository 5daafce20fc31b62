import { useEffect, useRef } from 'react'
import { useKeptRecordForm, useRecordForm, type Unsaved } from '@/components/forms/useRecordForm'
import { userMap } from '@/core/userMap'
import type { CollectionField, CopyNote, CopyValues } from '@/state/records'
import { noteOf } from './noteOf'

export type CopyFormValues = ReturnType<typeof useCopyForm>

const notesOf = (texts: Record<string, string | undefined>): CopyNote[] =>
  Object.entries(texts).map(([id, value = '']) => ({ field_id: Number(id), value }))

/** Notes that were being typed when the session ended, or saved when the page was left, by copy or new copy. */
const unsavedNotes = userMap<string, Unsaved<Record<string, string>>>()

/** The key of the form that edits a copy. */
export const formOfCopy = (instanceId: number) => `copy ${instanceId}`

/** The form over a copy, each of whose notes is a field of its own. `key` tells it from other copies' forms. */
export function useCopyForm(
  key: string,
  { rating, folder_id, notes }: CopyValues,
  fields: readonly CollectionField[] = [],
) {
  const own = useRecordForm({ rating, folder_id })
  const record = Object.fromEntries(fields.map((field) => [field.id, noteOf(notes, field)]))
  const texts = useKeptRecordForm(unsavedNotes, key, record)
  const isOpen = useRef(false)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])

  return {
    values: { ...own.values, notes: notesOf(texts.values) },
    changes: { ...own.changes, notes: notesOf(texts.changes) },
    hasChanges: own.hasChanges || texts.hasChanges,
    change: own.change,
    changeNote: (id: number, value: string) => texts.change({ [id]: value }),
    /**
     * Belongs before a save, which can fail after the page was left. Gives what to tell how the save has ended, and which
     * copy it has added all the same: the notes are that one's then, since another save of this form would add a second.
     */
    keepNotes: () => {
      unsavedNotes.set(key, { changes: texts.changes, record: texts.record })
      return (isSaved: boolean, addedCopy?: number) => {
        const notes = unsavedNotes.get(key)
        const isOver = isSaved || isOpen.current
        if (isOver || addedCopy !== undefined) unsavedNotes.delete(key)
        if (!isOver && addedCopy !== undefined && notes) unsavedNotes.set(formOfCopy(addedCopy), notes)
      }
    },
  }
}
