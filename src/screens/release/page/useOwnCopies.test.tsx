import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { goBack } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { tellChanged } from '@/state/changes'
import type { CollectionCopies, Release } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import { useOwnCopies } from './useOwnCopies'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

function Count() {
  const { count, openAddToCollection } = useOwnCopies({ id: 7, title: 'Tide' } as Release)
  return <Text onPress={openAddToCollection}>{count} copies</Text>
}

const held = (items: number) => ({ releases: [], pagination: { items } }) as unknown as CollectionCopies
const reply = (status: number, items = 0) => act(() => answer(status, held(items)))

async function addCopy() {
  await act(async () => fireEvent.press(screen.getByText('0 copies')))
  const form = shownRoute()?.params as RouteParams['ADD_TO_COLLECTION']
  await act(async () => {
    form.addSuccess?.(held(1))
    tellChanged(['copies'])
    goBack()
  })
  screen.getByText('1 copies')
}

test('copies that the stored list lacks are counted when they are added and when they are removed', async () => {
  await renderScreen(Count, { user: 'ann' })
  await reply(200, 0)
  await addCopy()
  await reply(200, 1)

  await act(async () => tellChanged(['copies']))
  await reply(200, 0)
  screen.getByText('0 copies')
  expect(requests).toEqual([])
})

test('an added copy is shown even if the service could not count before or after it', async () => {
  await renderScreen(Count, { user: 'ann' })
  await reply(0)
  await addCopy()
  await reply(0)
  screen.getByText('1 copies')
})
