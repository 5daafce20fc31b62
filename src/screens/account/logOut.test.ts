import * as navigate from '@/components/routing/navigate'
import { sessionUser } from '@/core/sessionUser'
import * as session from '@/core/signInAndOut'
import { storage } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { customerMessaging } from '@/platform/customerMessaging'
import * as otherTabs from '@/platform/otherTabs'
import { logOut } from './logOut'

jest.mock('@/platform/outside')

afterEach(() => jest.restoreAllMocks())

const fail = () => {
  throw new Error('Broken')
}

test.each([
  ['nothing fails', () => {}, true],
  ['the credentials stay', () => jest.spyOn(session, 'signOut').mockResolvedValue(false), false],
  ['a step throws', () => jest.spyOn(customerMessaging, 'clearIdentity').mockImplementation(fail), false],
])('the device is emptied when %s, and only a whole logout is logged as one', async (_, prepare, isWhole) => {
  sessionUser.set({ accessToken: 'a', idToken: 'i', tokenType: 'Bearer', expiresAt: 0 })
  for (const key of ['SearchHistory', 'instabug', 'forceLogoutVersion']) storage.set(key, 'kept?')
  jest.spyOn(session, 'signOut').mockResolvedValue(true)
  const restart = jest.spyOn(navigate, 'restartNavigation')
  let leftForOtherTabs: string[] | undefined
  jest.spyOn(otherTabs, 'restartOtherTabs').mockImplementation(() => {
    leftForOtherTabs = storage.getAllKeys()
  })
  const info = jest.spyOn(bugReporter.log, 'info')
  const error = jest.spyOn(bugReporter.log, 'error')
  prepare()

  await logOut()
  expect(storage.getAllKeys()).toEqual(['forceLogoutVersion'])
  expect(leftForOtherTabs).toEqual(['forceLogoutVersion'])
  expect(restart).toHaveBeenCalledTimes(1)
  expect(info.mock.calls.flat().includes('Settings: Manual logout completed successfully')).toBe(isWhole)
  expect(error).toHaveBeenCalledTimes(isWhole ? 0 : 1)
})
