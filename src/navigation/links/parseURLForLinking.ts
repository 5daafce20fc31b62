import { CommonActions, StackActions } from '@react-navigation/native'
import { showErrorMessage, showSuccessMessage } from '@/components/notices/flashMessages'
import { navigationRef, openOnTab, returnToScreen, type ScreenName } from '@/components/routing/navigate'
import { openPage, openRelease } from '@/components/routing/openPage'
import { openScanner } from '@/components/routing/openScanner'
import { parseLink, type ParsedLink } from '@/components/routing/parseLink'
import type { RouteParams } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { DeepLinkEvent } from '@/core/luciqFlow'
import { translate } from '@/i18n/translate'
import { bugReporter } from '@/platform/bugReporter'
import { links } from '@/platform/links'
import { addToCartMusicItem } from '@/state/actions/cart'
import { store } from '@/state/store'

const APP_SCHEME = 'dozavovive:'

/** The system is still bringing the app to the front when a link of the widget arrives. */
const WIDGET_DELAY = 200

const soon = () => new Promise((resolve) => setTimeout(resolve, WIDGET_DELAY))
const isId = (text: string | undefined): text is string => /^\d{1,15}$/.test(text ?? '')

/** Only the table's own rows count: a link may hold any word, also "constructor". */
const rowOf = <Row>(table: { [word: string]: Row }, word = '') =>
  Object.hasOwn(table, word) ? table[word] : undefined

/** A link, or a piece of its path such as an id, without the query. */
export const extractNumbers = (piece: string) => piece.replace(/\?.*/s, '')

/** For the log: a query may hold what lets others pay or sign in, and so may the path of a return from PayPal. */
export const withoutQuery = (link: string) =>
  extractNumbers(link)
    .replace(/#.*/s, '')
    .replace(/([:/]paypal)\/.*/is, '$1')

export const logLink = (event: keyof typeof DeepLinkEvent, details: string) =>
  bugReporter.log.info(`${DeepLinkEvent[event]}: ${details}`)

/** The navigation state with only the home screen open. An existing home screen is kept, so that it need not load again. */
function tabsWithHome() {
  const app = navigationRef.getRootState()?.routes.find(({ name }) => name === ROUTES.APP)
  const explore = app?.state?.routes.find(({ name }) => name === ROUTES.EXPLORE_TAB)
  const home = explore?.state?.routes[0]
  const kept = (name: string, route?: { key?: string }) => ({ name, ...(route?.key && { key: route.key }) })
  const tab = { ...kept(ROUTES.EXPLORE_TAB, explore), state: { routes: [kept(ROUTES.HOME, home)] } }
  return { ...kept(ROUTES.APP, app), state: { routes: [tab] } }
}

/**
 * Starts the navigation afresh with the home screen, and opens above it the one that a link leads to. These are two
 * steps, so that the browser's back button knows the home screen too.
 */
export function navigateFromDeepLink<Name extends ScreenName>(name: Name, params?: RouteParams[Name]) {
  const unsubscribe = navigationRef.addListener('state', () => {
    unsubscribe()
    setTimeout(() => navigationRef.dispatch(StackActions.push(name, params)))
  })
  navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [tabsWithHome()] }))
}

/** What the home-screen widget opens, by the word that follows "widget". */
const widgetLinks: { [word: string]: (id: string | undefined) => unknown } = {
  collection: () => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE),
  search: () => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.SEARCH_PREDICTIVE, { showPredictive: true }),
  scan: () => openScanner(),
  item: (id) => isId(id) && openRelease(id, returnToScreen),
}

type WebLink = ParsedLink & { currency: string | undefined }

/**
 * The pages of the web site that the app has too, by the first word of their path. Each returns what opens the page, or
 * undefined for one that the app lacks. `native/claimedPaths.ts` registers them with the phones.
 */
const webLinks: { [word: string]: (link: WebLink) => (() => unknown) | undefined } = {
  user: ({ path: [, username, part] }) => {
    if (!username || (part && part !== 'collection')) return undefined
    return () =>
      part
        ? navigateFromDeepLink(ROUTES.PUBLIC_COLLECTION, { userInfo: { username } })
        : navigateFromDeepLink(ROUTES.PUBLIC_PROFILE, { userName: username })
  },
  wantlist: ({ query, currency }) => {
    const username = query.get('user')
    if (!username) return undefined
    return () => navigateFromDeepLink(ROUTES.PUBLIC_WANTLIST, { userInfo: { username, curr_abbr: currency } })
  },
  mywantlist: () => () => openOnTab(ROUTES.WANTLIST_TAB, ROUTES.WANTLIST_RELEASE),
  seller: ({ path: [, username] }) =>
    username ? () => navigateFromDeepLink(ROUTES.SELLER_INVENTORY, { seller: { username } }) : undefined,
  marketplace: ({ path: [, part] }) =>
    part === 'offers' ? () => returnToScreen(ROUTES.SELLING, { selectedItem: 'Offers' }) : undefined,
  sell: (link) => rowOf(sellLinks, link.path[1])?.(link),
}

const sellLinks: typeof webLinks = {
  list: ({ query }) => {
    const id = query.get('master_id')
    if (!id) return () => returnToScreen(ROUTES.SELLING, { selectedItem: 'Inventory' })
    if (!isId(id)) return undefined
    const resource_url = address('/masters/{id}', { id })
    return () =>
      navigateFromDeepLink(ROUTES.MARKETPLACE_LISTING, {
        albumID: Number(id),
        type: 'master_id',
        resource_url,
      })
  },
  orders: () => () => returnToScreen(ROUTES.SELLING, { selectedItem: 'Orders' }),
  item: ({ path: [, , id] }) =>
    isId(id) ? () => navigateFromDeepLink(ROUTES.RELEASE_MARKETPLACE_LISTING, { item: { id } }) : undefined,
  cart:
    ({ query }) =>
    async () => {
      const id = query.get('add') ?? ''
      if (isId(id) && Number(id) > 0) await addToCart(Number(id))
      navigateFromDeepLink(ROUTES.CART_LANDING)
    },
}

async function addToCart(id: number) {
  logLink('ADD_TO_CART', `itemId=${id}`)
  const result = await store.dispatch(addToCartMusicItem({ id }))
  if (result === 'success') showSuccessMessage(translate('ItemAddedToCart'))
  if (result === 'accountSuspended') showErrorMessage(translate('MarketPlaceSuspendedTitle'))
}

/** A name for the log, which not every page has, and what the link does. */
type Target = { name: string | undefined; follow: () => unknown }

/** The widget's links, which have the app's own scheme. */
function findWidgetTarget(link: string): Target | undefined {
  const [place, word = '', id] = link
    .slice(APP_SCHEME.length)
    .split(/[/?#]+/)
    .filter(Boolean)
  const follow = rowOf(widgetLinks, word)
  if (place !== 'widget' || !follow) return undefined
  return {
    name: id ? `widget/${word}, itemId=${id}` : `widget/${word}`,
    follow: async () => {
      await soon()
      await follow(id)
    },
  }
}

/** What the app has for a page of the web site. */
function findWebTarget(link: string, currency: string | undefined): Target | undefined {
  const web = parseLink(link)
  if (!web?.isOwn) return undefined
  const [first = '', second = ''] = web.path
  const { page } = web
  // A user may be called "release", or have it in their name.
  if (page && page.kind !== 'user' && first !== 'user' && first !== 'seller') {
    const { kind, id } = page
    return { name: `${kind}, id=${id}`, follow: () => openPage[kind](id, navigateFromDeepLink) }
  }
  const isWantlist = web.path.at(-1) === 'wantlist' && first !== 'user'
  const word = isWantlist ? 'wantlist' : first
  const follow = rowOf(webLinks, word)?.({ ...web, currency })
  const names = {
    user: `user, username=${second}`,
    wantlist: `wantlist, username=${web.query.get('user')}`,
    seller: `seller, username=${second}`,
    sell: `sell, subpath=${second}`,
  }
  return follow && { name: rowOf(names, word), follow }
}

/** Opens the screen that an incoming link leads to. What the app lacks goes on to the browser. */
export async function parseURLForLinking(link: string, currency: string | undefined) {
  const [scheme, , ...path] = withoutQuery(link).split('/')
  logLink('URL_PARSED', `scheme=${scheme}, path=${path.join('/')}`)
  const isOwnScheme = link.startsWith(APP_SCHEME)
  const target = isOwnScheme ? findWidgetTarget(link) : findWebTarget(link, currency)
  if (target) {
    if (target.name) logLink('NAVIGATION_STARTED', `target=${target.name}`)
    await target.follow()
  } else if (!isOwnScheme) {
    bugReporter.log.warn(`${DeepLinkEvent.UNHANDLED_URL}: No matching route - url=${withoutQuery(link)}`)
    await links.passOn(link)
  }
}
