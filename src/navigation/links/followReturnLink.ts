import { getActionFromState, getStateFromPath, type PathConfigMap } from '@react-navigation/native'
import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { sessionRestored } from '@/core/restoreSession'
import { device } from '@/platform/device'
import { settings } from '@/platform/settings'
import { returnFromPayPal } from '@/screens/marketplace/payment/payPal'
import { store } from '@/state/store'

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
  [ROUTES.AUTH_STACK]: { screens: { [ROUTES.SIGNIN_TO_VELLOMI]: new URL(settings.identityIssuer).hostname } },
}

/** Follows a link by which the payment or the identity service leads back into the app. Returns false for any other. */
export function followReturnLink(link: string) {
  if (store.dispatch(returnFromPayPal(link))) return true
  const prefix = prefixes.find((candidate) => link.startsWith(candidate))
  // Drops the query: anybody can write a link, and only the app may set a screen's parameters.
  const [path = ''] = link.slice(prefix?.length).split('?', 1)
  const state = prefix && getStateFromPath(path, { screens })
  const action = state && getActionFromState(state, { screens })
  if (!action) return false
  void sessionRestored().then(() => navigationRef.dispatch(action))
  return true
}
