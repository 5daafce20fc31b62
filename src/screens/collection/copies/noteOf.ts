import type { CollectionField, CopyNote } from '@/state/records'

/** What a copy's notes say in a field; an empty text when nothing. */
export const noteOf = (notes: readonly CopyNote[], field: CollectionField) =>
  notes.find(({ field_id }) => field_id === field.id)?.value ?? ''
