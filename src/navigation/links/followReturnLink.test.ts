import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { sessionRestored } from '@/core/restoreSession'
import { settings } from '@/platform/settings'
import { followReturnLink } from './followReturnLink'

test('a return link opens its screen, but can give it no parameters', async () => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation()
  followReturnLink(`dozavovive://${new URL(settings.identityIssuer).hostname}?fromCheckout=1`)
  await sessionRestored()
  const action = JSON.stringify(dispatch.mock.calls)
  expect(action).toContain(ROUTES.SIGNIN_TO_VELLOMI)
  expect(action).not.toContain('fromCheckout')
})
