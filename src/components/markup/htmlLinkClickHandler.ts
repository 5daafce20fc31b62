import { ROUTES } from '@/constants/routes'
import { requestURL } from '@/core/requestURL'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { parseLink, type PageKind } from '@/components/routing/parseLink'

const open: Record<PageKind, (id: string) => void> = {
  label: (id) => openScreen(ROUTES.SEARCH_LABEL, { resource_url: `${requestURL.LABELS}/${id}` }),
  release: (id) => openScreen(ROUTES.SEARCH_RELEASE_ALBUM, { resource_url: `${requestURL.RELEASES}/${id}` }),
  master: (id) =>
    openScreen(ROUTES.MASTER_RELEASE, { master_url: `${requestURL.MASTERS}/${id}`, release_id: id }),
  artist: (id) =>
    openScreen(ROUTES.SEARCH_ARTIST_ALBUM, { resource_url: `${requestURL.ARTIST_DISCOGRAPHY}/${id}` }),
  user: (userName) => openScreen(ROUTES.PUBLIC_PROFILE, { userName }),
}

/** Follows a link of a text: to the page of the app that shows the same, otherwise out of the app. */
export function htmlLinkClickHandler(link: string) {
  const parsed = parseLink(link)
  if (parsed?.page) open[parsed.page.kind](parsed.page.id)
  else void LinkHelper(parsed?.href ?? link)
}
