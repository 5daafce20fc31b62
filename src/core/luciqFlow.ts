import { bugReporter } from '@/platform/bugReporter'

const sameNames = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [Key in Name]: Key }

/** User journeys and background jobs whose duration is measured. */
export const LuciqFlow = sameNames(
  'StartToSearchBar',
  'StartToBarcode',
  'CartToCheckOut',
  'WantlistToItemAdded',
  'CollectionToItemDetails',
  'WantlistSync',
  'CollectionSync',
  'SearchToItemDetails',
  'SearchToAddToWantlist',
  'SearchToAddToCart',
  'ItemDetailsToAddCart',
  'CollectionRender',
  'WantlistRender',
  'DeepLinkToNavigation',
)
export type LuciqFlow = keyof typeof LuciqFlow

/** Why a collection or wantlist download runs. */
export const SyncTrigger = sameNames(
  'Unknown',
  'AppStart',
  'CollectionManualRefresh',
  'WantlistManualRefresh',
  'DeferredPoll',
)
export type SyncTrigger = keyof typeof SyncTrigger

/** Prefixes of the log lines about incoming links. */
export const DeepLinkEvent = {
  LINK_RECEIVED: 'DeepLink:LinkReceived',
  COLD_START_URL: 'DeepLink:ColdStartURL',
  URL_PARSED: 'DeepLink:URLParsed',
  NAVIGATION_STARTED: 'DeepLink:NavigationStarted',
  NAVIGATION_COMPLETED: 'DeepLink:NavigationCompleted',
  ADD_TO_CART: 'DeepLink:AddToCart',
  UNHANDLED_URL: 'DeepLink:UnhandledURL',
  ERROR: 'DeepLink:Error',
} as const

/** A measurement that fails must not affect what is measured. */
const quietly = (call: () => void) => {
  try {
    call()
  } catch {
    // The measurement is lost.
  }
}

export const startLuciqFlow = (name: string): void => {
  if (name) quietly(() => bugReporter.startFlow(name))
}

export const endLuciqFlow = (name: string): void => {
  if (name) quietly(() => bugReporter.endFlow(name))
}

export const addLuciqAttribute = (name: string, key: string, value: string): void =>
  quietly(() => bugReporter.setFlowAttribute(name, key, value))
