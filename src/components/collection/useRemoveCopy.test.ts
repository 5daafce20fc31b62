import { renderHook } from '@testing-library/react-native'
import { logAppError } from '@/core/logAppError'
import { syncCollection } from '@/mirror/collectionSync'
import { useRemoveCopy } from './useRemoveCopy'

const mockRemove = jest.fn()
const mockRemoveStored = jest.fn()
jest.mock('@/core/graphqlDocuments', () => ({ useRemoveCollectionItemMutation: () => [mockRemove] }))
jest.mock('@/core/logAppError', () => ({ logAppError: jest.fn() }))
jest.mock('@/core/storedIdentity', () => ({ storedIdentity: () => ({ username: 'ann' }) }))
jest.mock('@/mirror/collectionSync', () => ({ syncCollection: jest.fn() }))
jest.mock('@/mirror/singleItemHooks', () => ({ useRemoveCollectionItem: () => mockRemoveStored }))

const removeCopy = () => renderHook(useRemoveCopy).result.current(7)
const answer = (success: boolean) =>
  mockRemove.mockResolvedValue({ data: { removeItemFromCollection: { success } } })

beforeEach(jest.clearAllMocks)

test('after a refused removal the stored list is compared with the service', async () => {
  answer(false)
  expect(await removeCopy()).toBe(false)
  expect(mockRemoveStored).not.toHaveBeenCalled()
  expect(syncCollection).toHaveBeenCalledWith('ann')
})

test('failures on the service and on the device are reported; only the first leaves the copy there', async () => {
  mockRemove.mockRejectedValue(new Error('offline'))
  expect(await removeCopy()).toBe(false)
  answer(true)
  mockRemoveStored.mockRejectedValue(new Error('busy'))
  expect(await removeCopy()).toBe(true)
  expect(jest.mocked(logAppError).mock.calls.map(([, options]) => options?.fingerprint)).toEqual([
    'Collection Remove Item Failed',
    'Collection Realm Deletion Failed',
  ])
})
