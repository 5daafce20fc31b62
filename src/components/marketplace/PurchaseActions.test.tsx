import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { exampleWant } from '@/mirror/exampleNodes'
import { database, openDatabase } from '@/mirror/localDatabase'
import { sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import { removeReleaseFromWantlist } from '@/state/api/wantlistRequests'
import type { PurchaseItem } from '@/state/records'
import { showErrorMessage } from '@/utils/banners'
import { PurchaseActions } from './PurchaseActions'

jest.mock('@/platform/outside')
jest.mock('@/state/api/wantlistRequests')
jest.mock('@/utils/banners', () => ({
  ...jest.requireActual('@/utils/banners'),
  showErrorMessage: jest.fn(),
}))

const purchase = { id: 1, items: [1001, 1002, 1003].map((release_id) => ({ release_id }) as PurchaseItem) }
const remove = jest.mocked(removeReleaseFromWantlist)

async function prepare() {
  await openDatabase()
  database.write(() => {
    database.deleteAll()
    for (const number of [1, 2, 3, 4])
      database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(number))!)
  })
}

test.each([
  { second: 'done', sent: 3, left: [1004], errors: 0 },
  { second: 'refused', sent: 3, left: [1002, 1004], errors: 1 },
  // The request itself has told the user about this.
  { second: 'unclear', sent: 2, left: [1002, 1003, 1004], errors: 0 },
] as const)('when the second of three removals is $second', async ({ second, sent, left, errors }) => {
  jest.clearAllMocks()
  remove.mockImplementation(async () => {
    const end = remove.mock.calls.length === 2 ? second : 'done'
    return end === 'refused' ? { end, error: new Error('Locked') } : { end }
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

  expect(remove).toHaveBeenCalledTimes(sent)
  const ids = database.objects('WantlistItem').map(({ release }) => release?.vellomiId)
  expect(ids.sort()).toEqual(left)
  expect(showToast.mock.calls).toEqual(second === 'done' ? [['Removed items from Wantlist']] : [])
  expect(showErrorMessage).toHaveBeenCalledTimes(errors)
})
