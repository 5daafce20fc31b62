import { TabActions, useNavigation } from '@react-navigation/native'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'

/** The way to the seller's listings: from a tab of the selling hub its neighbour, from anywhere else the hub. */
export function useShowInventory() {
  const navigation = useNavigation()
  return () =>
    navigation.getState()?.type === 'tab'
      ? navigation.dispatch(TabActions.jumpTo('Inventory'))
      : openScreen(ROUTES.SELLING, { selectedItem: 'Inventory' })
}
