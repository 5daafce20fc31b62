// Runs before every unit test file. These packages need a phone for measuring or animating; a test may still mock them itself.

jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const box = (height: number) => () => ({ x: 0, y: 0, width: 390, height })
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: box(800),
    measureFirstChildLayout: box(800),
    measureItemLayout: box(100),
  }
})

jest.mock('expo-network', () => ({
  ...jest.requireActual('expo-network'),
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}))

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'))
jest.mock('react-native-reanimated', () => jest.requireActual('react-native-reanimated/mock'))

jest.mock('@gorhom/bottom-sheet', () => jest.requireActual('./bottomSheetMock'))

// A message that was still sliding in when its test ended would continue in the next file.
jest.mock('react-native-flash-message', () => {
  const messages = jest.requireActual('react-native-flash-message')
  messages.default.defaultProps.animated = false
  return messages
})

jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
)

jest.mock('@/components/sheets/BottomSheetKeyboardAwareScrollView', () => ({
  BottomSheetKeyboardAwareScrollView: jest.requireActual('react-native').ScrollView,
}))

// Tests press faster than a hand does. The tests of what depends on this time use the real value.
jest.mock('@/platform/doubleTap', () => ({ ...jest.requireActual('@/platform/doubleTap'), DOUBLE_TAP: 0 }))

// By default `waitFor` and `findBy` wait for one second, which is too short on a busy machine.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native')
  library.configure({ asyncUtilTimeout: 20_000 })
  return library
})
