import { navigationRef } from '@/components/routing/navigate'
import { sessionRestored } from '@/core/restoreSession'
import { followReturnLink } from './followReturnLink'

test('a return link tells the payment page which purchase and PayPal page it is about, and nothing else', async () => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation()
  followReturnLink('dozavovive://paypal/success?purchaseId=5&fromCheckout=1&token=OLD')
  await sessionRestored()
  const action = JSON.stringify(dispatch.mock.calls)
  expect(action).toContain('"purchaseId":"5"')
  expect(action).toContain('"token":"OLD"')
  expect(action).not.toContain('fromCheckout')
})
