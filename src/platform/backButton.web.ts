import type { Navigator } from './backButton'

// The browser's history holds no screens, since it would bring back closed ones, such as a finished checkout. It holds
// one guard entry above the page's own: Back steps off the guard, we step on again and then do what a phone would do.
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

    // The address stays the start page's: parameters are records and functions, which no address can hold.
    history.replaceState(history.state, '', '/')
    addGuard()
    window.addEventListener('popstate', onPopState)
    // The guard is gone when Back found nothing before the app.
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
