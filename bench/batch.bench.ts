/*
 * Measures how long a scanned code takes to show up in a short and in a long batch list. openList
 * fills a list with 20 or 2,000 different crates, and measureScans then adds single codes, first
 * new ones, then one that the list already holds. The long list has limits in milliseconds and may
 * also take at most twice as long as the short one, which shows whether a scan's cost grows with
 * the list.
 */
import type { Page } from '@playwright/test'
import { expect, openApp, type SandboxClient, test } from '../e2e/fixtures'
import { longestTask, median, report } from './measure'

const codeOf = (number: number) => `CRATE${String(number).padStart(5, '0')}`

type Bench = { deviceBench: { scan(code: string): void } }
const scanAll = (codes: string[]) => {
  for (const code of codes) (window as unknown as Bench).deviceBench.scan(code)
}

/** Goods in, with so many different crates in the list. */
async function openList(page: Page, sandbox: SandboxClient, size: number) {
  const { items, application } = await sandbox.data()
  // The 100 crates beyond the list are for measureScans: its 15 new codes start at number `size`,
  // and so they too belong to known items.
  const crates = Array.from({ length: size + 100 }, (_, n) => ({
    _id: `item-crate-${n}`,
    tag: codeOf(n),
    name: `Crate ${n}`,
  }))
  const processes = application.processes.map((process: object) => ({ ...process, captureLocation: false }))
  await sandbox.patch({ items: [...items, ...crates], application: { processes } })
  await openApp(page, sandbox)
  await page.getByRole('button', { name: 'Goods In', exact: true }).click()
  await expect(page.getByText('No items scanned yet')).toBeVisible()
  const codes = crates.slice(0, size).map(({ tag }) => tag)
  const longest = await longestTask(page, async () => {
    for (let from = 0; from < size; from += 100) await page.evaluate(scanAll, codes.slice(from, from + 100))
    // No code comes twice here, so both totals equal the size.
    await expect(page.getByTestId('batch-scan-counter')).toHaveText(`Items: ${size} • Qty: ${size}`)
    await expect(page.getByText(`Crate ${size - 1}`, { exact: true })).toBeVisible()
  })
  await page.waitForTimeout(500)
  return longest
}

/** Milliseconds from a scan to the frame that shows it. */
const answerTo = (page: Page, code: string) =>
  page.evaluate(async (scanned) => {
    const counter = document.querySelector('[data-testid=batch-scan-counter]')!
    const before = counter.textContent
    const start = performance.now()
    ;(window as unknown as Bench).deviceBench.scan(scanned)
    // Ends at the first frame with a different text. A scan that left the counter as it was would
    // keep this loop going until the test times out.
    while (counter.textContent === before) await new Promise(requestAnimationFrame)
    return performance.now() - start
  }, code)

async function measureScans(page: Page, size: number) {
  let next = size
  const pause = () => page.waitForTimeout(150)
  const newCode = await median(async () => {
    await pause()
    return answerTo(page, codeOf(next++))
  }, 15)
  const repeat = await median(async () => {
    await pause()
    // After 15 new codes this is back at the first of them: from 20 entries `next` has reached 35,
    // so CRATE00020 is scanned each time.
    return answerTo(page, codeOf(next - 15))
  }, 15)
  return { newCode, repeat }
}

test('a scan into a long list', async ({ page, sandbox }) => {
  await openList(page, sandbox, 20)
  const short = await measureScans(page, 20)
  // openList adds its crates to the items it finds, so the sandbox is reset before the second
  // list.
  await sandbox.send('POST', 'reset')
  const other = await page.context().browser()!.newPage()
  const longest = await openList(other, sandbox, 2000)
  const long = await measureScans(other, 2000)
  report('2,000 tags come in: longest task', longest, 100, ' ms')
  report('next new code with 2,000 entries', long.newCode, 50, ' ms')
  report('next repeated code with 2,000 entries', long.repeat, 50, ' ms')
  report('new code, 2,000 entries to 20', long.newCode / short.newCode, 2, ' ×')
  report('repeated code, 2,000 entries to 20', long.repeat / short.repeat, 2, ' ×')
})
