import { ROUTES } from '@/constants/routes'
import { isWebOrMail, LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { openPage } from '@/components/routing/openPage'
import { parseLink } from '@/components/routing/parseLink'

/** "example.com/page", which would otherwise be read as a path on the service's web site. */
const BARE_HOST = /^[a-z\d-]+(\.[a-z\d-]+)+([/?#]|$)/i

const parse = (link: string) => parseLink(BARE_HOST.test(link) ? `https://${link}` : link)

/** The address that a browser may open by itself, as on a middle click; undefined if a tap would not open it either. */
export function linkAddress(link: string): string | undefined {
  const address = link.startsWith('#') ? undefined : parse(link)?.href
  return address && isWebOrMail(address) ? address : undefined
}

/** Follows a link of a text: to the page of the app that shows the same, otherwise out of the app. */
export function htmlLinkClickHandler(link: string) {
  // A link to a place within the same text opens nothing.
  if (link.startsWith('#')) return
  const parsed = parse(link)
  const page = parsed?.page
  if (!page) void LinkHelper(parsed?.href ?? link)
  else if (page.kind === 'user') openScreen(ROUTES.PUBLIC_PROFILE, { userName: page.id })
  else openPage[page.kind](page.id)
}
