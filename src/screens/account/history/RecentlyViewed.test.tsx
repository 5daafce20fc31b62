import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { recentlyViewed, saveRecentlyViewed } from '@/state/saveRecentlyViewed'
import { RecentlyViewed } from './RecentlyViewed'

jest.mock('@/platform/outside')

test('removing a page removes all its visits, but not those of another kind of page with the same id', async () => {
  saveRecentlyViewed({ id: 5, name: 'Band' }, 'artist')
  saveRecentlyViewed({ id: 5, name: 'Label' }, 'label')
  saveRecentlyViewed({ id: 5, name: 'Band' }, 'artist')
  await renderScreen(RecentlyViewed)
  fireEvent.press(screen.getByTestId('recently-viewed-delete-item-0-button'))
  expect(recentlyViewed.read().map(({ title }) => title)).toEqual(['Label'])
  expect(screen.queryByText('Band')).toBeNull()
})
