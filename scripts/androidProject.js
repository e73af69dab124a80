// Config plugin: what `expo prebuild` must write into the Android project and app.json has no words for.
const { copyFileSync, mkdirSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins')

const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest

/** Prebuild may run over a project that it wrote before: an element takes the place of its namesake. */
function putElement(parent, tag, attributes) {
  const others = (parent[tag] ?? []).filter(({ $ }) => $['android:name'] !== attributes['android:name'])
  parent[tag] = [...others, { $: attributes }]
}

function completeManifest(file) {
  const application = getMainApplicationOrThrow(file)
  // Android refuses plain http and ws unless the app asks for them; typed and local environments are often served so.
  application.$['android:usesCleartextTraffic'] = 'true'
  application.$['android:dataExtractionRules'] = '@xml/data_extraction_rules'
  putElement(application, 'service', {
    'android:name': 'com.asterinet.react.bgactions.RNBackgroundActionsTask',
    'android:foregroundServiceType': 'dataSync',
    'android:exported': 'false',
  })
  for (const name of ['BLUETOOTH', 'BLUETOOTH_ADMIN']) {
    putElement(file.manifest, 'uses-permission', {
      'android:name': `android.permission.${name}`,
      'android:maxSdkVersion': '30',
    })
  }
  const { SCANNER_ACTION, SCANNER_EXTRA } = process.env
  addMetaDataItemToMainApplication(
    application,
    'com.pellumo.SCANNER_ACTION',
    SCANNER_ACTION || 'com.pellumo.inventory.SCAN',
  )
  addMetaDataItemToMainApplication(application, 'com.pellumo.SCANNER_EXTRA', SCANNER_EXTRA || 'data')
}

// From Android 12, `allowBackup` no longer stops the copy to a new device, which would send queued work a second time.
const everything = ['root', 'file', 'database', 'sharedpref', 'external']
  .map((domain) => `<exclude domain="${domain}" path="." />`)
  .join('')
const extractionRules = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>${everything}</cloud-backup>
  <device-transfer>${everything}</device-transfer>
</data-extraction-rules>
`

function writeResources({ projectRoot, platformProjectRoot }) {
  const resource = (folder, name) => {
    const path = join(platformProjectRoot, 'app/src/main/res', folder)
    mkdirSync(path, { recursive: true })
    return join(path, name)
  }
  writeFileSync(resource('xml', 'data_extraction_rules.xml'), extractionRules)
  // The sync service names this icon, and does not start without it.
  copyFileSync(
    join(projectRoot, 'src/assets/android/notification.png'),
    resource('mipmap-xxxhdpi', 'ic_launcher_new.png'),
  )
}

module.exports = (config) => {
  const withManifest = withAndroidManifest(config, (result) => {
    completeManifest(result.modResults)
    return result
  })
  return withDangerousMod(withManifest, [
    'android',
    (result) => {
      writeResources(result.modRequest)
      return result
    },
  ])
}
