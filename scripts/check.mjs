// Type check, lint, and the direction of imports.
import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { dirname, join, relative, sep } from 'node:path'
import { filesBelow, root } from './project.mjs'

const bin = (name) => join(root, 'node_modules', '.bin', name)
let failures = 0

function run(what, command, args) {
  const { status, stdout, stderr } = spawnSync(command, args, {
    cwd: root,
    encoding: 'utf8',
    shell: process.platform === 'win32',
  })
  // A command that could not be started has the status null, and so counts as failed.
  if (status === 0) return console.log(`ok    ${what}`)
  failures++
  console.log(`FAIL  ${what}\n${stdout}${stderr}`)
}

run('types', bin('tsc'), ['--noEmit'])
run('lint and format (npm run fix mends most of it)', bin('biome'), ['check', '--error-on-warnings', '.'])

// A folder may import from its own rank or a lower one.
const ranks = [
  ['assets', 'constants', 'platform', 'utils'],
  ['i18n', 'navigation', 'theme'],
  ['dialogs'],
  ['api', 'store'],
  ['services', 'scanning', 'printing'],
  ['database'],
  ['Components'],
  ['Screens'],
  ['Gallery', 'navigators'],
  ['App', 'testing'],
]
/**
 * The added slash makes whole folder names match: 'api' and 'api/AppConfig' both give 3. A path in
 * no listed folder gives -1, so it may be imported from anywhere, but may not itself import from a
 * ranked folder.
 */
const rankOf = (path) => ranks.findLastIndex((folders) => folders.some((folder) => `${path}/`.startsWith(`${folder}/`)))

const isSource = (file) => /(?<!\.test)\.tsx?$/.test(file)

const src = join(root, 'src')
const wrongWay = []
for (const file of [...filesBelow(src)].filter(isSource)) {
  const from = relative(src, file).split(sep).join('/')
  const text = readFileSync(file, 'utf8')
  // Finds static and dynamic imports and `require`, with names in single quotes only.
  for (const [, imported] of text.matchAll(/(?:from|import|import\(|require\()\s*'([^']+)'/g)) {
    // Brings both ways of writing a path to one below src; a package's name gives undefined.
    const to = imported.startsWith('@/')
      ? imported.slice(2)
      : imported.startsWith('.')
        ? relative(src, join(dirname(file), imported))
            .split(sep)
            .join('/')
        : undefined
    if (to === undefined) {
      // The `$` belongs to `web` alone: react-native-web is let through, while
      // react-native-webview counts as native.
      const isNative = /^(expo-|@react-native-community\/|react-native-(?!safe-area|gesture|reanimated|svg|web$))/.test(
        imported,
      )
      if (isNative && !/^(platform|Components)\//.test(from))
        wrongWay.push(`${from} imports the native package ${imported}`)
      continue
    }
    if (rankOf(to) > rankOf(from)) wrongWay.push(`${from} imports ${to}`)
    // The folder directly below Screens, or false elsewhere, so the rule applies only between two
    // screens' folders.
    const feature = (path) => path.startsWith('Screens/') && path.split('/')[1]
    if (feature(from) && feature(to) && feature(from) !== feature(to))
      wrongWay.push(`${from} reaches into the feature of ${to}`)
  }
}
if (wrongWay.length) {
  failures++
  console.log(`FAIL  imports point one way\n  ${wrongWay.join('\n  ')}`)
} else console.log('ok    imports point one way')
// Comes after all checks, so that one run shows every failure.
process.exit(failures ? 1 : 0)
