// Jest runs the modules as CommonJS, which loads nothing by import().
const importAsRequire = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      const {
        callee,
        arguments: [name],
      } = path.node
      if (callee.type !== 'Import') return
      path.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${name}))`)
    },
  },
})

// In a browser, animations run on the one thread there is, and need no copy of their source to send elsewhere.
const animationsForBrowsers = ['react-native-worklets/plugin', { omitNativeOnlyData: true }]

// The React Compiler would silently leave out what it can't take, and that would be drawn anew each time.
const compiled = { 'react-compiler': { panicThreshold: 'all_errors' } }

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: [
      ['babel-preset-expo', { ...compiled, ...(isWeb ? { worklets: false, reanimated: false } : {}) }],
    ],
    plugins: [...(api.env('test') ? [importAsRequire] : []), ...(isWeb ? [animationsForBrowsers] : [])],
  }
}
