const TAB_KEY = 'vellomi/tab'

let tab: string | undefined

/** Names this tab, also after a reload, so that no other tab of the app acts on its link. */
function tabName() {
  if (tab) return tab
  tab = Math.random().toString(36).slice(2)
  try {
    tab = sessionStorage.getItem(TAB_KEY) ?? tab
    sessionStorage.setItem(TAB_KEY, tab)
  } catch {
    // Without storage the name holds until the next reload.
  }
  return tab
}

/** A browser can't follow a link of the app's scheme. It returns to `public/return.html`, which hands the link over. */
export const returnAddress = (link: string): string =>
  `${window.location.origin}/return.html?${new URLSearchParams({ link, tab: tabName() })}`

/** The links that the return page hands to this tab. */
export function onReturn(listener: (link: string) => void): () => void {
  const channel = new BroadcastChannel(`vellomi-return-${tabName()}`)
  channel.onmessage = ({ data }: MessageEvent<unknown>) => {
    if (typeof data !== 'string') return
    // Tells the page that it may close.
    channel.postMessage(true)
    listener(data)
  }
  return () => channel.close()
}
