// Runs before `npm start` and `npm test`, when there may be no node_modules yet: plain Node.js only.
// With --browser it also sees to Chromium for the browser journeys.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { root } from './project.mjs'

const fail = (message) => {
  console.error(`\n${message}\n`)
  process.exit(1)
}

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19))
  fail(`Node.js 20.19 or later is needed; this is ${process.versions.node}.`)

const isStale = (made, source) =>
  !existsSync(join(root, made)) || statSync(join(root, made)).mtimeMs < statSync(join(root, source)).mtimeMs

// npm writes its own lock into node_modules at each install: older than ours means packages are missing.
if (isStale('node_modules/.package-lock.json', 'package-lock.json')) {
  console.log('Installing packages. The first time this takes a minute or two.')
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm'
  const { status } = spawnSync(npm, ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0)
    fail('The packages could not be installed. Is the package registry within reach? npm says more above.')
}

if (isStale('src/assets/fonts/MaterialIcons.json', 'scripts/fonts.mjs')) await import('./fonts.mjs')

if (process.argv.includes('--browser')) {
  const { findChromium } = await import('./chromium.mjs')
  if (!findChromium() && !installChromium()) {
    fail('The browser journeys need Chromium. Install it, or name one in the environment variable CHROMIUM_PATH.')
  }
}

function installChromium() {
  const isDebian = existsSync('/etc/os-release') && /debian|ubuntu/i.test(readFileSync('/etc/os-release', 'utf8'))
  if (!isDebian || process.getuid?.() !== 0) return false
  console.log('Installing Chromium from the system packages.')
  const options = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  try {
    execFileSync('apt-get', ['update', '-qq'], options)
    execFileSync('apt-get', ['install', '-y', '-qq', 'chromium'], options)
    return true
  } catch {
    return false
  }
}
