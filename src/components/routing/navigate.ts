import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  useRoute,
  type NavigationState,
  type PartialState,
  type RouteProp,
} from '@react-navigation/native'
import { ROUTES } from '@/constants/routes'
import { isForRecord, showsSameThing, type RouteParams } from './routeParams'

export type TabName =
  | typeof ROUTES.EXPLORE_TAB
  | typeof ROUTES.COLLECTION_TAB
  | typeof ROUTES.WANTLIST_TAB
  | typeof ROUTES.PROFILE_TAB

/** Names in `ROUTES` that no screen has. */
type Unused =
  | 'LOGIN'
  | 'DISCOVER_TAB'
  | 'SEARCH_TAB'
  | 'ROOT'
  | 'MY_VELLOMI_LANDING'
  | 'SEARCH_RELEASE_PLAY'
  | 'PROFILE_SETTING'
  | 'BUYER_SETTINGS'
  | 'LEGAL_INFO'
  | 'MESSAGES_COMPOSE'
  | 'CREDIT_LIST'

/** The screens of the stacks; tabs and the checkout as a whole have their own functions below. */
export type ScreenName = Exclude<
  keyof RouteParams,
  TabName | (typeof ROUTES)['APP' | 'AUTH_STACK' | 'CHECKOUT_NAV' | Unused]
>

type ParamsOf<Name extends ScreenName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]]

/** The handle of the navigation container; the root navigator binds it. */
export const navigationRef = createNavigationContainerRef<RouteParams>()

/**
 * Opens a screen above the one in front, so that Back leads to where the user came from. If there can be only one such
 * screen, as with the cart, and it is open already, the app goes back to it.
 */
export function openScreen<Name extends ScreenName>(name: Name, ...args: ParamsOf<Name>) {
  const stack = navigationRef.isReady() && stackInFront(name)
  if (stack) openAbove(stack, name, args[0])
  else returnToScreen(name, ...args)
}

/**
 * Goes back to the screen if the stack in front holds it for the same release, artist, user ..., and otherwise opens it.
 * If that stack can't hold it, as the checkout can't hold the database pages, it opens on the Explore tab.
 */
export function returnToScreen<Name extends ScreenName>(name: Name, ...[params]: ParamsOf<Name>) {
  if (!navigationRef.isReady()) return
  const stack = stackInFront(name)
  if (stack) openInStack(stack, name, params)
  else openInTab(ROUTES.EXPLORE_TAB, name, params)
}

/** Shows a tab as it was left. */
export function openTab(tab: TabName) {
  if (navigationRef.isReady()) navigationRef.dispatch(toTabs({ screen: tab }))
}

/** Opens a screen on a tab, above what the tab shows; a tab that was never visited gets its first screen beneath. */
export function openOnTab<Name extends ScreenName>(tab: TabName, name: Name, ...[params]: ParamsOf<Name>) {
  if (navigationRef.isReady()) openInTab(tab, name, params)
}

/** Opens a screen of the checkout, which lies above the tabs: above its other screens if it is open, otherwise as its first. */
export function openCheckout<Name extends ScreenName>(name: Name, ...[params]: ParamsOf<Name>) {
  if (!navigationRef.isReady()) return
  const stack = checkoutInFront()
  if (stack) openAbove(stack, name, params)
  else navigationRef.dispatch(CommonActions.navigate(ROUTES.CHECKOUT_NAV, { screen: name, params }))
}

/**
 * Opens a screen of the checkout in place of the step that has led to it and of everything above that, so that Back can't
 * return there. Payment pages of other orders stay. If the step has been left already, the screen just opens.
 */
export function openAfterStep<Step extends ScreenName, Name extends ScreenName>(
  step: { name: Step; params: RouteParams[Step] },
  name: Name,
  ...args: ParamsOf<Name>
) {
  const stack = stackInFront(step.name)
  const index = stack ? placeIn(stack, step.name, step.params) : -1
  if (!stack || index < 0) return openCheckout(name, ...args)
  const kept = stack.routes.filter((route, place) => place < index || route.name === ROUTES.PAY_NOW)
  const state = { ...stack, index: kept.length, routes: [...kept, { name, params: args[0] }] }
  navigationRef.dispatch({ ...CommonActions.reset(state), target: stack.key })
}

/** Goes back one screen. A page with nothing beneath it, as after an incoming link, makes way for the tabs. */
export function goBack() {
  if (!navigationRef.isReady()) return
  if (navigationRef.canGoBack()) navigationRef.goBack()
  else navigationRef.dispatch(toTabs())
}

/** Forgets every open screen and starts again on the first tab. */
export function restartNavigation() {
  if (navigationRef.isReady()) navigationRef.resetRoot({ index: 0, routes: [{ name: ROUTES.APP }] })
}

/** What the screen of this name was opened with. */
export function useRouteParams<Name extends ScreenName>(_name: Name): RouteProp<RouteParams, Name>['params'] {
  return useRoute<RouteProp<RouteParams, Name>>().params
}

function openInTab(tab: TabName, name: ScreenName, params: Record<string, unknown> | undefined) {
  const stack = tabStack(tab)
  const within = stack ? undefined : { screen: name, params, initial: false }
  navigationRef.dispatch(toTabs({ screen: tab, params: within }))
  if (stack) openInStack(stack, name, params)
}

/** Back to the tabs, closing what lies above them. */
const toTabs = (params?: Record<string, unknown>) => CommonActions.navigate(ROUTES.APP, params, { pop: true })

function openAbove(stack: NavigationState, name: ScreenName, params: Record<string, unknown> | undefined) {
  // A second tap must not open the screen twice.
  const isInFront = placeIn(stack, name, params) === stack.index
  if (isForRecord(name, params) && !isInFront) push(stack, name, params)
  else openInStack(stack, name, params)
}

function openInStack(stack: NavigationState, name: ScreenName, params: Record<string, unknown> | undefined) {
  const open = placeIn(stack, name, params)
  const route = stack.routes[open]
  if (!route) return push(stack, name, params)
  if (open < stack.index)
    navigationRef.dispatch({ ...StackActions.pop(stack.index - open), target: stack.key })
  if (params)
    navigationRef.dispatch({ ...CommonActions.setParams(params), source: route.key, target: stack.key })
}

/** Where a stack holds a screen for the same thing; -1 where it holds none. */
const placeIn = (stack: NavigationState, name: ScreenName, params: Record<string, unknown> | undefined) =>
  stack.routes.findLastIndex((route) => route.name === name && showsSameThing(name, route.params, params))

const push = (stack: NavigationState, name: ScreenName, params: Record<string, unknown> | undefined) =>
  navigationRef.dispatch({ ...StackActions.push(name, params), target: stack.key })

type AnyState = NavigationState | PartialState<NavigationState> | undefined

const isMounted = (state: AnyState): state is NavigationState => state?.stale === false

/** The navigators that lead to the screen in front, the root first. */
function navigatorsInFront(): NavigationState[] {
  const states: NavigationState[] = []
  let state: AnyState = navigationRef.getRootState()
  while (isMounted(state)) {
    states.push(state)
    state = state.routes[state.index]?.state
  }
  return states
}

function checkoutInFront(): NavigationState | undefined {
  const [root, stack] = navigatorsInFront()
  return root?.routes[root.index]?.name === ROUTES.CHECKOUT_NAV ? stack : undefined
}

const stackInFront = (name: ScreenName) =>
  navigatorsInFront().findLast((state) => state.routeNames.includes(name))

function tabStack(tab: TabName): NavigationState | undefined {
  const tabs = navigationRef.getRootState()?.routes.find((route) => route.name === ROUTES.APP)?.state
  const stack = tabs?.routes.find((route) => route.name === tab)?.state
  return isMounted(stack) ? stack : undefined
}
