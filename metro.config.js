const { join } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('wasm')

// The browser's database runs in a worker of our own around the package's, which the package does not export.
const sqliteFolder = join(require.resolve('expo-sqlite/package.json'), '../web')
const listFolder = join(require.resolve('@shopify/flash-list/package.json'), '..')
const sourceFile = (...path) => ({ type: 'sourceFile', filePath: join(...path) })
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === './worker' && context.originModulePath.startsWith(sqliteFolder))
    return sourceFile(__dirname, 'src/platform/database/worker.web.ts')
  if (name === 'expo-sqlite/web/worker') return sourceFile(sqliteFolder, 'worker.ts')
  if (platform === 'web' && name.endsWith('/measureLayout') && context.originModulePath.startsWith(listFolder))
    return sourceFile(__dirname, 'src/platform/listLayout/measureLayout.web.ts')
  return context.resolveRequest(context, name, platform)
}

// Settings are written into the code as it is translated, and the cache of translated files knows nothing of them.
const settings = Object.entries(process.env).filter(([name, value]) => name.startsWith('EXPO_PUBLIC_') && value)
config.cacheVersion += settings.sort().join('\n')

module.exports = config
