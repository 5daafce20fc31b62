import { renderHook, waitFor } from '@testing-library/react-native'
import { notifications, type NotificationPermission } from '@/platform/notifications'
import { useNotificationPermission } from './notifications'

test.each<[NotificationPermission, NotificationPermission, boolean, number]>([
  ['authorized', 'denied', true, 0],
  ['denied', 'authorized', false, 0],
  ['undecided', 'authorized', true, 1],
  ['undecided', 'denied', false, 1],
])(
  'permission %s, answer %s: permitted %s after %i questions',
  async (status, answer, isPermitted, questions) => {
    const read = jest.spyOn(notifications, 'permissionStatus').mockResolvedValue(status)
    const ask = jest.spyOn(notifications, 'requestPermission').mockResolvedValue(answer)
    ask.mockClear()
    const { result } = renderHook(() => useNotificationPermission())
    await waitFor(() => expect(read).toHaveBeenCalled())
    await waitFor(() => expect(result.current).toBe(isPermitted))
    expect(ask).toHaveBeenCalledTimes(questions)
  },
)
