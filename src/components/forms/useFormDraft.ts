import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { Keyboard } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showTooLate } from '@/components/notices/flashMessages'
import type { FormDrafts } from '@/core/formDrafts'

type Options = {
  /** Also keeps what was never sent when the form is closed. */
  isKept?: boolean
  /** Whether the given record has been loaded. Until then, the record of an earlier opening is used. */
  isLoaded?: boolean
  /**
   * Whether the fields only make sense together, like the lines of an address. If they could not be saved, all of them are
   * shown again, also those that were changed elsewhere since.
   */
  isWhole?: boolean
  /**
   * For a field that belongs to another one, such as a region to its country, the name of that one. A region that is chosen
   * for a new country counts as changed, even if it equals the record's.
   */
  belongsTo?: { readonly [name: string]: string }
}

/**
 * The fields of a form. A field shows the record's value until the user changes it; for something new, the record is
 * the empty form. Write nothing but `changes`, since the other fields may have been changed elsewhere.
 *
 * All open instances of a form show the same. What was sent can't be changed until the write has ended; what the service
 * did not accept is shown again, unless its field was changed elsewhere before the form was opened.
 */
export function useFormDraft<Values extends Record<string, unknown>, Made = true>(
  drafts: FormDrafts<Values, Made>,
  key: string,
  given: Values,
  { isKept, isLoaded = true, isWhole, belongsTo = {} }: Options = {},
) {
  const draft = useSyncExternalStore(drafts.subscribe, () => drafts.get(key))
  const [earlier] = useState(draft)
  useEffect(() => drafts.open(key), [drafts, key])

  const record = isLoaded ? given : { ...given, ...draft?.record }
  const isOutdated = (name: string) =>
    !isWhole && draft === earlier && draft?.state === 'kept' && draft.record[name] !== record[name]
  const typed: Partial<Values> = draft?.changes ?? {}
  const isChanged = (name = '') => name in typed && typed[name] !== record[name] && !isOutdated(name)
  const changes = Object.fromEntries(
    Object.entries(typed).filter(([name, value]) => isChanged(name) || (value && isChanged(belongsTo[name]))),
  ) as Partial<Values>

  const hasChanges = Object.keys(changes).length > 0
  const drop = () => drafts.drop(key)

  const [send] = useOneAtATime((write: () => Promise<Made | false>) => {
    // A phone may scroll the page when the field in which the user types can't be changed any more.
    Keyboard.dismiss()
    return drafts.send(key, changes, record, write)
  })

  return {
    record,
    values: { ...record, ...changes },
    changes,
    hasChanges,
    isSending: draft?.state === 'sent',
    change: (part: Partial<Values>) => {
      const now = drafts.get(key)
      // Autofill may change several fields before the next render.
      const before = now === draft ? changes : now?.changes
      drafts.change(key, { ...before, ...part }, record, isKept)
    },
    /** Sends the changes, unless that is under way. `write` resolves to false if the service has not accepted them. */
    send,
    drop,
    /** The same as `drop`, but given only while the form shows changes that could not be saved when it was open before. */
    discard: earlier && earlier.state !== 'typed' && draft?.state === 'kept' && hasChanges ? drop : undefined,
    /** For "Cancel", which closes the form in any case, but can't stop what has been sent. */
    cancel: (close: () => void) => {
      if (drafts.isSent(key)) showTooLate()
      close()
    },
  }
}

/**
 * Acts when the service has accepted the draft with this key, even if the form was closed and opened again since it was
 * sent. Without a key, it acts for all forms of the kind.
 */
export function useWhenAccepted<Values, Made>(
  drafts: FormDrafts<Values, Made>,
  key: string | undefined,
  act: (made: Made, key: string) => void,
) {
  const tell = useEffectEvent((acceptedKey: string, made: Made) => {
    if (key === undefined || key === acceptedKey) act(made, acceptedKey)
  })
  useEffect(() => drafts.onAccepted((acceptedKey, made) => tell(acceptedKey, made)), [drafts])
}
