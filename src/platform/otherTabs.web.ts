const channel = new BroadcastChannel('vellomi-restart')

const restart = () => window.location.reload()

export const followOtherTabs = () =>
  channel.addEventListener('message', () => {
    // Offline, a reload would leave the tab on the browser's error page.
    if (navigator.onLine) restart()
    else window.addEventListener('online', restart)
  })

/** Reloads the other tabs, so that they too hold only the data of the user who is signed in now. */
export const restartOtherTabs = (): void => channel.postMessage(null)
