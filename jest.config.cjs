const transformFor = require('./jest.transform.cjs')

// A zone whose clocks change in spring and autumn.
process.env.TZ = 'Europe/Berlin'
// Unit tests report nothing to the services outside.
process.env.EXPO_PUBLIC_OUTSIDE_ADDRESS = ''

module.exports = {
  preset: 'jest-expo',
  transform: transformFor('ios'),
  // A file's first test also pays for compiling what it loads late.
  testTimeout: 30_000,
  // The texts beside the phone walk's rows are not these tests' own.
  roots: ['<rootDir>/src', '<rootDir>/__mocks__'],
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  setupFilesAfterEnv: ['<rootDir>/src/components/testing/mocks.ts'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@assets/(.*)$': '<rootDir>/assets/$1',
    // To React Native they offer a form that Node.js can't load.
    '^immer$': '<rootDir>/node_modules/immer/dist/cjs/index.js',
    '^react-redux$': '<rootDir>/node_modules/react-redux/dist/cjs/index.js',
  },
}
