const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('wasm')

// Settings are written into the code as it is translated, and the cache of translated files knows nothing of them.
const settings = Object.entries(process.env).filter(([name, value]) => name.startsWith('EXPO_PUBLIC_') && value)
config.cacheVersion += settings.sort().join('\n')

module.exports = config
