import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { updateOwnMarks } from '@/state/ownMarks'
import { ContributionReleaseCard } from './ContributionReleaseCard'

test('the menu knows what was collected on the page of the release meanwhile', async () => {
  const openMenu = jest.fn()
  const item = { id: 7, title: 'Blue', resource_url: '/releases/7', stats: { user: { in_wantlist: 1 } } }
  const links = { onPress: jest.fn(), onHandleMarketplaceNav: jest.fn(), onOpenMenu: openMenu }
  await renderScreen(() => <ContributionReleaseCard item={item} index={0} {...links} />)
  act(() => updateOwnMarks(7, { in_collection: 2 }))
  fireEvent.press(screen.getByLabelText(/^Actions menu/))
  expect(openMenu).toHaveBeenCalledWith({ in_collection: 2, in_wantlist: 1 })
})
