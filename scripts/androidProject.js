// Config plugin: what `expo prebuild` must write into the Android project and app.json has no words for.
const { copyFileSync, mkdirSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withDangerousMod,
  withMainActivity,
} = require('expo/config-plugins')

const { addMetaDataItemToMainApplication, getMainActivityOrThrow, getMainApplicationOrThrow } = AndroidConfig.Manifest

// The activity begins anew at every change that it doesn't name, and a scanned list goes with it. `navigation` changes
// when a Bluetooth scanner connects or falls asleep, `mcc` and `mnc` with the SIM card of a device with Android 7.
const CONFIG_CHANGES =
  'navigation|touchscreen|fontScale|fontWeightAdjustment|density|locale|layoutDirection|mcc|mnc'.split('|')

/** Prebuild may run over a project that it wrote before: an element takes the place of its namesake. */
function putElement(parent, tag, attributes) {
  const others = (parent[tag] ?? []).filter(({ $ }) => $['android:name'] !== attributes['android:name'])
  parent[tag] = [...others, { $: attributes }]
}

function completeManifest(file) {
  const activity = getMainActivityOrThrow(file).$
  const known = activity['android:configChanges']?.split('|') ?? []
  activity['android:configChanges'] = [...new Set([...known, ...CONFIG_CHANGES])].join('|')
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

/**
 * Android 12 and later hand the splash screen over to a listener of the splash package. When the device's screen goes
 * off in between, nobody takes it away any more; without a listener, Android fades it out by itself.
 */
const leaveSplashToAndroid = (mainActivity) =>
  CodeGenerator.mergeContents({
    src: mainActivity,
    tag: 'splash-exit',
    anchor: /super\.onCreate\(null\)/, // the listener is set just before
    offset: 1,
    comment: '    //',
    newSrc: '    if (android.os.Build.VERSION.SDK_INT >= 31) splashScreen.clearOnExitAnimationListener()',
  }).contents

module.exports = (config) => {
  const withManifest = withAndroidManifest(config, (result) => {
    completeManifest(result.modResults)
    return result
  })
  const withActivity = withMainActivity(withManifest, (result) => {
    result.modResults.contents = leaveSplashToAndroid(result.modResults.contents)
    return result
  })
  return withDangerousMod(withActivity, [
    'android',
    (result) => {
      writeResources(result.modRequest)
      return result
    },
  ])
}
