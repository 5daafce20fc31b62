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

module.exports = (api) => {
  const isTest = api.env('test')
  return { presets: ['babel-preset-expo'], plugins: isTest ? [importAsRequire] : [] }
}
