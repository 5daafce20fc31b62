import { act, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { tellChanged } from '@/state/changes'
import { answer, requests } from '@/state/testServer'
import { SellerInventory } from './SellerInventory'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const reply = (to: string, data: unknown) =>
  act(() =>
    answer(
      200,
      data,
      requests.find(({ call }) => call.includes(to)),
    ),
  )

test('a release that was put on the wantlist meanwhile is among the wanted items', async () => {
  const seller = { id: 9, username: 'bob' }
  await renderScreen(SellerInventory, {
    route: ROUTES.SELLER_INVENTORY,
    params: { seller },
    user: 'ann',
  })
  await reply('/inventory', { listings: [] })
  await reply('/mywants', { items: [], pagination: { items: 0 } })
  act(() => openScreen(ROUTES.CART_LANDING))
  act(() => tellChanged(['wants']))
  act(goBack)
  await reply('/mywants', { items: [{ id: 2 }], pagination: { items: 1 } })
  screen.getByText('1 in my Wantlist')
})
