const channel = new BroadcastChannel('vellomi-restart')

export const followOtherTabs = () => channel.addEventListener('message', () => window.location.reload())

/** Makes the other tabs start anew, so that they too show the data of who has just signed in. */
export const restartOtherTabs = (): void => channel.postMessage(null)
