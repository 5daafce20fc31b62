import { openBrowserAsync } from 'expo-web-browser'
import { Linking, Platform } from 'react-native'
import { links } from './links'

jest.mock('./settings', () => ({ settings: { webHost: 'https://www.shop.test' } }))
jest.mock('expo-web-browser', () => ({
  getCustomTabsSupportingBrowsersAsync: async () => ({ preferredBrowserPackage: 'a.browser' }),
  openBrowserAsync: jest.fn(),
}))

test.each([
  ['android', 'https://www.shop.test/contributions', true],
  ['android', 'https://www.shop.test.other.test/', false],
  ['android', 'mailto:help@shop.test', false],
  ['ios', 'https://www.shop.test/contributions', false],
] as const)('on %s, %s is addressed to the browser: %s', async (system, address, isAddressed) => {
  jest.clearAllMocks()
  jest.replaceProperty(Platform, 'OS', system)
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)

  await links.open(address)

  expect(jest.mocked(openBrowserAsync).mock.calls).toEqual(
    isAddressed ? [[address, { browserPackage: 'a.browser', createTask: false }]] : [],
  )
  expect(openURL.mock.calls).toEqual(isAddressed ? [] : [[address]])
})
