// The Android project as `expo prebuild` writes it, in a folder of its own. Nothing is compiled.
import { execFileSync } from 'node:child_process'
import { copyFileSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { AndroidConfig } from 'expo/config-plugins'
import { BackgroundServiceOptions } from '@/services/sync/syncSettings'

const root = join(__dirname, '..')
const project = mkdtempSync(join(tmpdir(), 'pellumo-android-'))
const main = join(project, 'android/app/src/main')
const read = (path: string) => readFileSync(join(root, path), 'utf8')
/**
 * These three are left out of the environment passed on: a value set in the shell would win over
 * the project's `.env`, and EXPO_NO_DOTENV would keep that file from being read, so the outcome
 * would differ between machines.
 */
const { EXPO_NO_DOTENV, SCANNER_ACTION, SCANNER_EXTRA, ...shell } = process.env
/**
 * Starts one of Expo's own scripts with the Node.js that runs the test and returns its output. A
 * non-zero exit code throws, so a failed prebuild fails `beforeAll`.
 */
const run = (cwd: string, program: string, ...args: string[]) =>
  execFileSync(process.execPath, [join(root, 'node_modules/expo/bin', program), ...args], {
    cwd,
    env: { ...shell, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    encoding: 'utf8',
    stdio: 'pipe',
  })

let manifest: AndroidConfig.Manifest.AndroidManifest['manifest']
let application: AndroidConfig.Manifest.ManifestApplication
/**
 * The XML parser keeps an element's attributes under `$`. A missing list of elements counts as
 * empty.
 */
const attributesOf = (elements: { $: object }[] = []) => elements.map(({ $ }) => $ as Record<string, string>)

beforeAll(async () => {
  for (const file of ['app.json', 'package.json']) copyFileSync(join(root, file), join(project, file))
  // Links spare a copy of large folders, while paths from the project still resolve. The type
  // 'junction' matters on Windows only, where it needs no special rights.
  for (const folder of ['node_modules', 'scripts', 'src'])
    symlinkSync(join(root, folder), join(project, folder), 'junction')
  // `$&` stands for the matched text, so the line becomes `SCANNER_ACTION=com.maker.DECODED`,
  // which the scanner test looks for later.
  writeFileSync(join(project, '.env'), read('.env.example').replace('SCANNER_ACTION=', '$&com.maker.DECODED'))
  run(project, 'cli', 'prebuild', '--platform', 'android', '--no-install')
  ;({ manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(join(main, 'AndroidManifest.xml')))
  application = manifest.application![0]!
}, 180_000)
// Removes the links themselves, not the folders they point to.
afterAll(() => rmSync(project, { recursive: true }))

test('asks for these permissions, and keeps packages from adding microphone or overlay', () => {
  // Joins name, highest SDK version and merge rule, leaving out what is absent: BLUETOOTH limited
  // to 30 gives 'BLUETOOTH 30'. The rule 'remove' makes Android's manifest merger drop a
  // permission that a library asks for.
  const permissions = attributesOf(manifest['uses-permission']).map((permission) =>
    [
      permission['android:name']!.replace('android.permission.', ''),
      permission['android:maxSdkVersion'],
      permission['tools:node'],
    ]
      .filter(Boolean)
      .join(' '),
  )
  // The whole list is compared, so a permission that a config plugin adds fails here until it is
  // listed.
  expect(permissions.sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'BLUETOOTH 30',
    'BLUETOOTH_ADMIN 30',
    'BLUETOOTH_CONNECT',
    'BLUETOOTH_SCAN',
    'CAMERA',
    'FOREGROUND_SERVICE',
    'FOREGROUND_SERVICE_DATA_SYNC',
    'INTERNET',
    'POST_NOTIFICATIONS',
    'READ_EXTERNAL_STORAGE 32',
    'RECORD_AUDIO remove',
    'SYSTEM_ALERT_WINDOW remove',
    'VIBRATE',
    'WAKE_LOCK',
    'WRITE_EXTERNAL_STORAGE 32',
  ])
})

test('stock data and session go into no backup and to no other device', () => {
  expect(application.$).toMatchObject({
    'android:allowBackup': 'false',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
  })
  // The dot matches no line break, so the file rule must stand on the same line as its
  // device-transfer tag.
  expect(readFileSync(join(main, 'res/xml/data_extraction_rules.xml'), 'utf8')).toMatch(/<device-transfer>.*"file"/)
})

test('the sync service has its type, its icon and its link', () => {
  const { taskIcon, linkingURI } = BackgroundServiceOptions
  // Exactly one service with exactly these attributes; a further service or attribute fails.
  expect(attributesOf(application.service)).toEqual([
    {
      'android:name': 'com.asterinet.react.bgactions.RNBackgroundActionsTask',
      'android:foregroundServiceType': 'dataSync',
      'android:exported': 'false',
    },
  ])
  expect(existsSync(join(main, `res/${taskIcon.type}-xxxhdpi/${taskIcon.name}.png`))).toBe(true)
  // Gathers the data elements of all intent filters of the first activity; a filter without any
  // adds nothing.
  const links = application.activity![0]!['intent-filter']!.flatMap(({ data }) => attributesOf(data))
  expect(links).toContainEqual({ 'android:scheme': linkingURI.split(':')[0] })
})

test.each([
  ['another screen size', ['orientation', 'screenSize', 'smallestScreenSize', 'screenLayout']],
  ['a keyboard or scanner that comes or goes', ['keyboard', 'keyboardHidden', 'navigation', 'touchscreen']],
  ['another look, text size or language', ['uiMode', 'fontScale', 'density', 'locale', 'layoutDirection']],
])('%s does not start the activity anew', (_case, changes) => {
  const activity = AndroidConfig.Manifest.getMainActivityOrThrow({ manifest })
  // Android restarts an activity on a change that is not named here. The attribute is one string
  // joined by `|`, and may hold more than the row asks for.
  expect(activity.$['android:configChanges']!.split('|')).toEqual(expect.arrayContaining(changes))
})

test('the splash screen stays with Android, whatever the splash package has set up before', () => {
  const activity = readFileSync(join(main, 'java/com/pellumo/inventory/MainActivity.kt'), 'utf8')
  // `[^}]*` lets no block end between the two calls, so the listener must be cleared after the
  // registration that sets it, and in the same block. SDK 31 is Android 12.
  expect(activity).toMatch(
    /SplashScreenManager\.registerOnActivity\(this\)[^}]*SDK_INT >= 31\) splashScreen\.clearOnExitAnimationListener\(\)/,
  )
})

test('the app is drawn edge to edge on every Android, as its menus, sheets and toasts reckon', () => {
  expect(readFileSync(join(project, 'android/gradle.properties'), 'utf8')).toMatch(/^edgeToEdgeEnabled=true$/m)
})

test('the scanner module is linked, and finds its settings under the names that it reads', () => {
  const module = 'com.pellumo.intentscanreceiver.IntentScanReceiver'
  expect(run(root, 'autolinking', 'resolve', '--platform', 'android', '--json')).toContain(module)
  const source = read(`modules/intent-scan-receiver/android/src/main/java/${module.replaceAll('.', '/')}.kt`)
  // Takes the keys from the Kotlin source itself, in their order there, so a key renamed on one
  // side alone no longer finds its value.
  const values = [...source.matchAll(/getString\("(.+?)"\)/g)].map(([, name]) =>
    AndroidConfig.Manifest.getMainApplicationMetaDataValue({ manifest }, name!),
  )
  expect(values).toEqual(['com.maker.DECODED', 'data'])
})

test('the module that keeps the HTTP client from booking twice is linked', () => {
  const linked = run(root, 'autolinking', 'resolve', '--platform', 'android', '--json')
  expect(linked).toContain('"packages":["com.pellumo.sendonce.SendOncePackage"]')
})

test('.env.example names every setting, and no other', () => {
  const inUse = (read('src/api/AppConfig.ts') + read('scripts/androidProject.js')).match(/(EXPO_PUBLIC|SCANNER)_\w+/g)
  // The lookahead takes the name without its `=`, and a commented line does not match. Sets ignore
  // order and repeats, and must agree both ways.
  expect(new Set(read('.env.example').match(/^\w+(?==)/gm))).toEqual(new Set(inUse))
})
