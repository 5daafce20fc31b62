import { deleteAPIRequest } from '@/core/restClient'
import { deleteUserRating } from './deleteUserRating'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient')
const request = jest.mocked(deleteAPIRequest)

test('tells whether the service removed the rating', async () => {
  request.mockResolvedValueOnce({ status: 204, data: undefined })
  expect(await deleteUserRating(7, 'a/b?c')).toBe(true)
  expect(request).toHaveBeenCalledWith('/releases/7/rating/a%2Fb%3Fc')

  request.mockRejectedValueOnce(new Error('Network Error'))
  expect(await deleteUserRating(7, 'a/b?c')).toBe(false)
})
