import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Button } from 'react-native'
import { authPromotionModalRef } from '@/core/authPromotion'
import { AuthContext, type Session } from '@/core/session'
import { AuthInteractionGuard } from './AuthInteractionGuard'

jest.mock('@/core/restoreSession', () => ({ restoreSession: async () => {} }))

const credentials = { accessToken: 'a', tokenType: 'Bearer', expiresAt: 0 }
const nothing = async () => {}

const draw = (user: Session['user'], onPress?: () => void) => (
  <AuthContext
    value={{
      user,
      isAuthenticated: user === credentials,
      login: nothing,
      signup: nothing,
      logout: nothing,
      clearPendingState: () => {},
    }}
  >
    <AuthInteractionGuard>
      <Button title="Sell" onPress={onPress} />
    </AuthInteractionGuard>
  </AuthContext>
)

test('a page for members asks for sign-in once it is sure that nobody is signed in', () => {
  jest.useFakeTimers()
  const open = jest.fn()
  const sell = jest.fn()
  authPromotionModalRef.current = { open }

  const { rerender } = render(draw('Pending', sell))
  act(() => void jest.runAllTimers())
  expect(open).not.toHaveBeenCalled()

  rerender(draw(null, sell))
  act(() => void jest.runAllTimers())
  expect(open).toHaveBeenLastCalledWith({ goBackOnDismiss: true })
  expect(screen.queryByRole('button', { name: 'Sell' })).toBeNull()
  open.mockClear()
  fireEvent.press(screen.getByRole('button', { name: 'Log in' }))
  expect(open).toHaveBeenCalled()

  rerender(draw(credentials, sell))
  fireEvent.press(screen.getByRole('button', { name: 'Sell' }))
  expect(sell).toHaveBeenCalled()
})
