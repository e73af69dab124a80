// Android refuses plain http and ws unless the app asks for them; typed and local environments are often served so.
const { withAndroidManifest } = require('expo/config-plugins')

module.exports = (config) =>
  withAndroidManifest(config, (result) => {
    result.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true'
    return result
  })
