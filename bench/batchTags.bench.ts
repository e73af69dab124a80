/*
 * Reads one pallet of 2,000 RFID tags into a batch list and into a count, and limits the longest
 * main-thread task in each. The products are added to the sandbox and the reader is connected
 * before each test. readPallet then reports the tags by the hundred, and the tests wait for their
 * own totals inside the measured work.
 */
import type { Page } from '@playwright/test'
import { bench, connectReaderFromHome, expect, press, rfidTag, shown, startProcess, test } from '../e2e/fixtures'
import { scanLocation } from '../e2e/jobSteps'
import { gtin } from '../sandbox/seed/codes'
import { longestTask, report } from './measure'

const PRODUCTS = 200
/**
 * Tag n belongs to product n % 200, so tags 0, 200, 400 and so on share one. That makes 10 tags
 * for each product, told apart by the serial number n + 1.
 */
const pallet = Array.from({ length: 2000 }, (_, n) => rfidTag(gtin(10_000 + (n % PRODUCTS)), n + 1))
const goods = Array.from({ length: PRODUCTS }, (_, n) => ({
  _id: `item-${n}`,
  tag: gtin(10_000 + n),
  name: `Ware ${n}`,
}))

test.beforeEach(async ({ app, sandbox }) => {
  await sandbox.patch({ items: [...(await sandbox.data()).items, ...goods] })
  await connectReaderFromHome(app)
})

async function readPallet(page: Page) {
  for (let from = 0; from < pallet.length; from += 100) await bench(page, 'readTags', pallet.slice(from, from + 100))
  // The last product first turns up as tag 199, so seeing it does not mean that the whole pallet
  // is in. The callers check the totals.
  await expect(page.getByText(`Ware ${PRODUCTS - 1}`, { exact: true })).toBeVisible()
}

for (const process of ['Goods In', 'Goods out']) {
  test(`${process}: a mixed pallet of 2,000 tags, read by RFID`, async ({ app }) => {
    await startProcess(app, process, 'A-03-03')
    await shown(app, 'batch-scan-rfid').click()
    const longest = await longestTask(app, async () => {
      await readPallet(app)
      await expect(shown(app, 'batch-scan-counter')).toHaveText(`Items: ${PRODUCTS} • Qty: ${pallet.length}`)
    })
    report('longest task', longest, 100, ' ms')
  })
}

test('a count without expected stock: the same pallet', async ({ app }) => {
  await press(app, 'Blind count')
  await press(app, /^Packing desk/)
  await scanLocation(app, 'PACKING')
  await shown(app, 'stockcheck-action-rfid').click()
  const longest = await longestTask(app, async () => {
    await readPallet(app)
    // The last product's row must end in its 10 tags, the last of which is also the pallet's last.
    await expect(shown(app, `stockcheck-normal-${goods.at(-1)!.tag}`)).toHaveText(/10$/)
  })
  report('longest task', longest, 100, ' ms')
})
