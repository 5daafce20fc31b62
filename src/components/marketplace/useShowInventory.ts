import { TabActions, useNavigation } from '@react-navigation/native'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'

/** Shows the seller's listings: inside the selling hub it switches the tab, from anywhere else it opens the hub. */
export function useShowInventory() {
  const navigation = useNavigation()
  return () =>
    navigation.getState()?.type === 'tab'
      ? navigation.dispatch(TabActions.jumpTo('Inventory'))
      : openScreen(ROUTES.SELLING, { selectedItem: 'Inventory' })
}
