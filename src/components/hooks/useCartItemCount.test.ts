import { act, renderHook } from '@testing-library/react-native'
import { store } from '@/state/store'
import { useCartItemCount } from './useCartItemCount'

jest.mock('@/platform/outside')
jest.mock('@/platform/hash', () => ({ sha256: async () => 'hash' }))
jest.mock('@/state/hooks', () => ({
  useAppDispatch: () => jest.requireActual('@/state/store').store.dispatch,
}))

test('a count from before the last removal never replaces a newer one', async () => {
  const answers: ((reply: Response) => void)[] = []
  globalThis.fetch = () => new Promise((resolve) => answers.push(resolve))
  const refreshCount = renderHook(useCartItemCount).result.current
  const counts = [refreshCount(), refreshCount()]
  await act(() => new Promise(setImmediate))
  const reply = (totalCount: number) => Response.json({ data: { cartCount: { totalCount } } })
  answers[1]?.(reply(6))
  await counts[1]
  answers[0]?.(reply(7))
  await counts[0]
  expect(store.getState().getCartItem.getCartItemTotalItems).toBe(6)
})
