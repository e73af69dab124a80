// The whole proof, in the order in which faults are cheapest to find. Ends with "N passed, N failed".
import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from './build.mjs'
import { root } from './project.mjs'

const reports = mkdtempSync(join(tmpdir(), 'pellumo-tests-'))
process.env.EXPO_NO_DOTENV = '1' // the journeys are for the sandbox, whatever server .env names
let passed = 0
let failed = 0
/**
 * Takes both totals at once, so a step can report passes and failures from the same run.
 */
const count = (good, bad) => {
  passed += good
  failed += bad
}
/**
 * A child that could not start or was killed by a signal has status null, which counts as failed
 * like a non-zero exit.
 */
const run = (args, env = {}) =>
  spawnSync(process.execPath, args, { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } }).status === 0

const steps = {
  check() {
    const isGood = run(['scripts/check.mjs'])
    count(isGood ? 1 : 0, isGood ? 0 : 1)
  },
  unit() {
    const file = join(reports, 'unit.json')
    const isGood = run(['node_modules/jest/bin/jest.js', '--json', `--outputFile=${file}`])
    // The report is read after a bad exit too. If none was written, this throws and the loop below
    // counts one failure.
    const { numPassedTests, numFailedTests, numFailedTestSuites } = JSON.parse(readFileSync(file, 'utf8'))
    // A bad exit costs at least one failure: no failed test but two suites that would not load
    // gives max(0, 2, 1) = 2.
    count(numPassedTests, isGood ? 0 : Math.max(numFailedTests, numFailedTestSuites, 1))
  },
  async builds() {
    for (const target of ['web', 'android']) {
      try {
        await build(target)
        count(1, 0)
      } catch (error) {
        console.error(error.message)
        count(0, 1)
      }
    }
  },
  journeys() {
    const file = join(reports, 'journeys.json')
    const isGood = run(['node_modules/@playwright/test/cli.js', 'test', '--reporter=list,json'], {
      PLAYWRIGHT_JSON_OUTPUT_NAME: file,
    })
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(file, 'utf8')).stats
    // A flaky journey passed on a later try, so it counts as passed.
    count(expected + flaky, isGood ? 0 : Math.max(unexpected, 1))
  },
}

// Steps run one after another in the order of their keys, and one that throws does not keep the
// next from running.
for (const [name, step] of Object.entries(steps)) {
  console.log(`\n== ${name}`)
  try {
    await step()
  } catch (error) {
    console.error(error)
    count(0, 1)
  }
}
console.log(`\n${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
