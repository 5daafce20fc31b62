import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { setItem } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { store } from '@/state/store'
import { answer } from '@/state/testServer'
import { useUserProfile } from './useUserProfile'

jest.mock('@/platform/outside')
jest.mock('@/components/hooks/useIsFirstPaintDone', () => ({ useIsFirstPaintDone: () => true }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

test('a profile that can not be loaded is reported, and the stored one stays', async () => {
  const report = jest.spyOn(bugReporter, 'reportError')
  await setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ann' }))
  await setItem('home:profile:ann', { username: 'ann' })
  const { result } = renderHook(() => useUserProfile('ann'), { wrapper })
  await act(() => answer(500))
  expect(result.current).toMatchObject({ profile: { username: 'ann' }, isFetching: false, isStale: true })
  expect(report.mock.calls).toMatchObject([[{}, { fingerprint: 'useUserProfile|fetchProfile' }]])
})
