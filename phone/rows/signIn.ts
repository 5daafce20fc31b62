import { screen } from '@testing-library/react-native'
import { ROUTES } from '@/constants/routes'
import * as authPromotion from '@/core/authPromotion'
import { signInScreens } from '@/screens/signIn/screens'
import { press, see } from '../steps'
import { drawApp, walk } from '../walk'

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
    async reach() {
      // As in a build in which nobody looks around without an account.
      jest.replaceProperty(
        authPromotion as { ENABLE_AUTH_PROMOTION: boolean },
        'ENABLE_AUTH_PROMOTION',
        false,
      )
      screen.unmount()
      await drawApp()
    },
    shows: 'The ultimate destination for record collectors',
    async steps() {
      await press('Log in')
      await press('Decline')
      await see('collector')
    },
  },
])
