// Builds the browser app when it is stale and runs the sandbox that serves it.
import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { build } from './build.mjs'
import { root } from './project.mjs'

try {
  await build('web')
} catch (error) {
  console.error(error.message)
  process.exit(1)
}
const sandbox = spawn(process.execPath, ['--import', 'tsx', join(root, 'sandbox/main.ts')], {
  cwd: root,
  stdio: 'inherit',
})
// Ctrl+C reaches the sandbox by itself; this process only waits for it to close down.
process.on('SIGINT', () => {})
process.on('SIGTERM', () => sandbox.kill('SIGTERM'))
sandbox.on('close', (code) => process.exit(code ?? 0))

// Whoever ends npm from outside ends its shell, but not this process, and the port would stay taken.
const parent = process.ppid
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && sandbox.kill('SIGTERM'), 1000)
