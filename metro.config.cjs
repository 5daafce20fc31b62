const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// The browser's barcode decoder is served as a file of the app.
config.resolver.assetExts.push('wasm')

// The build settings are written into the modules, so each set of them has modules of its own in the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
)

// The checks of records speak English alone, so their messages in 50 other languages stay out.
const otherLanguages = /[/\\]zod[/\\]v4[/\\]locales[/\\]index\.js$/

// The bundler looks for each ending in turn, and would take `row.ts` before `row.web.tsx`. A platform's own file comes
// first, whatever its ending, as in the tests.
const ownFilesFirst = ({ sourceExts }, platform) => [
  ...sourceExts.map((ending) => `${platform}.${ending}`),
  ...sourceExts,
]

const { resolveRequest } = config.resolver
config.resolver.resolveRequest = (context, name, platform) => {
  const request = platform ? { ...context, sourceExts: ownFilesFirst(context, platform) } : context
  const found = (resolveRequest ?? context.resolveRequest)(request, name, platform)
  return found.type === 'sourceFile' && otherLanguages.test(found.filePath) ? { type: 'empty' } : found
}

module.exports = config
