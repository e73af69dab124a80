// Runs the sync service's soak test with many seeds, or tells all about one: `npm run soak -- --seeds 200`, `-- --seed 17`.
import { spawn } from 'node:child_process'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'

const { values } = parseArgs({
  options: { seeds: { type: 'string' }, seed: { type: 'string' }, processes: { type: 'string' } },
})
/**
 * `--seed 17` runs seed 17 alone, `--seeds 200` runs 1 to 200, both together run 17 to 216, and
 * neither runs 1 to 50.
 */
const first = Number(values.seed ?? 1)
const count = Number(values.seeds ?? (values.seed ? 1 : 50))
const SEEDS_A_PROCESS = 50 // each start of the app leaves a copy of all its modules behind
/**
 * Half the cores, but at least one, since 1 >> 1 is 0.
 */
const processes = Number(values.processes ?? Math.max(1, availableParallelism() >> 1))
const root = join(__dirname, '..')

function run(seed: number, seeds: number) {
  const env = { ...process.env, SOAK_SEED: String(seed), SOAK_SEEDS: String(seeds), SOAK_LOG: count === 1 ? '1' : '' }
  const args = [join(root, 'node_modules/jest/bin/jest.js'), '--runInBand', 'soak/soak.test.ts']
  const child = spawn(process.execPath, args, { cwd: root, env })
  let output = ''
  // Held back until the child ends, so the output of parallel runs does not mix.
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text))
  return new Promise<boolean>((resolve) =>
    child.on('close', (code) => {
      if (code || count === 1) console.log(output)
      else console.log(`ok    seeds ${seed} to ${seed + seeds - 1}`)
      resolve(!code)
    }),
  )
}

async function main() {
  const starts = Array.from(
    { length: Math.ceil(count / SEEDS_A_PROCESS) },
    (_, index) => first + index * SEEDS_A_PROCESS,
  )
  let isGood = true
  const work = async () => {
    // Workers share the list and take from it without an await in between, so no block runs twice.
    // Comparing with undefined lets seed 0 through.
    for (let seed = starts.shift(); seed !== undefined; seed = starts.shift()) {
      // The last block may be shorter: 120 seeds from 1 start at 1, 51 and 101, and the last gets
      // min(50, 121 - 101) = 20.
      const isWell = await run(seed, Math.min(SEEDS_A_PROCESS, first + count - seed))
      isGood &&= isWell
    }
  }
  await Promise.all(Array.from({ length: processes }, work))
  process.exit(isGood ? 0 : 1)
}

void main()
