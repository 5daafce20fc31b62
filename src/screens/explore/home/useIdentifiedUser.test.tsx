import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { Categories, followConsent } from '@/core/consent'
import { consentPlatform } from '@/platform/consentPlatform'
import { callOutside } from '@/platform/outside'
import { updateUserProfile } from '@/state/actions/account'
import { store } from '@/state/store'
import { useIdentifiedUser } from './useIdentifiedUser'

jest.mock('@/platform/outside')
jest.mock('@/core/featureFlags', () => ({
  getFeatureVariations: async () => ({ customerIo: true, firebase: true }),
}))

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

test('a user who consents after the profile has loaded is identified to the messaging and analytics services then', async () => {
  const decide = (isGiven: boolean) =>
    act(async () => consentPlatform.decide({ [Categories.PERFORMANCE]: isGiven }))
  await followConsent()
  await decide(false)
  store.dispatch(updateUserProfile({ id: 5, username: 'ann', email: 'ann@mail.example' }))
  renderHook(useIdentifiedUser, { wrapper })
  jest.mocked(callOutside).mockClear()

  await decide(true)
  expect(callOutside).toHaveBeenCalledWith('customerMessaging', 'identify', '5', {
    email: 'ann@mail.example',
  })
  expect(callOutside).toHaveBeenCalledWith('analytics', 'setUserProperty', 'user_name', 'ann')
})
