import { onReturn } from './returnAddress.web'

const pageAddress = window.location.href

// The app takes the address bar over when it starts, so the link is read when the page is loaded.
const initialLink = (): string | null => {
  const { pathname, searchParams } = new URL(pageAddress)
  return searchParams.get('link') ?? (pathname === '/' ? null : pageAddress)
}

const link = initialLink()

export const links = {
  /** The page's own address, when it leads to more than the start; or, for a link of the app's scheme, its key "link". */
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

  /** No page of the web site is given to the app here. */
  passOn: async (_address: string): Promise<void> => {},

  hasSystemSettings: false,

  /** A browser keeps a page's permissions beside its address, where no link leads. */
  openSystemSettings: async (): Promise<void> =>
    window.alert('Your browser keeps the permissions of this page behind the icon beside its address.'),
}
