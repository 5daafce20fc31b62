import { getActionFromState, getStateFromPath, type PathConfigMap } from '@react-navigation/native'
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

/** Takes the links by which the payment and the identity service lead back into the app; leaves all others. */
export function followReturnLink(link: string) {
  const prefix = prefixes.find((candidate) => link.startsWith(candidate))
  if (!prefix) return
  const state = getStateFromPath(link.slice(prefix.length), { screens })
  const action = state && getActionFromState(state, { screens })
  if (action) void sessionRestored().then(() => navigationRef.dispatch(action))
}
