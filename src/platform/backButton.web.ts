const listeners: (() => void)[] = []
/** The history entry we are returning to, after a Back that a listener took. */
let heldKey: string | undefined
/** An extra entry beneath the app's first one, so that Back does not unload the page while it is taken. */
let spareKey: string | undefined

/** Without the Navigation API, Back cannot be told from Forward or from the app's own steps; it then just navigates. */
const isSupported = () => 'navigation' in window

function onNavigate({ navigationType, userInitiated, destination }: NavigateEvent) {
  const current = window.navigation.currentEntry
  const listener = listeners.at(-1)
  if (!listener || !current || navigationType !== 'traverse' || !userInitiated) return
  if (!destination.sameDocument || destination.index > current.index) return
  heldKey ??= current.key
  listener()
}

/** Browsers do not always let a page cancel Back, so the step is hidden from the navigator and then undone. */
function onPopState(event: PopStateEvent) {
  const key = window.navigation.currentEntry?.key
  if (heldKey) {
    event.stopImmediatePropagation()
    const release = () => (heldKey = undefined)
    if (key === heldKey) release()
    else window.navigation.traverseTo(heldKey).committed?.catch(release)
  } else if (key === spareKey) {
    spareKey = undefined
    history.back()
  }
}

function addSpareEntry() {
  const current = window.navigation.currentEntry
  if (heldKey || !current || window.navigation.entries()[current.index - 1]?.sameDocument) return
  spareKey = current.key
  history.pushState(history.state, '')
}

export const backButton = {
  /** Must run before the navigator starts to listen to the history. */
  prepare(): void {
    if (!isSupported()) return
    window.navigation.addEventListener('navigate', onNavigate)
    window.addEventListener('popstate', onPopState)
  },

  /** Sends the back button to the listener instead of the navigator. The latest listener wins. */
  take(listener: () => void): () => void {
    if (isSupported()) addSpareEntry()
    listeners.push(listener)
    return () => void listeners.splice(listeners.indexOf(listener), 1)
  },
}
