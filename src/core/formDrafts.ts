import { subscribeTo } from '@/platform/subscribeTo'
import { onSessionEnd } from './sessionEnd'
import { userData } from './userData'

/** What a user has typed or chosen in one form. */
export type FormDraft<Values> = {
  /**
   * "typed" is dropped when the last form that shows it closes; "kept" waits for the next one. "sent" can't be changed
   * until the write has ended: then it is removed or, if the service has not accepted it, "kept".
   */
  state: 'typed' | 'sent' | 'kept'
  changes: Partial<Values>
  /** The saved values beneath it, as the form showed them. */
  record: Values
}

export type FormDrafts<Values, Made = true> = ReturnType<typeof formDrafts<Values, Made>>

/**
 * Holds what is typed into the forms of one kind, each under its own key. It outlives the forms, and a session that ends
 * by itself, but neither "Log Out" nor the sign-in of somebody else. Forms use it through `components/forms/useFormDraft`.
 */
export function formDrafts<Values, Made = true>() {
  const drafts = new Map<string, FormDraft<Values>>()
  const openForms: string[] = []
  const listeners = new Set<() => void>()
  const acceptedListeners = new Set<(key: string, made: Made) => void>()

  const isSent = (key: string) => drafts.get(key)?.state === 'sent'

  function put(key: string, draft?: FormDraft<Values>) {
    if (draft) drafts.set(key, draft)
    else drafts.delete(key)
    listeners.forEach((listener) => listener())
  }

  userData.push([() => [...drafts.keys()].forEach((key) => put(key))])
  onSessionEnd(() =>
    drafts.forEach((draft, key) => {
      if (draft.state === 'typed') put(key, { ...draft, state: 'kept' })
    }),
  )

  return {
    subscribe: subscribeTo(listeners),
    /** Listeners get the key of what the service has accepted, and what it has made of it. */
    onAccepted: subscribeTo(acceptedListeners),
    keys: () => [...drafts.keys()],
    get: (key: string) => drafts.get(key),
    isSent,

    /** To be called by every form that shows the draft with this key. Returns the function to call when the form closes. */
    open(key: string) {
      openForms.push(key)
      return () => {
        openForms.splice(openForms.indexOf(key), 1)
        if (!openForms.includes(key) && drafts.get(key)?.state === 'typed') put(key)
      }
    },

    isOpen: (key: string) => openForms.includes(key),

    /** What is "kept" stays so while the user goes on typing. */
    change(key: string, changes: Partial<Values>, record: Values, isKept = false) {
      const state = isKept ? 'kept' : (drafts.get(key)?.state ?? 'typed')
      if (!isSent(key)) put(key, { state, changes, record })
    },

    /** Gives up what was typed. What is sent can't be taken back. */
    drop(key: string) {
      if (!isSent(key)) put(key)
    },

    /**
     * Sends the content of a form, unless it is already being sent. `write` resolves to false when the service has not
     * accepted it.
     */
    async send(key: string, changes: Partial<Values>, record: Values, write: () => Promise<Made | false>) {
      if (isSent(key)) return
      const sent: FormDraft<Values> = { state: 'sent', changes, record }
      put(key, sent)
      let made: Made | false = false
      try {
        made = await write()
      } finally {
        // It is gone when the user has signed out since.
        if (drafts.get(key) === sent) {
          put(key, made ? undefined : { ...sent, state: 'kept' })
          if (made) for (const listener of acceptedListeners) listener(key, made)
        }
      }
    },
  }
}
