import { settings } from '@/platform/settings'

/** The pages of the web site that the app has too, in the order in which an address is searched for them. */
const NUMBERED = ['label', 'release', 'master', 'artist'] as const

export type PageKind = (typeof NUMBERED)[number] | 'user'

export type ParsedLink = {
  /** The whole address, also when the link was only a path. */
  href: string
  /** Whether it leads to the service's own web site. */
  isOwn: boolean
  /** The pieces of the path, decoded. */
  path: string[]
  query: URLSearchParams
  /** The page of the app that shows the same: a number, or the name of a user. */
  page?: { kind: PageKind; id: string }
}

/** The web site is the same with and without "www.". A token still goes only to the exact host: `mayCarryToken`. */
const siteOf = (host: string) => host.replace(/^www\./, '')

/** Takes a link apart. Links that are no addresses at all give nothing. */
export function parseLink(link: string): ParsedLink | undefined {
  const url = toURL(link)
  if (!url) return undefined
  const isOwn = /^https?:$/.test(url.protocol) && siteOf(url.host) === siteOf(new URL(settings.webHost).host)
  const path = url.pathname.split('/').filter(Boolean).map(decode)
  return { href: url.href, isOwn, path, query: url.searchParams, page: isOwn ? findPage(path) : undefined }
}

const SECRETS = ['token', 'PayerID', 'code', 'state']

/** The address for logs and analytics, without what would let others pay or sign in. */
export function withoutSecrets(link: string): string {
  return link.replace(/([?&#])([^=&#?]+)=[^&#?]*/g, (pair, before: string, name: string) =>
    SECRETS.includes(decode(name)) ? `${before}${name}=[REDACTED]` : pair,
  )
}

function toURL(link: string) {
  try {
    return new URL(link.trim(), settings.webHost)
  } catch {
    return undefined
  }
}

function findPage(path: string[]): ParsedLink['page'] {
  for (const kind of NUMBERED) {
    // A page's number may be followed by its title: "123-Some-Title".
    const id = /^(\d+)(-|$)/.exec(path[path.indexOf(kind) + 1] ?? '')?.[1]
    if (path.includes(kind) && id) return { kind, id }
  }
  const userName = path.includes('user') ? path[path.indexOf('user') + 1] : undefined
  return userName ? { kind: 'user', id: userName } : undefined
}

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
