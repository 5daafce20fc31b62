import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { setItem, storage } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { tellReturn } from '@/state/changes'
import { answer, requests } from '@/state/testServer'
import { useUserProfile } from './useUserProfile'

jest.mock('@/platform/outside')
jest.mock('@/components/hooks/useIsFirstPaintDone', () => ({ useIsFirstPaintDone: () => true }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const STORED = 'home:profile:ann'

function Home() {
  const { profile, isFetching, isStale } = useUserProfile('ann')
  return <Text testID="query">{JSON.stringify({ profile, isFetching, isStale })}</Text>
}

const query = () => JSON.parse(screen.getByTestId('query').props['children'])

test('a profile that can not be loaded is reported, and the stored one stays', async () => {
  const report = jest.spyOn(bugReporter, 'reportError')
  await renderScreen(Home, { user: 'ann', prepare: () => setItem(STORED, { username: 'ann' }) })
  await act(() => answer(500))
  expect(query()).toEqual({ profile: { username: 'ann' }, isFetching: false, isStale: true })
  expect(report.mock.calls).toMatchObject([[{}, { fingerprint: 'useUserProfile|fetchProfile' }]])
})

test('without a stored profile it is requested again whenever the user is back, until it has come', async () => {
  await renderScreen(Home, { user: 'ann', prepare: () => storage.remove(STORED) })
  await act(() => answer(500))
  await act(async () => tellReturn('return'))
  await act(() => answer(200, { username: 'ann' }))
  expect(query()).toMatchObject({ profile: { username: 'ann' } })
  await act(async () => tellReturn('return'))
  expect(requests).toEqual([])
})
