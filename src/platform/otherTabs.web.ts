const channel = new BroadcastChannel('vellomi-restart')

const restart = () => window.location.reload()

export const followOtherTabs = () =>
  channel.addEventListener('message', () => {
    // Without a network the browser would show its own page, and stay there.
    if (navigator.onLine) restart()
    else window.addEventListener('online', restart)
  })

/** Makes the other tabs start anew, so that they too hold nothing but the data of who is signed in now. */
export const restartOtherTabs = (): void => channel.postMessage(null)
