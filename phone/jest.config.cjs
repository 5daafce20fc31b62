// The whole app with its Android and its iOS files, against the local service.
const { transformIgnorePatterns } = require('jest-expo/jest-preset')
const { moduleNameMapper } = require('../jest.config.cjs')
const transformFor = require('../jest.transform.cjs')

// Leaves Node's fetch in place; Expo's own is native code.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1'
delete process.env.EXPO_PUBLIC_OUTSIDE_ADDRESS
// The walk does its own cleanup.
process.env.RNTL_SKIP_AUTO_CLEANUP = '1'

const project = (platform) => ({
  displayName: platform,
  preset: `jest-expo/${platform}`,
  rootDir: require('node:path').dirname(__dirname),
  roots: ['<rootDir>/phone', '<rootDir>/__mocks__'],
  testMatch: ['<rootDir>/phone/rows/*.ts', '<rootDir>/phone/*.test.{ts,tsx}'],
  testEnvironment: '<rootDir>/phone/environment.cjs',
  // Like Metro, uses the sources of sheets and swipe rows: their built files can't be turned into worklets.
  moduleNameMapper: {
    ...moduleNameMapper,
    '^@gorhom/bottom-sheet$': '<rootDir>/node_modules/@gorhom/bottom-sheet/src',
    '^react-native-gesture-handler/ReanimatedSwipeable$':
      '<rootDir>/node_modules/react-native-gesture-handler/src/components/ReanimatedSwipeable',
  },
  resolver: '<rootDir>/phone/resolver.cjs',
  transform: transformFor(platform),
  // The sheets' worklets need Babel too.
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(@gorhom|')),
  snapshotResolver: '<rootDir>/phone/snapshots.cjs',
  // Each file begins at the same moment. Its clock goes on by itself, and `pause` puts it forward.
  fakeTimers: {
    enableGlobally: true,
    now: Date.parse('2026-06-17T10:00:00Z'),
    advanceTimers: 10,
    // React's scheduler needs these.
    doNotFake: ['setImmediate', 'clearImmediate', 'queueMicrotask', 'nextTick', 'hrtime', 'performance'],
  },
  setupFiles: [
    'react-native-gesture-handler/jestSetup',
    '<rootDir>/phone/nativeModules.ts',
    '<rootDir>/phone/engine.ts',
  ],
})

module.exports = {
  projects: [project('android'), project('ios')],
  testTimeout: 600_000,
  // The app's timers go on for as long as it lives.
  forceExit: true,
}
