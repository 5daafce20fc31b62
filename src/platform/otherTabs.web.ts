const channel = new BroadcastChannel('vellomi-restart')

export const followOtherTabs = () => channel.addEventListener('message', () => window.location.reload())

/** Makes the other tabs start anew, so that they too hold nothing but the data of who is signed in now. */
export const restartOtherTabs = (): void => channel.postMessage(null)
