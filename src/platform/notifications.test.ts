import { notifications } from './notifications'

// What Android 13 reports before the app has asked, and also after a first refusal.
jest.mock('expo-notifications', () => {
  const answer = async () => ({ status: 'denied', granted: false, canAskAgain: true })
  return { getPermissionsAsync: answer, requestPermissionsAsync: answer }
})

test('the permission is undecided until the user has refused, although the system would ask again', async () => {
  expect(await notifications.permissionStatus()).toBe('undecided')
  expect(await notifications.requestPermission()).toBe('denied')
  expect(await notifications.permissionStatus()).toBe('denied')
})
