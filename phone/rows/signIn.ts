import { ROUTES } from '@/constants/routes'
import { signInScreens } from '@/screens/signIn/screens'
import { press, see } from '../steps'
import { walk } from '../walk'

walk(signInScreens, [
  {
    screen: ROUTES.HOME,
    title: 'the first start offers to sign in',
    as: 'nobody',
    shows: 'Unlock the ultimate record collecting experience',
    async steps() {
      await press('Settings')
      await see('Preferences')
    },
  },
  {
    screen: ROUTES.SIGNIN_TO_VELLOMI,
    as: 'nobody',
    on: 'alone',
    shows: 'The ultimate destination for record collectors',
  },
])
