import {
  findFocusedRoute,
  getActionFromState,
  getStateFromPath,
  type PathConfigMap,
  type Route,
} from '@react-navigation/native'
import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { sessionRestored } from '@/core/restoreSession'
import { device } from '@/platform/device'
import { settings } from '@/platform/settings'

const prefixes = [
  'vellomi://',
  'dozavovive://',
  `${device.packageId}.auth0`,
  device.packageId.toLowerCase(),
  device.packageId.replace(/(^|\.)\w/g, (start) => start.toUpperCase()),
  'auth0',
  'vellomi',
  'vellomi.auth0',
].filter(Boolean)

const screens: PathConfigMap<ReactNavigation.RootParamList> = {
  [ROUTES.CHECKOUT_NAV]: {
    screens: { [ROUTES.PAY_NOW]: 'paypal/:failure?/:productId?/:token?/:PayerID?' },
  },
  [ROUTES.AUTH_STACK]: { screens: { [ROUTES.SIGNIN_TO_VELLOMI]: new URL(settings.identityIssuer).hostname } },
}

/** What a link may tell a screen. Anybody can write one, and a screen's other parameters are the app's own. */
const passed = ['purchaseId', 'productId', 'token', 'PayerID']

function readReturn(path: string) {
  const [start = '', query] = path.split('?', 2)
  const state = getStateFromPath(start, { screens })
  const route = state && findFocusedRoute(state)
  const values = [...new URLSearchParams(query)].filter(([name]) => passed.includes(name))
  // The package would drop those that the path could hold, such as the token.
  if (route) Object.assign(route, { params: { ...route.params, ...Object.fromEntries(values) } })
  return state
}

const purchaseOf = (params: Route<string>['params']) =>
  params && 'purchaseId' in params && String(params.purchaseId)

function isConfirmed(purchaseId: string) {
  const checkout = navigationRef.getRootState()?.routes.find(({ name }) => name === ROUTES.CHECKOUT_NAV)
  return checkout?.state?.routes.some(
    ({ name, params }) => name === ROUTES.PAYMENT_CONFIRMATION && purchaseOf(params) === purchaseId,
  )
}

/** Follows a link by which the payment or the identity service leads back into the app. Returns false for any other. */
export function followReturnLink(link: string) {
  const prefix = prefixes.find((candidate) => link.startsWith(candidate))
  const state = prefix && readReturn(link.slice(prefix.length))
  const action = state && getActionFromState(state, { screens })
  if (!action) return false
  const purchaseId = purchaseOf(findFocusedRoute(state)?.params)
  // A link that is delivered again must not put the payment page above its confirmation.
  const isOver = purchaseId && navigationRef.isReady() && isConfirmed(purchaseId)
  if (!isOver) void sessionRestored().then(() => navigationRef.dispatch(action))
  return true
}
