import type { CollectionField, CopyNote } from '@/state/records'

/** A copy's note in a field, or an empty text. */
export const noteOf = (notes: readonly CopyNote[], field: CollectionField) =>
  notes.find(({ field_id }) => field_id === field.id)?.value ?? ''
