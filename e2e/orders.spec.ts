/*
 * Picks orders in the app, alone and with a second device, and compares the lines on the screen
 * with the pick requests and the stock in the sandbox. Options are set before an order is opened.
 * A scan names the item, a box count and a location may follow, and further scans wait their turn.
 * Refusals, odd replies and late ones are mixed in to make sure that none of them counts as a
 * pick.
 */
import type { Locator, Page } from '@playwright/test'
import { AIRWAY_SET, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  answer,
  bench,
  button,
  expect,
  openApp,
  quantityOf,
  type SandboxClient,
  scan,
  shown,
  swipeAside,
  test,
  text,
} from './fixtures'

const [GLOVES, SYRINGES, SALINE] = [gtin(101), gtin(103), gtin(105)]
/**
 * The star stands for the id of the order line, which the last test reads back from the path.
 */
const PICKS = 'order/order/add/v2/*'

const line = (page: Page, code: string) => shown(page, 'order-line').filter({ hasText: code })

/** The orders process with these options and no other. */
const setOptions = (sandbox: SandboxClient, options: object) =>
  sandbox.setProcess('orders', { doLinkOrderToLocation: false, ...options })

async function openOrder(page: Page, sandbox: SandboxClient, code: string, account = accounts.ana) {
  await openApp(page, sandbox, account)
  await button(page, 'Orders').click()
  await shown(page, 'order-card').filter({ hasText: code }).click()
}

async function scanLocation(page: Page, name: string) {
  // Waits for the prompt, or the scan could be taken for an item.
  await expect(text(page, 'Scan Location')).toBeVisible()
  await scan(page, name)
}

/**
 * Swipes the entry aside to reach Undo and confirms it. The outcome, good or bad, is left to the
 * caller to check.
 */
async function putBack(page: Page, entry: Locator) {
  await swipeAside(entry)
  await page
    .getByRole('button', { name: /^Undo\? / })
    .first()
    .click()
  await answer(page, 'you want to put back', 'Yes')
}

test('a first order: found in the list, picked shelf by shelf, put back, and closed', async ({ app, sandbox }) => {
  const clamps = await quantityOf(sandbox, 'CLAMP-18', 'A-03-02')
  // Fails once, so that Retry gets the list.
  await sandbox.answer({ path: 'order/orders', status: 500, body: 'Down' })
  await button(app, 'Orders').click()
  await expect(text(app, 'Something went wrong')).toBeVisible()
  await button(app, 'Retry').click()
  await expect(shown(app, 'order-card')).toHaveCount(5)
  // A second card, touched while the first order slides in, must not put its name over that one's lines.
  await shown(app, 'order-card').evaluateAll(async (cards: HTMLElement[]) => {
    // The click runs while the arguments of setTimeout are worked out, before the timer is set.
    // Waiting one timer turn then lets the app react before the second card is clicked.
    for (const card of cards.slice(0, 2)) await new Promise((next) => setTimeout(next, 0, card.click()))
  })
  await expect(line(app, 'I-0018')).toBeVisible()
  await expect(text(app, 'Order No. SO-1005')).toBeVisible()
  await button(app, 'Done').click()
  await button(app, 'Search').click()
  await app.getByRole('textbox').fill('outpatient')
  await app.keyboard.press('Enter')
  await expect(shown(app, 'order-card')).toHaveText([/SO-1005Outpatient clinic \| \d/])
  await shown(app, 'order-card').click()
  await expect(line(app, 'I-0018')).toContainText('A-03-02, THEATRE-2')

  await scan(app, 'CLAMP-18')
  await expect(text(app, 'Scan Location')).toBeVisible()
  // Leaving the prompt drops the scan: the later pick brings the line to 1/2 and not to 2/2.
  await bench(app, 'back') // no location, no pick
  await button(app, 'enter a code').click()
  await app.getByRole('textbox').filter({ visible: true }).fill('BATT-AA')
  await app.keyboard.press('Enter')
  await scanLocation(app, 'B-02-03')
  await expect(line(app, 'W-3020')).toContainText('40/40')
  await scan(app, 'CLAMP-18')
  await scanLocation(app, 'A-03-02')
  await expect(line(app, 'I-0018')).toContainText('1/2')

  await line(app, 'I-0018').click()
  const entry = shown(app, 'pick-entry')
  await expect(entry).toContainText('Picked from: A-03-02')
  // Two refusals, one an object and one plain text, are each shown in their own words. Both are
  // used once, so the third try succeeds.
  await sandbox.answer({ path: 'order/order/orderHistoryPutBack/*', body: { success: false, message: 'Shipped' } })
  await putBack(app, entry)
  await answer(app, 'Shipped', 'OK')
  await sandbox.answer({ path: 'order/order/orderHistoryPutBack/*', body: 'On hold' })
  await putBack(app, entry)
  await answer(app, 'On hold', 'OK')
  await putBack(app, entry)
  // The picked count is gone: the text ends with the place THEATRE-2, followed directly by the
  // required quantity 2.
  await expect(line(app, 'I-0018')).toHaveText(/THEATRE-22$/)
  expect(await quantityOf(sandbox, 'CLAMP-18', 'A-03-02')).toBe(clamps)

  // This clamp comes from another place, so A-03-02 ends one lower and not two.
  await scan(app, 'CLAMP-18')
  await scanLocation(app, 'THEATRE-2')
  await expect(line(app, 'I-0018')).toContainText('1/2')
  await scan(app, 'CLAMP-18')
  await scanLocation(app, 'A-03-02')
  // The refusal has no message, so the app falls back on words of its own.
  await sandbox.answer({ path: 'order/order/fulfill/*', body: { success: false } })
  await button(app, 'Yes').click()
  await answer(app, 'Order cannot be completed.', 'OK')
  await button(app, 'Done').last().click()
  await button(app, 'Yes').click()

  await shown(app, 'order-card').click()
  await expect(text(app, '42 PARTS')).toBeVisible()
  await scan(app, 'CLAMP-18')
  await answer(app, 'This order is closed.')
  await expect(button(app, 'camera')).toBeHidden()
  await button(app, 'Done').click()
  await expect(shown(app, 'order-card')).toBeVisible()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
  expect(await quantityOf(sandbox, 'CLAMP-18', 'A-03-02')).toBe(clamps - 1)
  expect((await sandbox.data()).orders.find(({ orderCode }: any) => orderCode === 'SO-1005').status).toBe('2')
})

test('boxes from several shelves onto two pallets, while a second device picks too', async ({
  page,
  browser,
  sandbox,
}) => {
  await setOptions(sandbox, { shouldReduceInventory: true, processByPallet: true, useBoxInput: true })
  const other = await browser.newPage()
  await Promise.all([openOrder(page, sandbox, 'SO-1001'), openOrder(other, sandbox, 'SO-1001', accounts.ben)])
  // Both devices must be listening before the first pick, or one could miss what the other books.
  const listening = async () => (await sandbox.requests('*')).filter(({ service }) => service === 'websocket').length
  await expect.poll(listening).toBe(2)
  // The quantity asked for is in single items, also when boxes are picked.
  const takeFrom = async (device: Page, quantity: number, place: string) => {
    await expect(text(device, `Select a location to remove ${quantity} items`)).toBeVisible()
    await device.getByRole('radio', { name: place }).click()
    await button(device, 'next').click()
  }

  await scan(page, GLOVES)
  // A second box of 100 makes the 200 asked for below.
  await shown(page, 'box-mode-plus').click()
  await scan(page, SALINE) // waits behind the sheet
  await shown(page, 'box-mode-submit').click()
  await expect(text(page, 'remove 200 items')).toBeVisible()
  await scan(page, SYRINGES) // and behind the picker
  await button(page, 'Home, online').click()
  // Cancel keeps the two waiting scans, which come up one after the other once this pick is done.
  await answer(page, 'Scans that are not picked yet will be lost.', 'Cancel')
  await takeFrom(page, 200, 'A-01-02')
  await expect(line(other, 'GLV-M')).toContainText('200/300')

  await expect(shown(page, 'box-mode')).toContainText(SALINE)
  await shown(page, 'box-mode-submit').click()
  await takeFrom(page, 12, 'A-02-03')
  await expect(shown(page, 'box-mode')).toContainText(SYRINGES)
  await shown(page, 'box-mode-submit').click()
  await expect(page.getByRole('radio', { name: 'QUARANTINE' })).toBeDisabled()
  await takeFrom(page, 50, 'A-02-01')
  await expect(line(page, 'SYR-10')).toContainText('50/60')

  // Out of box mode, the 12 still needed are picked as items and not as one box.
  await other.getByRole('switch', { name: 'Box mode' }).click()
  await scan(other, SALINE)
  await takeFrom(other, 12, 'A-02-02')
  await expect(line(page, 'SAL-500')).toContainText('24/24')
  await scan(page, SALINE)
  await answer(page, 'Required quantity already reached', 'Okay')

  await button(page, 'PLT. #1').click()
  await button(page, '+ ADD NEW').click()
  await page.getByRole('radio', { name: 'PLT. #2' }).click()
  await page.getByRole('switch', { name: 'Box mode' }).click()
  // Both codes come at once, and the second waits until the first has its location. Still open are
  // 60 - 50 = 10 syringes and 300 - 200 = 100 gloves.
  await scan(page, SYRINGES, GLOVES)
  await takeFrom(page, 10, 'A-01-03')
  await answer(page, 'set scanned quantity as 10?', 'CONFIRM')
  await takeFrom(page, 100, 'A-01-01')
  await expect(line(page, 'GLV-M')).toContainText('Pallet 1, 2')
  await expect(text(other, 'Want to close this order?')).toBeVisible()
  await other.close()
  await button(page, 'Yes').click()
  await expect(shown(page, 'order-card')).toHaveCount(5)

  const [first, second] = [{ palletId: 'SO-1001-1' }, { palletId: 'SO-1001-2' }]
  // For boxes the quantity counts boxes, so 200 gloves are sent as 2, and the text defaultQuantity
  // goes along as it stands. Picks of single items do not carry it.
  const boxes = { ...first, defaultQuantity: 'defaultQuantity' }
  // The comparison is exact, in order and fields, so it also shows that the saline scan turned
  // down above sent nothing.
  expect(await sandbox.bodies(PICKS)).toEqual([
    { ...boxes, locationBarCode: 'A-01-02', quantity: 2 },
    { ...boxes, locationBarCode: 'A-02-03', quantity: 1 },
    { ...boxes, locationBarCode: 'A-02-01', quantity: 1 },
    { ...first, locationBarCode: 'A-02-02', quantity: 12 },
    { ...second, locationBarCode: 'A-01-03', quantity: 10 },
    { ...second, locationBarCode: 'A-01-01', quantity: 100 },
  ])
  expect(await quantityOf(sandbox, GLOVES, 'A-01-02')).toBe(400)
  expect(await quantityOf(sandbox, SYRINGES, 'A-01-03')).toBe(340)
})

test('from a held location: quick scans meet the lines in turn, and no failure passes for a pick', async ({
  page,
  sandbox,
}) => {
  // The location is held for many scans instead of being asked for at each.
  await setOptions(sandbox, { captureLocation: true })
  // The location's scan asks for the lines a second time.
  const wifiPage = { contentType: 'text/html', body: '<html>Wi-Fi</html>' }
  // HTML in place of the order must count as a failure, with Retry on offer and no invitation to
  // scan.
  await sandbox.answer({ path: 'order/order/order-so-1001', ...wifiPage, times: 2 })
  await openOrder(page, sandbox, 'SO-1001')
  await scanLocation(page, 'A-02-02')
  await button(page, 'Enter').click()
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(text(page, 'Press the scan button')).toBeHidden()

  // The delay makes the later scans arrive while the first picks are still under way.
  await sandbox.answer({ path: PICKS, delay: 400, times: 2 })
  await scan(page, SALINE, 'NOT-ON-IT', SALINE, SALINE, GLOVES)
  await expect(line(page, 'SAL-500')).toContainText('24/24')
  await answer(page, 'NOT-ON-IT\n\nScanned item is not on the list!', 'OK')
  await answer(page, `${SALINE}\n\nPlease replace item.`, 'Okay')
  await answer(page, 'Item does not match location', 'OK')
  // Five scans, three pick requests: two of the scans sent none.
  expect(await sandbox.bodies(PICKS)).toHaveLength(3)

  await button(page, 'clear A-02-02').click()
  await scanLocation(page, 'A-01-01')
  await button(page, 'Enter').click()
  await expect(line(page, 'GLV-M')).toBeVisible()
  // The first scan gets the HTML page and the second a refusal. The third is booked, which gives
  // 100/300 and not 300/300.
  await sandbox.answer({ path: PICKS, contentType: 'text/html', body: '<html>Wi-Fi</html>' })
  await sandbox.answer({ path: PICKS, body: { success: false, message: 'On hold' } })
  await scan(page, GLOVES, GLOVES, GLOVES)
  await answer(page, 'Unknown error', 'OK')
  await answer(page, 'On hold', 'OK')
  await expect(line(page, 'GLV-M')).toContainText('100/300')
  await page.getByRole('switch', { name: 'Unit Bulk' }).click()
  await expect(line(page, 'GLV-M')).toContainText('1/3 ')
  expect(await quantityOf(sandbox, GLOVES, 'A-01-01')).toBe(1100)
  expect(await quantityOf(sandbox, SALINE, 'A-02-02')).toBe(72)
})

test('the service names the line where a tag is missing; a kit is counted on the device', async ({ page, sandbox }) => {
  await setOptions(sandbox, {})
  const { orders } = await sandbox.data()
  const cable = { productCode: 'W-3010', productName: 'Cable', category: 'product', quantity: 1 }
  const kit = { _id: 'kit', tag: AIRWAY_SET, kitCode: 'KIT-A', productName: 'Airway', category: 'kit', quantity: 1 }
  // The same product stands on two lines and has no tag there, so the device cannot tell from the
  // code which line is meant.
  const lines = [{ ...cable, _id: 'cable-1' }, { ...cable, _id: 'cable-2' }, kit]
  await sandbox.patch({ orders: [{ ...orders[0], lines }] })
  await sandbox.answer({
    path: 'inventorykit/kititems/*',
    body: [{ tag: 'TUBE', productCode: 'T-1', productName: 'Tube', quantity: 2 }],
  })
  await openOrder(page, sandbox, 'SO-1001')
  await expect(shown(page, 'order-line')).toHaveCount(3)

  // The first cable fills the first line. The joined code offers a choice of tags, and the cable
  // picked from it fills the second line. The next cable is one too many, and the bolt is on no
  // line.
  await scan(page, 'CABLE-IEC', 'BOLT-M8;CABLE-IEC', 'CABLE-IEC', 'BOLT-M8')
  await page.getByRole('radio', { name: 'CABLE-IEC' }).click()
  await button(page, 'Continue').click()
  await answer(page, 'Required quantity already reached', 'Okay')
  await answer(page, 'Item is not on this order', 'OK')

  await scan(page, AIRWAY_SET)
  await expect(text(page, 'SO-1001 / KIT-A')).toBeVisible()
  await scan(page, 'TUBE', 'BOLT-M8')
  await answer(page, 'Scanned item is not on the list!', 'OK')
  // One of two tubes is in; the foreign bolt did not count.
  await expect(text(page, 'KIT 1/2 (50%)')).toBeVisible()
  // The first of these completes the kit, the second is left over.
  await scan(page, 'TUBE', 'TUBE')
  await answer(page, 'Please put the item back to the shelf.', 'OK')
  await button(page, 'Yes').click()
  await expect(text(page, /2 PARTS \/\s+3/)).toBeVisible()
  // Counting the kit sent no pick, so the two cable lines are all that was booked through this
  // path.
  expect((await sandbox.requests(PICKS)).map(({ path }) => path.split('/').at(-1))).toEqual(['cable-1', 'cable-2'])
})
