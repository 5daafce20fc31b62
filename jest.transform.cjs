/** As in the app, the code runs through the React Compiler. */
module.exports = (platform) => ({
  '\\.[jt]sx?$': [
    'babel-jest',
    { caller: { name: 'metro', bundler: 'jest', platform, supportsReactCompiler: true } },
  ],
})
