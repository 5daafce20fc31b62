import { openKeyValueStore } from './keyValueStore'
import { callOutside } from './outside'
import { subscribeTo } from './subscribeTo'

/** Given, not given, not asked yet. */
export type ConsentStatus = 1 | 0 | -1

export type ConsentQuestion = 'banner' | 'preferences'

const store = openKeyValueStore('consent')
const changeListeners = new Map<(status: ConsentStatus) => void, string>()
const questionListeners = new Set<() => void>()
let broadcastCategories: string[] | undefined
let question: ConsentQuestion | null = null

const status = (category: string): ConsentStatus => {
  const isGiven = store.getBoolean(category)
  return isGiven === undefined ? -1 : isGiven ? 1 : 0
}

const ask = (next: ConsentQuestion | null) => {
  question = next
  questionListeners.forEach((listener) => listener())
}

/** Keeps the user's consent by category. The question itself is drawn by the app (`ConsentSheet`). */
export const consentPlatform = {
  async start(location: string, applicationId: string, language: string): Promise<void> {
    callOutside('consent', 'start', { location, applicationId, language })
  },

  /** From then on only changes of these categories are reported. */
  restrictBroadcasts(categories: string[]): void {
    broadcastCategories = categories
  },

  status: async (category: string): Promise<ConsentStatus> => status(category),

  onChange(category: string, listener: (status: ConsentStatus) => void): () => void {
    changeListeners.set(listener, category)
    return () => {
      changeListeners.delete(listener)
    }
  },

  /** Both return before the user answers. */
  showBanner: (): void => ask('banner'),
  showPreferenceCentre: (): void => ask('preferences'),

  /** What the user is being asked now. */
  question: (): ConsentQuestion | null => question,
  onQuestion: subscribeTo(questionListeners),

  /** Stores the user's decisions, reports the changed ones, and closes the question. */
  decide(decisions: Record<string, boolean>): void {
    const changed = Object.keys(decisions).filter(
      (category) => store.getBoolean(category) !== decisions[category],
    )
    for (const category of changed) store.set(category, decisions[category] === true)
    callOutside('consent', 'decide', decisions)
    ask(null)
    for (const [listener, category] of changeListeners) {
      const isBroadcast = broadcastCategories?.includes(category) ?? true
      if (isBroadcast && changed.includes(category)) listener(status(category))
    }
  },
  dismissQuestion: (): void => ask(null),
}
