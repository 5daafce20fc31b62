import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { Keyboard } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showTooLate } from '@/components/notices/flashMessages'
import type { TypedTexts } from '@/core/typedTexts'

type Options = {
  /** Also keeps what was never sent when the form is closed. */
  isKept?: boolean
  /** Until it is, the record of an earlier opening stands in for the given one. */
  isLoaded?: boolean
}

/**
 * The fields of a form. A field shows the record's value until the user changes it; for something new, the record is
 * the empty form. Write nothing but `changes`, since the other fields may have been changed elsewhere.
 *
 * Every opening of a form shows the same. What it has sent can't be changed until that has ended; what was not taken
 * stands there again, unless its field was changed elsewhere before the form was opened.
 */
export function useTyped<Values extends Record<string, unknown>, Made = true>(
  texts: TypedTexts<Values, Made>,
  key: string,
  given: Values,
  { isKept, isLoaded = true }: Options = {},
) {
  const typed = useSyncExternalStore(texts.subscribe, () => texts.get(key))
  const [earlier] = useState(typed)
  useEffect(() => texts.open(key), [texts, key])

  const record = (!isLoaded && typed?.record) || given
  const isOutdated = (name: string) =>
    typed === earlier && typed?.state === 'kept' && typed.record[name] !== record[name]
  const changes = Object.fromEntries(
    Object.entries(typed?.changes ?? {}).filter(
      ([name, value]) => value !== record[name] && !isOutdated(name),
    ),
  ) as Partial<Values>

  const hasChanges = Object.keys(changes).length > 0
  const drop = () => texts.drop(key)

  const [send] = useOneAtATime((write: () => Promise<Made | false>) => {
    // A phone may scroll the page when the field in which the user types can't be changed any more.
    Keyboard.dismiss()
    return texts.send(key, changes, record, write)
  })

  return {
    record,
    values: { ...record, ...changes },
    changes,
    hasChanges,
    isSending: typed?.state === 'sent',
    change: (part: Partial<Values>) => {
      const now = texts.get(key)
      // The phone may fill in several fields before they are drawn again.
      const before = now === typed ? changes : now?.changes
      texts.change(key, { ...before, ...part }, record, isKept)
    },
    /** Sends it, unless that is under way. `write` gives false for what the service has not taken. */
    send,
    drop,
    /** The same, given while the form shows changes that an earlier opening has not got saved. */
    discard: earlier && earlier.state !== 'typed' && typed?.state === 'kept' && hasChanges ? drop : undefined,
    /** For "Cancel", which closes the form in any case, but can't stop what has been sent. */
    cancel: (close: () => void) => {
      if (texts.isSent(key)) showTooLate()
      close()
    },
  }
}

/**
 * Acts when the service has taken what stood under this key, whichever opening of the form has sent it. Without a key,
 * that goes for all forms of the kind.
 */
export function useWhenTaken<Values, Made>(
  texts: TypedTexts<Values, Made>,
  key: string | undefined,
  act: (made: Made, key: string) => void,
) {
  const tell = useEffectEvent((taken: string, made: Made) => {
    if (key === undefined || key === taken) act(made, taken)
  })
  useEffect(() => texts.onTaken((taken, made) => tell(taken, made)), [texts])
}
