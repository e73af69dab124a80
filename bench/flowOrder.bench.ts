import type { Page } from '@playwright/test'
import { bench, expect, type SandboxClient, shown, test } from '../e2e/fixtures'
import { expectTabs, type Line, openOrder } from '../e2e/flowSteps'
import { gtin, sgtin96, tidOf } from '../sandbox/seed/codes'
import { computingTime, longestTask, median, report } from './measure'

const READS_A_LINE = 4
const SCANS = 15

/** An order of so many lines, each with room for its reads and for the scans that are measured. */
async function open(page: Page, sandbox: SandboxClient, size: number, enableOfflineProcessing: boolean) {
  await sandbox.send('POST', 'reset')
  const crates = Array.from({ length: size }, (_, n) => ({ _id: `item-${n}`, tag: gtin(1000 + n), name: `Crate ${n}` }))
  await sandbox.patch({ items: crates, variants: [] })
  await openOrder(page, sandbox, {
    steps: { receive: { inventoryOperation: 'increase', isToBatchLocation: true, toBatchLocation: 'RECEIVING' } },
    settings: { enableOfflineProcessing },
    lines: crates.map(({ tag }): Line => [tag, READS_A_LINE + SCANS + 1]),
    hasReader: true,
  })
  await expect(page.getByText('Crate 0').filter({ visible: true })).toBeVisible()
  await page.waitForTimeout(500)
  return crates.map(({ tag }) => tag)
}

/** The reader reports every line's tags in one go; gives the longest task until all are shown. */
function readAll(page: Page, tags: string[]) {
  const reads = Array.from({ length: tags.length * READS_A_LINE }, (_, n) => ({
    data: sgtin96(tags[n % tags.length]!, n + 1),
    tid: tidOf(n + 1),
  }))
  return longestTask(page, async () => {
    await bench(page, 'readTags', reads)
    const count = reads.length >= 1000 ? '1000+' : reads.length
    const rest = tags.length * (SCANS + 1)
    await expectTabs(page, count, rest >= 1000 ? '1000+' : rest)
    await expect(shown(page, 'flowscan-stat-completed')).toContainText('20%', { timeout: 60_000 })
    await page.waitForTimeout(1500)
  })
}

/** The computing time of one more barcode of the first line, up to the frame that shows it: sending comes later. */
const measureScan = (page: Page, tag: string, isSentAtOnce: boolean) =>
  median(async () => {
    await page.waitForTimeout(isSentAtOnce ? 1500 : 150)
    return computingTime(page, async () => {
      await page.evaluate(async (code) => {
        ;(window as unknown as { deviceBench: { scan(text: string): void } }).deviceBench.scan(code)
        await new Promise(requestAnimationFrame)
        await new Promise(requestAnimationFrame)
      }, tag)
    })
  }, SCANS)

for (const isOffline of [true, false]) {
  const mode = isOffline ? 'offline processing' : 'sent at once'
  test(`a pallet is read into a flow order, ${mode}`, async ({ page, sandbox }) => {
    test.setTimeout(240_000)
    const few = await open(page, sandbox, 5, isOffline)
    await readAll(page, few)
    const short = await measureScan(page, few[0]!, !isOffline)

    const other = await page.context().browser()!.newPage({ viewport: page.viewportSize() })
    const many = await open(other, sandbox, 500, isOffline)
    const longest = await readAll(other, many)
    const long = await measureScan(other, many[0]!, !isOffline)
    // Every measured scan was taken: the first line lacks one unit.
    await expect(shown(other, 'flowscan-row').filter({ hasText: many[0] })).toHaveText(new RegExp(`${many[0]}1$`))
    report(`${mode}: 2,000 reads into 500 lines, longest task`, longest, 100, ' ms')
    report(`${mode}: next scan, 500 lines to 5`, long / short, 2, ' ×')
  })
}
