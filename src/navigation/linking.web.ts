import type { LinkingOptions } from '@react-navigation/native'
import type { RouteParams } from '@/components/routing/routeParams'
import { backButton } from '@/platform/backButton'

backButton.prepare()

/**
 * Ties the browser's back and forward buttons to the navigator. The address stays the start page's: parameters are
 * records and functions, which no address can hold.
 */
export const linking: LinkingOptions<RouteParams> = {
  prefixes: [],
  getPathFromState: () => '/',
  getStateFromPath: () => undefined,
}
