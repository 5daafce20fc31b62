import { ROUTES } from '@/constants/routes'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { openPage } from '@/components/routing/openPage'
import { parseLink } from '@/components/routing/parseLink'

/** Follows a link of a text: to the page of the app that shows the same, otherwise out of the app. */
export function htmlLinkClickHandler(link: string) {
  const parsed = parseLink(link)
  const page = parsed?.page
  if (!page) void LinkHelper(parsed?.href ?? link)
  else if (page.kind === 'user') openScreen(ROUTES.PUBLIC_PROFILE, { userName: page.id })
  else openPage[page.kind](page.id)
}
