import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { graphqlClient } from '@/core/graphqlClient'
import { exampleWant } from '@/mirror/exampleNodes'
import { database, openDatabase } from '@/mirror/localDatabase'
import { sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import type { PurchaseItem } from '@/state/records'
import { showErrorMessage } from '@/utils/banners'
import { PurchaseActions } from './PurchaseActions'

jest.mock('@/platform/outside')
jest.mock('@/utils/banners', () => ({
  ...jest.requireActual('@/utils/banners'),
  showErrorMessage: jest.fn(),
}))

const purchase = { id: 1, items: [1001, 1002, 1003].map((release_id) => ({ release_id }) as PurchaseItem) }
const mutate = jest.spyOn(graphqlClient, 'mutate')

async function prepare() {
  await openDatabase()
  database.write(() => {
    database.deleteAll()
    for (const number of [1, 2, 3, 4])
      database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(number))!)
  })
}

test.each([
  { second: true, sent: 3, left: [1004] },
  { second: false, sent: 3, left: [1002, 1004] },
  { second: 'lost', sent: 2, left: [1002, 1003, 1004] },
])('when the second of three removals is answered $second', async ({ second, sent, left }) => {
  jest.clearAllMocks()
  mutate.mockImplementation(async () => {
    const success = mutate.mock.calls.length === 2 ? second : true
    if (success === 'lost') throw new Error('No network')
    return { data: { removeReleaseFromWantlist: { success } } } as never
  })
  const showToast = jest.fn()
  await renderScreen(() => <PurchaseActions purchase={purchase} showToast={showToast} />, {
    user: 'ann',
    prepare,
  })

  await act(async () => fireEvent.press(screen.getByText('Remove all from Wantlist')))
  const confirm = screen.getByText('Remove all')
  await act(async () => {
    fireEvent.press(confirm)
    fireEvent.press(confirm)
    await new Promise(setImmediate)
  })

  expect(mutate).toHaveBeenCalledTimes(sent)
  const ids = database.objects('WantlistItem').map(({ release }) => release?.vellomiId)
  expect(ids.sort()).toEqual(left)
  expect(showToast.mock.calls).toEqual(second === true ? [['Removed items from Wantlist']] : [])
  expect(showErrorMessage).toHaveBeenCalledTimes(second === true ? 0 : 1)
})
