/*
 * Takes received pallets to a shelf in the browser app, and prints pallet labels, checking both
 * the screen and what the sandbox recorded. Putting away means a pallet, then a location, then two
 * calls: product/create books the goods and updatePalletStatus marks the pallet. Most of the
 * failure tests turn on a break between or during those calls, after which the goods must not be
 * booked a second time without a question. The label tests compare printing on a nearby printer
 * with printing by the service.
 */
import type { Page } from '@playwright/test'
import { gtin } from '../sandbox/seed/codes'
import {
  accounts,
  answer,
  bench,
  button,
  choose,
  exactText,
  expect,
  expectHeading,
  expectHome,
  film,
  loseReply,
  openApp,
  openAppWithPrinters,
  press,
  quantityOf,
  type SandboxClient,
  scan,
  shown,
  signIn,
  test,
  text,
  typeCode,
} from './fixtures'

/** Received in full, twelve of one item, and not put away yet. */
const PALLET = 'PAL-3291'
const SHELF = 'A-03-03'
const MARKS = 'orders-in-items/updatePalletStatus/*'

/**
 * Reads the stock from the sandbox and not from the screen. Without a shelf it looks at the one
 * that getReady scans.
 */
const onShelf = (sandbox: SandboxClient, shelf = SHELF) => quantityOf(sandbox, gtin(110), shelf)

/**
 * The three entries take the same arguments, so getReady can work with each of them, and the keys
 * become the test names.
 */
const ways = {
  scanner: (page: Page, code: string) => scan(page, code),
  camera: film,
  keyboard: (page: Page, code: string) => typeCode(page, 'Enter Manually', code),
}

/**
 * The pallet comes first, then the location, and each heading is awaited before the next code goes
 * in, so that no code lands on the wrong page. It stops before next, so nothing is booked yet.
 */
async function getReady(page: Page, pallet = PALLET, enter = ways.scanner) {
  await press(page, 'Put Away')
  await expectHeading(page, 'Scan Pallet')
  await enter(page, pallet)
  await expectHeading(page, 'Scan Location')
  await enter(page, SHELF)
  await expectHeading(page, 'Put Away')
}

for (const [way, enter] of Object.entries(ways)) {
  test(`a pallet is put away by ${way}`, async ({ app, sandbox }) => {
    await getReady(app, PALLET, enter)
    await press(app, 'next')
    await expectHome(app)
    expect(await onShelf(sandbox)).toBe(12)
    // Looking up the shelf must take a single request, whichever way the code came in.
    expect(await sandbox.requests('location/list')).toHaveLength(1)
    // The array has to match in length too, so this also proves that the goods were booked once.
    expect(await sandbox.requests('product/create')).toMatchObject([
      { body: { inventoryId: 'orders-in', locationId: 'location-a-03-03', orderInData: { palletId: PALLET } } },
    ])
    expect(await sandbox.requests(MARKS)).toMatchObject([{ method: 'PUT', status: 200 }])
  })
}

test('a refused pallet gives way to the next, the location can change, and a lost reply is asked about', async ({
  app,
  sandbox,
}) => {
  // The slash and the question mark have a meaning in an address. The code must reach the service
  // as one piece and come back as an unknown pallet.
  await getReady(app, 'PAL/1?')
  await press(app, 'next')
  await answer(app, 'Pallet not found')
  await expectHeading(app, 'Scan Pallet')
  await scan(app, PALLET)
  // Only the pallet is dropped after the refusal; the shelf stays and need not be scanned again.
  await expect(exactText(app, SHELF)).toBeVisible()
  await press(app, /clear.*Location/i)
  await expectHeading(app, 'Scan Location')
  await scan(app, 'A-01-01')
  await expectHeading(app, 'Put Away')
  // On the last page a scanned code replaces the location without clearing it first.
  await scan(app, 'NEW-SHELF')
  await expect(button(app, 'next')).toBeVisible()
  await expect(exactText(app, 'NEW-SHELF')).toBeVisible()
  await bench(app, 'back')
  await answer(app, 'Exit Process ?', 'No')

  // The app cannot know whether the booking went through. It must ask before sending it again:
  // Cancel leaves the count at one, and Save goes ahead.
  await loseReply(app, '**/product/create')
  await press(app, 'next')
  await answer(app, 'may have been booked')
  await press(app, 'next')
  await answer(app, 'could book them twice', 'Cancel')
  expect(await sandbox.requests('product/create')).toHaveLength(1)
  await press(app, 'next')
  await answer(app, 'could book them twice', 'Save')
  await expectHome(app)
  expect(await onShelf(sandbox, 'NEW-SHELF')).toBe(12)
})

test('a put-away whose last call fails books once, even across a restart and a change of user', async ({
  app,
  sandbox,
}) => {
  // The goods are booked but marking the pallet fails twice, once for each pass of the loop below.
  // Keep the two numbers equal.
  await sandbox.answer({ path: MARKS, status: 500, body: 'Service down', times: 2 })
  await getReady(app)
  for (let tries = 0; tries < 2; tries++) {
    await press(app, 'next')
    await answer(app, 'Service down')
  }
  // Leaving, reloading and signing in as someone else must not lose the knowledge that the goods
  // are already booked.
  await bench(app, 'back')
  await answer(app, 'Exit Process ?', 'Yes')
  await app.reload()
  await shown(app, 'home-menu').click()
  await press(app, 'Logout')
  await signIn(app, accounts.ben)
  await press(app, 'Put Away')
  await expectHeading(app, 'Scan Pallet')
  // No location is asked for this time: the pallet leads straight to the message naming the shelf,
  // and next repeats just the mark.
  await scan(app, PALLET)
  await expect(text(app, `The goods are in stock at ${SHELF}`)).toBeVisible()
  await press(app, 'next')
  await expectHome(app)
  // The pallet's items are fetched once and booked once; the mark alone is tried three times, and
  // the last try succeeds.
  expect(await sandbox.requests('orders-in-items/itemsDetailsViaPalletId/*')).toHaveLength(1)
  expect(await sandbox.requests('product/create')).toHaveLength(1)
  expect((await sandbox.requests(MARKS)).map(({ status }) => status)).toEqual([500, 500, 200])
  expect(await onShelf(sandbox)).toBe(12)
})

test('an app that is killed before the booking is answered asks before it books that pallet again', async ({
  app,
  sandbox,
}) => {
  // Passes the request on to the service but never answers the page, as if the app had died in
  // between. It applies once, so a later booking would get through and be counted.
  await app.route('**/product/create', (route) => void route.fetch(), { times: 1 })
  await getReady(app)
  await press(app, 'next')
  // The reload has to wait until the service has booked, or there might be nothing to repeat.
  await expect.poll(() => onShelf(sandbox)).toBe(12)
  await app.reload()
  // The whole way is walked again after the restart, and the question still appears before a
  // second booking is sent.
  await getReady(app)
  await press(app, 'next')
  await answer(app, `may already be in stock at ${SHELF}`, 'Cancel')
  expect(await sandbox.requests('product/create')).toHaveLength(1)
})

test.describe('pallet labels', () => {
  const dock = { id: '172.16.4.21', name: 'Dock', kind: 'network' }
  const TEMPLATE = 'Pallet label A6'

  // The outcome is checked inside the dialog before it is answered, so the same text elsewhere on
  // the page cannot satisfy the test. Part of the message is enough.
  async function print(page: Page, outcome: string) {
    await shown(page, 'print-panel').getByRole('button', { name: 'Print', exact: true }).click()
    await expect(page.getByRole('alertdialog', { name: 'Attention' })).toContainText(outcome)
    await answer(page, outcome)
  }

  /** The pallet ids in the barcodes of each job. */
  const printedIds = async (page: Page) =>
    (await bench(page, 'printed')).map(({ zpl }: { zpl: string }) => zpl.match(/(?<=Y,N,N\^FD)[^^]+/g))

  // Waits for all three pallet rows, so that the labels are not requested from a delivery that is
  // still loading.
  async function openAllLabels(page: Page) {
    await press(page, 'Orders in')
    await shown(page, 'order-card').filter({ hasText: 'DN-88021' }).click()
    await expect(shown(page, 'pallet-row')).toHaveCount(3)
    await press(page, 'Print All Pallet labels')
  }

  /** From the delivery, to which a print has led back. */
  async function openOneLabel(page: Page) {
    await shown(page, 'pallet-row').filter({ hasText: 'PAL-3302' }).click()
    await press(page, 'Print')
  }

  test("a delivery's labels on a printer nearby, which fails at first", async ({ page, sandbox }) => {
    await openAppWithPrinters(page, sandbox, [dock])
    await openAllLabels(page)
    await expectHeading(page, 'Delivery Number DN-88021')
    await choose(page, 'Template', TEMPLATE)
    // The printer vanishes after the template was chosen. The panel stays open after the failure,
    // so the second try needs no new choice.
    await bench(page, 'setPrinters', [])
    await print(page, 'not within reach')
    await bench(page, 'setPrinters', [dock])
    await print(page, 'Successfully Printed!')
    await openOneLabel(page)
    await expectHeading(page, 'Pallet ID PAL-3302')
    await print(page, 'Successfully Printed!')
    await expect(shown(page, 'print-panel')).toBeHidden()
    // The failed try leaves no job. The delivery makes one job with three labels, last pallet
    // first, and the single pallet makes a job of its own.
    expect(await printedIds(page)).toEqual([['PAL-3303', 'PAL-3302', 'PAL-3301'], ['PAL-3302']])
  })

  test("a delivery's labels by the print service, one of whose printers is offline", async ({ page, sandbox }) => {
    // Has to be set before the app is opened; it sends the labels through the print service
    // instead of a printer nearby.
    await sandbox.patch({ application: { whichWebPrinting: 'Z' } })
    await openApp(page, sandbox)
    await openAllLabels(page)
    await choose(page, 'Printer', 'Offline')
    await choose(page, 'Template', TEMPLATE)
    await print(page, 'Printer offline')
    await choose(page, 'Printer', 'Packing desk')
    // The template is chosen again after the change of printer. For the single label below nothing
    // is chosen, and the request must still carry the same printer and template.
    await choose(page, 'Template', TEMPLATE)
    await print(page, 'Successfully Printed!')
    await openOneLabel(page)
    await print(page, 'Successfully Printed!')
    const choice = { printerName: 'Packing desk', templateName: expect.stringContaining(TEMPLATE) }
    // The first request is the try on the offline printer and is cut off. The two that remain
    // differ in what they name: a delivery number, or a pallet id with a copy count.
    expect((await sandbox.requests('orders-in/*Print*')).slice(1).map(({ path, body }) => [path, body])).toEqual([
      ['orders-in/PrintPalletOrdersIn', { deliveryNumber: 'DN-88021', ...choice }],
      ['orders-in/individualPalletIdPrint', { palletId: 'PAL-3302', ...choice, copy: 1 }],
    ])
  })

  test("an order's pallet gets the label that the service makes", async ({ page, sandbox }) => {
    // Orders have to be handled by pallet here, so that the order has a pallet id, SO-1001-1, to
    // print.
    await sandbox.setProcess('orders', { processByPallet: true })
    await openAppWithPrinters(page, sandbox, [dock])
    await press(page, 'Orders')
    await shown(page, 'order-card').filter({ hasText: 'SO-1001' }).click()
    await expect(shown(page, 'order-line').first()).toBeVisible()
    await press(page, /^print$/i)
    await expectHeading(page, 'Pallet ID SO-1001-1')
    await choose(page, 'Template', TEMPLATE)
    // An answer with just a message and no label must be shown as a failure and print nothing. The
    // single job at the end comes from the second try.
    await sandbox.answer({ path: 'printer/print-order', body: { message: 'No label for this order' } })
    await print(page, 'No label for this order')
    await print(page, 'Successfully Printed!')
    await expect(text(page, 'Order No. SO-1001')).toBeVisible()
    expect(await printedIds(page)).toEqual([['SO-1001-1']])
  })
})
