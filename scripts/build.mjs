// node scripts/build.mjs web|android [--out FOLDER]
// Builds one target into dist/<target>, or FOLDER. A build whose sources and settings did not change since is kept.
import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { filesBelow, root } from './project.mjs'

/**
 * What goes into the fingerprint. A file or folder that shapes the bundle but is not named here
 * can change without causing a new build.
 */
const sources = [
  'index.ts',
  'App.tsx',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'public',
  'src',
]
const settingsFiles = ['.env', '.env.local', '.env.production', '.env.production.local']

function fingerprint(target) {
  const hash = createHash('sha256').update(target)
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  // Sorted, so that the order of the environment variables does not change the fingerprint.
  hash.update(settings.sort().join('\n'))
  // `filesBelow` throws on a path that does not exist, so only the settings files present are
  // passed to it.
  const filesInUse = process.env.EXPO_NO_DOTENV ? [] : settingsFiles.filter((name) => existsSync(join(root, name)))
  for (const source of [...sources, ...filesInUse]) {
    for (const file of filesBelow(join(root, source))) {
      // The path below the root counts as well as the content, so a renamed file causes a new
      // build, while moving the whole checkout does not.
      if (!file.includes('.test.')) hash.update(file.slice(root.length)).update(readFileSync(file))
    }
  }
  return hash.digest('hex')
}

/** Says what takes time; on a terminal the seconds count up, since the bundler itself says nothing. */
function announce(step) {
  // Without a terminal, as in a log, one line is printed and the returned function has nothing to
  // stop.
  if (!process.stdout.isTTY) {
    console.log(`${step}.`)
    return () => {}
  }
  const start = Date.now()
  const show = () => process.stdout.write(`\r${step}: ${Math.round((Date.now() - start) / 1000)} s`)
  show()
  const timer = setInterval(show, 1000)
  return () => {
    clearInterval(timer)
    process.stdout.write('\n')
  }
}

/** The page starts the database's worker, whose name is known only now. */
function nameWorker(folder) {
  // The bundler puts a hash into the worker's file name, so the name is looked up after the
  // export.
  const worker = readdirSync(join(folder, '_expo/static/js/web')).find((name) => /^worker-\w+\.js$/.test(name))
  if (!worker) throw new Error("The web build has no file for the database's worker.")
  const page = join(folder, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replace('%DATABASE_WORKER%', worker))
}

export async function build(target, folder = join(root, 'dist', target)) {
  const stamp = join(folder, '.built-from')
  const print = fingerprint(target)
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === print) return folder
  const finish = announce(target === 'web' ? 'Building the browser app' : 'Building the Android bundle')
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' }
  const args = [join(root, 'node_modules/expo/bin/cli'), 'export', '--platform', target, '--output-dir', folder]
  let output = ''
  const code = await new Promise((resolve) => {
    const child = spawn(process.execPath, args, { cwd: root, env, stdio: ['ignore', 'pipe', 'pipe'] })
    // Both streams are collected in the order they arrive, and shown only if the build fails.
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text))
    child.on('close', resolve)
  })
  finish()
  if (code !== 0) throw new Error(`The ${target} build failed:\n${output}`)
  if (target === 'web') nameWorker(folder)
  // Written last: a build that failed or was broken off leaves no stamp for these sources, so the
  // next call builds again.
  writeFileSync(stamp, print)
  return folder
}

// True only when Node.js was started with this script; an import of `build` skips the command
// line.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [target = 'web'] = process.argv.slice(2)
  const out = process.argv.indexOf('--out')
  try {
    // The target must come first, before `--out`. Without that option `undefined` selects the
    // default folder.
    console.log(await build(target, out > 0 ? process.argv[out + 1] : undefined))
  } catch (error) {
    console.error(error.message)
    process.exit(1)
  }
}
