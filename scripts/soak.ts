// Runs the sync service's soak test with many seeds, or with one: `npm run soak -- --seeds 200`, `-- --seed 17`.
import { spawnSync } from 'node:child_process'
import { join } from 'node:path'
import { parseArgs } from 'node:util'

const { values } = parseArgs({ options: { seeds: { type: 'string' }, seed: { type: 'string' } } })
const seeds = values.seeds ?? (values.seed ? '1' : '50')
const root = join(__dirname, '..')

console.log(values.seed ? `Seeds from ${values.seed} on: ${seeds}` : `Seeds: ${seeds}`)
const { status } = spawnSync(
  process.execPath,
  [join(root, 'node_modules/jest/bin/jest.js'), 'src/services/sync/soak', '--silent=false'],
  {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, SOAK_SEEDS: seeds, SOAK_SEED: values.seed ?? '1' },
  },
)
process.exit(status ?? 1)
