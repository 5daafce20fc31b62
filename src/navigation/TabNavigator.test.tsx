import { act, fireEvent, screen } from '@testing-library/react-native'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { goBack } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { TabNavigator } from './TabNavigator'

jest.mock('@/platform/outside')
jest.mock('./tabStacks', () => {
  const { EmptyPage } = jest.requireActual('@/components/testing/twoTabs')
  return {
    DiscoverNavigator: EmptyPage,
    CollectionNavigator: EmptyPage,
    WantlistNavigator: EmptyPage,
    ProfileNavigator: EmptyPage,
    slidesOverTabs: () => false,
  }
})

const press = (name: string) => fireEvent.press(screen.getByRole(TAB_ROLE, { name }))

test.each([
  ['another tab', () => press('Explore')],
  ['Back', () => act(goBack)],
])('a tab that is left at once by %s does not stay in front on a phone', async (_, leave) => {
  const { UNSAFE_root } = await renderScreen(TabNavigator, { user: 'ann' })
  jest.useFakeTimers()
  const settle = () => act(() => jest.advanceTimersByTime(1000))
  press('Collection')
  settle()
  press('Explore')
  settle()

  press('Collection')
  leave()
  settle()
  const pages = UNSAFE_root.findAll(({ type, props }) => String(type) === 'RNSScreen' && !props['screenId'])
  expect(pages.map(({ props }) => props['activityState'])).toEqual([2, 0])
})
