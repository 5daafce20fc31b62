import { onReturn } from './returnAddress.web'

const pageAddress = window.location.href

// The app takes the address bar over when it starts, so the link is read when the page is loaded.
const initialLink = (): string | null => {
  const { pathname, searchParams } = new URL(pageAddress)
  return searchParams.get('link') ?? (pathname === '/' ? null : pageAddress)
}

const link = initialLink()

export const links = {
  /** The page's own address if it leads beyond the start page; or, for a link of the app's scheme, its parameter "link". */
  initialLink: async (): Promise<string | null> => link,

  /** Links come from the return page, or from a window that the app opened, as {link: address}. */
  onLink(listener: (address: string) => void): () => void {
    const onMessage = ({ origin, data }: MessageEvent<unknown>) => {
      if (origin !== window.location.origin) return
      if (data instanceof Object && 'link' in data && typeof data.link === 'string') listener(data.link)
    }
    window.addEventListener('message', onMessage)
    const stopReturns = onReturn(listener)
    return () => {
      window.removeEventListener('message', onMessage)
      stopReturns()
    }
  },

  canOpen: async (address: string): Promise<boolean> => /^(https?|mailto|tel|sms):/i.test(address),

  async open(address: string): Promise<void> {
    if (!(await links.canOpen(address))) throw new Error('The browser cannot open this link.')
    if (/^https?:/i.test(address)) window.open(address, '_blank', 'noopener')
    else window.location.href = address
  },

  /**
   * A window for a page whose address is still to come. It opens at once, still empty, because browsers allow that only
   * while they handle the user's tap.
   */
  prepareWindow() {
    const prepared = window.open('about:blank')
    try {
      // It starts with a copy of this tab's session storage, and so with its name (returnAddress.web.ts).
      prepared?.sessionStorage.clear()
    } catch {
      // Some browsers block storage.
    }
    // The outside page must not reach this one.
    if (prepared) prepared.opener = null
    return {
      /** Some blockers let the window open and close it at once. */
      isBlocked: () => !prepared || prepared.closed,
      async open(address: string): Promise<void> {
        if (!prepared || prepared.closed) throw new Error('There is no window for this page.')
        prepared.location.replace(address)
      },
      close: () => prepared?.close(),
    }
  },

  /** A browser hands no page of the web site to the app. */
  passOn: async (_address: string): Promise<void> => {},

  hasSystemSettings: false,

  /** A browser keeps a page's permissions behind an icon beside its address, which no link can open. */
  openSystemSettings: async (): Promise<void> =>
    window.alert("To change this page's permissions, use the icon next to its address in your browser."),
}
