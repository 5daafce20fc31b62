import type { Navigator } from './backButton'

// The browser's history does not hold the screens, since it would bring back closed ones, such as a finished checkout.
// It holds one guard entry above the page's own. Back leaves it; the app then steps onto it again and does what a phone
// would do.
const listeners: (() => void)[] = []

const isOnGuard = () => history.state?.isGuard === true

function addGuard() {
  if (!isOnGuard()) history.pushState({ isGuard: true }, '')
}

export const backButton = {
  drive(navigator: Navigator): () => void {
    let waiting: (() => void) | undefined
    const goBack = () => navigator.canGoBack() && navigator.goBack()

    function onPopState() {
      if (isOnGuard()) {
        waiting?.()
        waiting = undefined
        return
      }
      waiting = listeners.at(-1) ?? (navigator.canGoBack() ? goBack : undefined)
      // Not a new guard: browsers skip the entries of a page that adds one without a tap.
      if (waiting) history.forward()
      else history.back()
    }

    // The address stays "/", since screens take records and functions as parameters, which no address can hold.
    history.replaceState(history.state, '', '/')
    addGuard()
    window.addEventListener('popstate', onPopState)
    // After a Back that found nothing before the app, the guard is gone until the next navigation.
    const stopGuarding = navigator.addListener('state', () => waiting || addGuard())
    return () => {
      window.removeEventListener('popstate', onPopState)
      stopGuarding()
    }
  },

  take(listener: () => void): () => void {
    listeners.push(listener)
    return () => void listeners.splice(listeners.indexOf(listener), 1)
  },
}
