import { ROUTES } from '@/constants/routes'
import { sellingScreens } from '@/screens/selling/screens'
import { press, see } from '../steps'
import { walk } from '../walk'

walk(sellingScreens, [
  {
    screen: ROUTES.SELL_A_COPY,
    as: 'seller',
    params: () => ({ releaseId: 3870173, addToInventory() {} }),
    shows: 'Media Condition',
    async steps() {
      await press(/^Media Condition/)
      await see('Mint (M)')
    },
  },
])
