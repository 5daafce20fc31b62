import { useEffect, useState } from 'react'
import { useKeptForSignIn } from './useDraft'

/** What a save could not bring through, with the record as it was then. */
export type Unsaved<Values> = { changes: Partial<Values>; record: Values }

/**
 * The fields of a form that edits a record of the service. Give it the record as it was read last: when the form
 * opened, or when the user came back to it (`useReturns`). A field shows the record's value until the user changes it.
 * Write nothing but `changes`, since the other fields may have been changed elsewhere.
 *
 * @param unsaved changes of an earlier attempt. They count only while the record is still the same.
 */
export function useRecordForm<Values extends Record<string, unknown>>(
  record: Values,
  unsaved?: Unsaved<Values>,
) {
  const [typed, setTyped] = useState<Partial<Values>>(unsaved?.changes ?? {})
  const [earlier, setEarlier] = useState(unsaved?.record)
  const changes = differing<Values>(typed, record)

  if (earlier && Object.keys(differing(earlier, record)).length > 0) {
    setEarlier(undefined)
    setTyped({})
  } else if (Object.keys(changes).length < Object.keys(typed).length) {
    // A field that has the record's value again follows the record again.
    setTyped(changes)
  }

  return {
    values: { ...record, ...changes },
    changes,
    hasChanges: Object.keys(changes).length > 0,
    change: (part: Partial<Values>) => {
      setEarlier(undefined)
      setTyped((now) => ({ ...now, ...part }))
    },
    /** Ends changes that are saved, but for what was typed meanwhile. */
    forget: (saved: Partial<Values>) => setTyped((now) => differing(now, saved)),
  }
}

/**
 * The same for a form whose changes outlast it. It begins with what an earlier opening has left in the `userMap`, and
 * leaves there what is being typed when the session ends. Whoever saves the changes puts them there until they are saved.
 *
 * @param isLoaded until it is, the record of the earlier opening stands in for the given one
 */
export function useKeptRecordForm<Key, Values extends Record<string, unknown>>(
  kept: Map<Key, Unsaved<Values>>,
  key: Key,
  given: Values,
  isLoaded = true,
) {
  const [earlier] = useState(() => kept.get(key))
  useEffect(() => void kept.delete(key), [kept, key])
  const record = (!isLoaded && earlier?.record) || given
  const form = useRecordForm(record, earlier)
  useKeptForSignIn(kept, key, form.hasChanges ? { changes: form.changes, record } : undefined)
  const change = (part: Partial<Values>) => {
    form.change(part)
    // A refused text that is typed on is kept as it stands.
    if (kept.has(key)) kept.set(key, { changes: { ...form.changes, ...part }, record })
  }
  return { ...form, change, record }
}

/** The values that another record does not have. */
const differing = <Values extends Record<string, unknown>>(values: Partial<Values>, other: Partial<Values>) =>
  Object.fromEntries(
    Object.entries(values).filter(([name, value]) => value !== other[name]),
  ) as Partial<Values>
