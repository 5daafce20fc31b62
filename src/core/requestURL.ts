import { settings } from '@/platform/settings'

/** The pieces of which the paths of the REST API are made. `address` puts ids and names between them. */
export const requestURL = {
  DATABASE_SEARCH: '/database/search',
  SEARCH_ARTISTS_ALBUMS_LABELS: '/database/search',
  SEARCH_RELEASE_MARKETPLACE: '/marketplace/search',
  SEARCH_MARKETPLACE_LISTING: '/marketplace/listings',
  USER_PROFILE: '/users',
  ADD_TO_CART_ITEM: '/cart/item',
  USER_IDENTITY: '/oauth/identity',
  USER_BUYER_ADDRESS: '/users',
  SELLER_ADDRESS: '/cart/seller/',
  ARTIST_DISCOGRAPHY: '/artists',
  PURCHASE_ORDER: '/purchases',
  PAY_PAL_COMMERCE_CREATE: '/payment',
  GET_MESSAGES: '/messages',
  GET_LISTS: '/users',
  GET_ORDERS: '/marketplace/orders',
  GET_MY_WANTS: '/marketplace/mywants',
  GET_BLOG_POST: `${settings.contentHost}/vorp/wp-json/wp/v2/posts?per_page=3&_fields=title,link,featured_media,vellomi_featured_image_url&tags=336`,
  SUBMIT_OFFERS: '/offers/seller',
  USER: '/user',
  RELEASES: '/releases',
  GET_OFFERS: '/offers/buyer',
  MARKETPLACE: '/marketplace/',
  PRICE: '/marketplace/history',
  GET_LIST_ITEM: '/lists',
  GET_CAROUSELS: '/blog/release_spotlights',
  ORDER_HISTORY: '/marketplace/history',
  MASTERS: '/masters',
  PURCHASES: '/purchases',
  ORDERS: '/marketplace/orders',
  SETTINGS: '/settings',
  CURRENCIES: '/currencies',
  COUNTRIES: '/countries',
  MARKETPLACE_SHIPPING_POLICY: '/marketplace/shipping/policies',
  LABELS: '/labels',
  USER_COUNT_MASTER: '/user/count/master',
  FEEDBACK: '/feedback',
  FRIENDS: '/friends',
  ACTIVITY: '/activity',
  WANTS: '/wants',
  COLLECTION: '/collection',
  FOLDERS: '/folders',
  VALUE: '/value',
  CAPTURE: '/capture',
  CONTRIBUTIONS: '/contributions',
  INVENTORY: '/inventory',
  VERSIONS: '/versions',
  RATING: '/rating',
  REVIEWS: '/reviews',
  REPLIES: '/replies',
  REGIONS: '/regions',
  CART: '/cart',
  GET_SELLER_OFFERS: '/offers',
} as const

const ENTITY_PATHS = [
  [/release\/(\d+)/, 'releases'],
  [/artist\/(\d+)/, 'artists'],
  [/label\/(\d+)/, 'labels'],
  [/master\/(\d+)/, 'masters'],
] as const

/** Turns the web page of a release, artist, label or master into its address at the REST API. */
export function convertVellomiURLToAPI(link: string): string {
  for (const [pattern, path] of ENTITY_PATHS) {
    const id = pattern.exec(link)?.[1]
    if (id) return `${settings.apiHost}/${path}/${id}`
  }
  throw new Error('Invalid Vellomi URL provided')
}
