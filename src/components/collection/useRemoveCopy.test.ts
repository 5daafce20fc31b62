import { renderHook } from '@testing-library/react-native'
import { logAppError } from '@/core/logAppError'
import { removeCollectionItem } from '@/state/api/collectionRequests'
import { useRemoveCopy } from './useRemoveCopy'

const mockRemoveStored = jest.fn()
jest.mock('@/core/logAppError', () => ({ logAppError: jest.fn() }))
jest.mock('@/core/storedIdentity', () => ({ storedIdentity: () => ({ username: 'ann' }) }))
jest.mock('@/mirror/singleItemHooks', () => ({ useRemoveCollectionItem: () => mockRemoveStored }))
jest.mock('@/state/api/collectionRequests', () => ({ removeCollectionItem: jest.fn() }))

const removeCopy = () => renderHook(useRemoveCopy).result.current(1, 7)
const remove = jest.mocked(removeCollectionItem)

beforeEach(jest.clearAllMocks)

test('failures on the service and on the device are reported; only the first leaves the copy there', async () => {
  remove.mockResolvedValue({ end: 'refused', error: new Error('locked') })
  expect(await removeCopy()).toBe('refused')
  remove.mockResolvedValue({ end: 'unclear' })
  expect(await removeCopy()).toBe('unclear')
  expect(mockRemoveStored).not.toHaveBeenCalled()
  remove.mockResolvedValue({ end: 'done' })
  mockRemoveStored.mockRejectedValue(new Error('busy'))
  expect(await removeCopy()).toBe('done')
  expect(jest.mocked(logAppError).mock.calls.map(([, options]) => options?.fingerprint)).toEqual([
    'Collection Remove Item Failed',
    'Collection Realm Deletion Failed',
  ])
})
