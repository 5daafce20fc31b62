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

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', isWeb ? { worklets: false, reanimated: false } : {}]],
    plugins: [...(api.env('test') ? [importAsRequire] : []), ...(isWeb ? [animationsForBrowsers] : [])],
  }
}
