/*
 * Sends scans at moments when they are easily misread: the same label twice within a short time,
 * the next item while a place is asked for, or a code while a question covers the screen. The
 * tests then compare what the service was asked to book with what the user could see. `pullTwice`
 * makes the doubled scan and `retry` answers the refusal that a wrong code gets, without which the
 * next scan would meet that message instead of the step.
 */
import type { Page } from '@playwright/test'
import { elementString, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  bench,
  button,
  connectReaderFromHome,
  exactText,
  expect,
  expectHeading,
  openApp,
  press,
  type SandboxClient,
  scan,
  shown,
  startProcess,
  test,
  text,
} from './fixtures'
import { openOrder } from './flowSteps'

const ADD = 'flow-orders/*/orders/*/add'

// A trigger pulled twice, and scans beneath a question: only what the user sees takes a scan.

const PULL_MS = 350

/**
 * The second scan does not wait for any effect of the first, so it may meet the same step, the
 * next one or a message.
 */
async function pullTwice(page: Page, code: string) {
  await bench(page, 'scan', code)
  await page.waitForTimeout(PULL_MS)
  await bench(page, 'scan', code)
}

const refusal = (page: Page) => text(page, 'Invalid Location Code')

/**
 * Waiting for the message first proves that the code was refused; Retry then brings the step back.
 */
async function retry(page: Page) {
  await expect(refusal(page)).toBeVisible()
  await press(page, 'Retry')
}

const syringe = gtin(103)

/** The codes that goods-in lists were booked with. */
const bookedTags = async (sandbox: SandboxClient): Promise<string[]> =>
  (await sandbox.bodies('inventory/offlineItems')).flat().flatMap(({ items }) => items.map((item: any) => item.itemTag))

/** The pieces that the service was asked to book in flow orders. */
const bookedInFlows = async (sandbox: SandboxClient) => (await sandbox.bodies(ADD)).flatMap(({ items }) => items)

// Each row gives an inventory operation, the settings that make it ask for a place, and the places
// its booking must name. The move needs no setting and asks for two.
for (const [operation, settings, places] of [
  ['increase', { isToBatchLocation: true }, { toLocationBarCode: 'A-02-01' }],
  ['decrease', { isFromBatchLocation: true }, { fromLocationBarCode: 'A-02-01' }],
  ['move', {}, { fromLocationBarCode: 'A-02-01', toLocationBarCode: 'TROLLEY-1' }],
] as const) {
  test(`a flow's "${operation}" step: no item and no label read twice becomes a place`, async ({ page, sandbox }) => {
    await openOrder(page, sandbox, {
      steps: { work: { inventoryOperation: operation, ...settings } },
      lines: [
        [syringe, 5],
        ['BATT-AA', 5],
      ],
    })
    // The first scan takes the item. The second comes when a place is wanted and has to be refused
    // there, not taken as a location.
    await pullTwice(page, elementString(syringe, { batchNumber: 'S1042' }))
    await retry(page)
    await bench(page, 'scan', 'BATT-AA') // the next item, too early
    await retry(page)
    // Sorted, A-02-01 comes before TROLLEY-1, which is the order from, then to. In the move, the
    // second pull of A-02-01 falls in the step for the target and must not fill it.
    for (const place of Object.values(places).sort()) await pullTwice(page, place)
    await expect(shown(page, 'flowscan-done')).toBeVisible()
    await expect.poll(() => bookedInFlows(sandbox)).toMatchObject([{ quantity: 1, ...places }])
    await page.waitForTimeout(1000) // a second scan would go out by then
    expect(await bookedInFlows(sandbox)).toHaveLength(1)
    // A product code taken for an unknown place would have led to a request here.
    expect(await sandbox.requests('location/create')).toEqual([])
  })
}

test("a flow job and a goods-in list do not count the location's label", async ({ app, sandbox }) => {
  await press(app, 'Cycle count')
  await press(app, /^Aisle A/)
  // At 800 ms the answer takes longer than the 350 ms between the pulls, so the second scan
  // arrives while the first is still being looked up.
  await sandbox.answer({ path: 'flow-stock-checks/*', delay: 800, times: 2 })
  await expect(shown(app, 'scan-manual')).toBeVisible()
  await pullTwice(app, 'A-03-03')
  await expect(shown(app, 'stockcheck-location')).toContainText('A-03-03')
  await app.getByRole('radio', { name: 'Missing' }).click()
  await shown(app, 'write-off-reason-submit').click()
  await bench(app, 'scan', 'A-03-03')
  await bench(app, 'scan', 'FUSE-5A')
  // The text is the tab's name followed by its number. It is 1 for the fuse; the location's label,
  // scanned just before it, must not be counted.
  await expect(shown(app, 'stockcheck-tab-extras')).toHaveText('Extras1')
  await bench(app, 'back')
  await press(app, /^Leave/)
  await bench(app, 'back')

  await button(app, 'Goods In').click()
  await expect(shown(app, 'scan-manual')).toBeVisible()
  await pullTwice(app, 'A-03-03')
  await scan(app, 'BATT-AA')
  await press(app, 'Enter')
  await expect.poll(() => bookedTags(sandbox)).toEqual(['BATT-AA'])
})

test("the last location's label is a code like any other in the next process", async ({ app }) => {
  await startProcess(app, 'Goods In', 'PC-0012')
  await bench(app, 'back')
  await press(app, 'Exit')
  await press(app, 'Change bag owner')
  await expect(exactText(app, 'Scan Bag')).toBeVisible()
  // The code equals the last one scanned in the process before. It has to be answered here, not
  // dropped as a repeat.
  await bench(app, 'scan', 'PC-0012')
  await expect(text(app, 'Scanned Tag is Location')).toBeVisible()
})

test('goods out: no line of the order becomes a location', async ({ page, sandbox }) => {
  await sandbox.setProcess('orders', { doLinkOrderToLocation: false, captureLocation: true })
  await openApp(page, sandbox)
  await button(page, 'Orders').click()
  // Holds back the order's lines so that the next scan falls before them.
  await sandbox.answer({ path: 'order/order/*', delay: 800 })
  await shown(page, 'order-card').filter({ hasText: 'SO-1005' }).click()
  await expect(text(page, 'Scan Location')).toBeVisible()
  await bench(page, 'scan', 'CLAMP-18') // before the lines are there
  await retry(page)
  await bench(page, 'back')
  await bench(page, 'back')

  // The second half swaps the two settings, so the location is asked for after an item and not
  // before the lines. The reload makes the app fetch them.
  await sandbox.setProcess('orders', { doLinkOrderToLocation: true, captureLocation: false })
  await page.reload()
  await button(page, 'Orders').click()
  await shown(page, 'order-card').filter({ hasText: 'SO-1005' }).click()
  await expect(shown(page, 'order-line').first()).toBeVisible()
  await pullTwice(page, 'CLAMP-18')
  await retry(page)
  await bench(page, 'scan', 'BATT-AA') // the next item, too early
  await retry(page)
  await pullTwice(page, 'A-03-02')
  // Two pulls on the item and two on the place must come to one booking of one piece.
  await expect
    .poll(() => sandbox.bodies('order/order/add/v2/*'))
    .toMatchObject([{ locationBarCode: 'A-03-02', quantity: 1 }])
  expect(await sandbox.requests('location/create')).toEqual([])
})

test('no scan goes on beneath a question, and one made after the answer counts', async ({ app, sandbox }) => {
  await connectReaderFromHome(app)
  await startProcess(app, 'Goods In', 'A-03-03')
  // The list's scans wait for the answer; the reader's engine ends its codes with a line break.
  await bench(app, 'back')
  await expectHeading(app, 'Exit Process')
  await bench(app, 'readerScan', 'BATT-AA\r\n')
  // A scan of nothing but blanks and a line end must leave no trace in the list.
  await bench(app, 'readerScan', ' \r')
  await app.waitForTimeout(PULL_MS)
  await expect(exactText(app, 'BATT-AA')).toHaveCount(0)
  await press(app, 'Cancel')
  await expect(exactText(app, 'BATT-AA')).toBeVisible()
  await press(app, 'Enter')
  // The exact match shows that the line break was cut off, the blank scan was not booked and the
  // waiting scan was counted once.
  await expect.poll(() => bookedTags(sandbox)).toEqual(['BATT-AA'])
})

test('two tags, then a third: none is linked until one is read alone', async ({ page, sandbox }) => {
  const [T1, T2, T3] = ['E2801', 'E2802', 'E2803'].map((tid) => ({ data: `EPC-${tid}`, tid }))
  const linked = async () => (await sandbox.requests('inventory/associateTagToItem/*')).map(({ path }) => path)
  // Each argument is one report of the reader within a single pull of the trigger, so tags can
  // come together or shortly after one another.
  const pull = async (...events: object[][]) => {
    await bench(page, 'trigger', 'down')
    for (const event of events) {
      await bench(page, 'readTags', event)
      await page.waitForTimeout(40)
    }
    await bench(page, 'trigger', 'up')
    await page.waitForTimeout(PULL_MS)
  }
  await openApp(page, sandbox, accounts.vera)
  await connectReaderFromHome(page)
  await press(page, 'Associate Tag')
  await bench(page, 'scan', '490154203237518')
  await expect(exactText(page, '490154203237518')).toBeVisible()

  // Two tags come at once and the third 40 ms later; the next pull has all three in one report.
  // Neither is clear enough to link a tag.
  await pull([T1!, T2!], [T3!])
  await expect(exactText(page, 'E2802')).toBeVisible()
  await pull([T1!, T2!, T3!])
  await bench(page, 'back')
  await expectHeading(page, 'Discard scanned item?')
  // This tag is read alone, which would link it, but it is read beneath the question and must not
  // count even after Cancel.
  await pull([T3!])
  await press(page, 'Cancel')
  await page.waitForTimeout(PULL_MS)
  expect(await linked()).toEqual([])

  await pull([T1!])
  await expect(page.getByText('Tag associated successfully')).toBeVisible()
  // One tag in one pull is linked at once, and the list shows that none of the earlier pulls was
  // sent late.
  expect(await linked()).toEqual(['inventory/associateTagToItem/E2801'])
})
