import type { Reply, Request } from '../http/route.ts'
import { escapeHtml } from '../world/markup.ts'
import { sitePage } from './sitePage.ts'

/** Pages that only the web site or the help centre has. */
const SITE_ONLY =
  /^\/(hc|settings|users|username|manage_folders|contributions|lists|sell\/(order|post))(\/|$)/

/** Pages of the web site whose addresses also work as links into the app. */
const APP_LINK = /^\/(release|master|artist|label|user|seller|sell|marketplace|wantlist|mywantlist)(\/|$)/

export const isAppLink = (path: string) => APP_LINK.test(path)

/**
 * A plain page in place of one of the web site or the help centre. The site and the app share an origin here, so an
 * address that both have gets this page when the app opened it, and the app when it was typed or came from elsewhere.
 */
export function placeholderPage({ method, path, query, headers, origin }: Request): Reply | undefined {
  const isFromApp = headers['referer']?.startsWith(`${origin}/`)
  if (method !== 'GET' || !(SITE_ONLY.test(path) || (isFromApp && isAppLink(path)))) return undefined
  const site = path.startsWith('/hc') ? 'Vellomi Help Center' : 'Vellomi website'
  // Articles and records carry their title after their number: "360009334333-Terms-of-Service".
  const title = /\/\d+-([\w-]+)$/.exec(path)?.[1]?.replaceAll('-', ' ')
  const address = escapeHtml(query.size > 0 ? `${path}?${query}` : path)
  return sitePage(
    title ?? site,
    `<p>The local service shows this in place of a page of the ${site}:</p><p style="overflow-wrap: anywhere"><code>${address}</code></p>`,
  )
}
