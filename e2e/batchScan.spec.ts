/*
 * Drives the batch scan screens in a browser and checks the outcome twice: in what the list shows,
 * and in the requests and stock that the sandbox recorded. A test typically starts a process at a
 * place, scans codes, presses the final button and waits for the home screen. Bookings may land
 * after that, so stock is often polled rather than read once. Tests that need other settings or
 * data take the bare `page`, change the sandbox and then call `openApp`; the others begin with an
 * app that is already open.
 */
import type { Page } from '@playwright/test'
import type { StockVariant } from '../sandbox/data'
import { dayFrom, elementString, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  answer,
  bench,
  connectReaderFromHome,
  expect,
  expectHome,
  field,
  openApp,
  press,
  quantityOf,
  rfidTag,
  type SandboxClient,
  scan,
  scanAtHub,
  shown,
  signIn,
  signOut,
  startProcess,
  stockOf,
  swipeAside,
  test,
} from './fixtures'

const row = (page: Page, tag: string) => shown(page, `batch-scan-item-${tag}`)
const finalButton = (page: Page) => shown(page, 'batch-scan-enter')

/**
 * Both tests that use this call it before `openApp`, so the app starts with the check switched on.
 * A disposal date counts as critical by a limit of 14 days here.
 */
const checkDisposalDates = (sandbox: SandboxClient) =>
  sandbox.patch({ application: { warningAlertConfig: { disposalAlertEnabled: true, disposalCriticalDay: 14 } } })

test('goods in: a place, some scans, a corrected quantity, Enter', async ({ app, sandbox }) => {
  const expirationDate = dayFrom(Date.now(), 200)
  const gloves = gtin(101)
  await startProcess(app, 'Goods In', 'A-03-03')
  await scan(app, 'BOLT-M8', 'BOLT-M8', elementString(gloves, { expirationDate, batchNumber: 'N99' }), 'TAPE-50')
  await expect(row(app, 'BOLT-M8')).toContainText('Hexagon bolt')
  // Four scans make three rows, because the second BOLT-M8 raises the quantity of the first: 2 + 1
  // + 1 = 4.
  await expect(shown(app, 'batch-scan-counter')).toHaveText('Items: 3 • Qty: 4')
  // The three different tags cost one look-up request between them, not one each.
  expect(await sandbox.requests('inventory/itemByTag')).toHaveLength(1)

  await row(app, 'BOLT-M8').click()
  const quantity = app.getByRole('textbox', { name: 'quantity' })
  await quantity.fill('40')
  await quantity.press('Enter')
  await shown(app, 'batch-scan-variants-sheet-close').click()
  await expect(app.getByTestId('batch-scan-variants-sheet')).toHaveCount(0)
  await expect(row(app, 'BOLT-M8')).toContainText('40')
  const { y } = (await row(app, 'TAPE-50').boundingBox())!
  // Drags the row 250 pixels to the left by hand, with steps in between so that the page sees a
  // movement and not a jump. The click at 360 then lands on what the row has uncovered at its
  // right edge.
  await app.mouse.move(350, y + 20)
  await app.mouse.down()
  await app.mouse.move(100, y + 20, { steps: 5 })
  await app.mouse.up()
  await app.mouse.click(360, y + 20)
  await app.getByRole('alertdialog', { name: 'Remove item' }).getByRole('button', { name: 'Yes' }).click()

  await finalButton(app).click()
  await expectHome(app)
  await expect.poll(() => quantityOf(sandbox, 'BOLT-M8', 'A-03-03')).toBe(40)
  const [booked] = await sandbox.requests('inventory/offlineItems')
  // `toMatchObject` compares the length of arrays too, so this also proves that the removed
  // TAPE-50 was not sent.
  expect(booked!.body).toMatchObject([
    {
      locationTag: 'A-03-03',
      locationId: 'location-a-03-03',
      items: [
        { itemTag: 'BOLT-M8', quantity: 40 },
        { itemTag: gloves, quantity: 1, batchNumber: 'N99', expirationDate },
      ],
    },
  ])
  expect(await stockOf(sandbox, gloves, 'A-03-03')).toMatchObject([{ batchNumber: 'N99', expirationDate, quantity: 1 }])
})

test('goods in by RFID: a trolley of 200 garments in one sweep', async ({ app, sandbox }) => {
  const top = gtin(112)
  const tags = Array.from({ length: 200 }, (_, n) => rfidTag(top, 90_001 + n))
  await connectReaderFromHome(app)

  await startProcess(app, 'Goods In', 'LINEN-04')
  await shown(app, 'batch-scan-rfid').click()
  // Eight portions of 25 tags. They share one product code and differ in their serial numbers,
  // 90,001 to 90,200, which is why the list shows one item with a quantity of 200.
  for (let from = 0; from < 200; from += 25) await bench(app, 'readTags', tags.slice(from, from + 25))
  await expect(shown(app, 'batch-scan-counter')).toHaveText('Items: 1 • Qty: 200')
  await expect(row(app, top)).toContainText('Scrub top')
  // Read before booking, so that the check below holds whatever stock the place already has.
  const before = await quantityOf(sandbox, top, 'LINEN-04')
  await finalButton(app).click()
  await expectHome(app)
  await expect.poll(() => quantityOf(sandbox, top, 'LINEN-04'), { timeout: 20_000 }).toBe(before + 200)
  const sent = (await sandbox.requests('inventory/offlineItems')).flatMap(({ body }) => body[0].items)
  // The total alone could hide one garment sent twice and another left out. 200 different
  // combinations of serial number and tag identifiers rule that out.
  expect(new Set(sent.map(({ serialNumber, tid, epc }) => `${serialNumber} ${tid} ${epc}`)).size).toBe(200)
})

test('a burst of codes is listed whole, newest first, and a swipe stays with its own row', async ({ app }) => {
  await startProcess(app, 'Goods In', 'A-03-03')
  await scan(app, 'BOLT-M8')
  await expect(row(app, 'BOLT-M8')).toContainText('Hexagon bolt')
  await swipeAside(row(app, 'BOLT-M8'))
  // Leaves this row swiped aside on purpose. The offset is what must not turn up on another row
  // once the burst pushes this one down.
  await expect.poll(async () => (await row(app, 'BOLT-M8').boundingBox())!.x).toBeLessThan(-50)

  const codes = Array.from({ length: 40 }, (_, n) => `CRATE-${n}`)
  await scan(app, ...codes)
  await expect(shown(app, 'batch-scan-counter')).toHaveText('Items: 41 • Qty: 41')
  // Sorted by position on the screen, since the order of elements in the document need not be the
  // visible one. The pattern ends after the number, which keeps out elements inside a row whose
  // ids carry a suffix, such as `-add-manually`.
  const getPlaces = () =>
    app.getByTestId(/^batch-scan-item-CRATE-\d+$/).evaluateAll((rows) =>
      rows
        .map((one) => ({ id: one.getAttribute('data-testid'), box: one.getBoundingClientRect() }))
        .sort((one, other) => one.box.y - other.box.y)
        .map(({ id, box }) => ({ id, x: box.x })),
    )
  const newestFirst = [...codes].reverse().map((code) => ({ id: `batch-scan-item-${code}`, x: 0 }))
  // Six rows are enough to prove the order without relying on how many the list renders at once.
  // The expected `x` of 0 also shows that none of them took over the swipe.
  await expect.poll(async () => (await getPlaces()).slice(0, 6)).toEqual(newestFirst.slice(0, 6))
  expect((await getPlaces()).filter(({ x }) => x)).toEqual([])

  await row(app, 'CRATE-39').hover()
  // One turn of the wheel may not reach the end of the list, so scrolling is repeated until the
  // oldest row is in view.
  await expect(async () => {
    await app.mouse.wheel(0, 5000)
    await expect(row(app, 'BOLT-M8')).toBeInViewport({ timeout: 500 })
  }).toPass()
  // Checked again at the other end, where different rows may have been rendered next to the swiped
  // one.
  expect((await getPlaces()).filter(({ x }) => x)).toEqual([])
})

test('an unknown code gets its details, another one becomes an item at Enter', async ({ app, sandbox }) => {
  await startProcess(app, 'Goods In', 'A-03-03')
  await scan(app, 'NEW-1', 'NEW-1', 'NEW-2')
  await expect(row(app, 'NEW-1')).toContainText('Item not found in the inventory')
  await shown(app, 'batch-scan-item-NEW-1-add-manually').click()
  await app.getByLabel('Name', { exact: false }).first().fill('Torch, pocket size')
  await app.getByRole('button', { name: 'Enter', exact: true }).filter({ visible: true }).click()
  await expect(row(app, 'NEW-1')).toContainText('Torch, pocket size')

  await finalButton(app).click()
  const question = app.getByRole('dialog', { name: 'Attention' })
  // NEW-1 has its details by now, so of the two unknown codes just NEW-2 is counted here.
  await expect(question).toContainText('1 item(s) cannot be found')
  await question.getByRole('button', { name: 'Enter' }).click()
  await expectHome(app)
  const bookedTags = async () =>
    (await sandbox.requests('inventory/offlineItems')).flatMap(({ body }) =>
      body[0].items.map((item: { itemTag: string; quantity: number }) => [item.itemTag, item.quantity]),
    )
  // NEW-1 was scanned twice before it had a name, and entering the details must not lose that
  // quantity.
  await expect.poll(bookedTags).toEqual([
    ['NEW-1', 2],
    ['NEW-2', 1],
  ])
  const { items } = await sandbox.data()
  const names = items.filter(({ tag }: { tag: string }) => tag.startsWith('NEW-'))
  expect(names).toHaveLength(2)
  expect(names).toContainEqual(expect.objectContaining({ tag: 'NEW-1', name: 'Torch, pocket size' }))
})

test('what is scanned while the list is being booked begins the next one', async ({ page: app, sandbox }) => {
  const { fields } = await sandbox.data()
  const supplier = {
    _id: 'field-supplier',
    name: 'supplier',
    label: 'Supplier',
    type: 'text',
    appendToProductData: true,
  }
  // The list is sent with the existing fields in it, so the new one is added to them rather than
  // put in their place.
  await sandbox.patch({ fields: [...fields, supplier] })
  await sandbox.setProcess('goods-in', { productDataPropmt: true })
  await openApp(app, sandbox)
  await startProcess(app, 'Goods In', 'A-03-03')
  await shown(app, 'batch-scan-product-data').click()
  await field(app, 'Supplier').fill('ACME')
  await press(app, 'Enter')
  await scan(app, 'NUT-M8', 'NEW-3')
  await expect(row(app, 'NEW-3')).toContainText('Item not found in the inventory')
  // NEW-3 has to be created as an item before the list can be booked. Holding that answer back for
  // 1.5 seconds keeps the booking under way while the next codes are scanned.
  await sandbox.answer({ path: 'inventory/item', method: 'POST', delay: 1500 })
  await finalButton(app).click()
  await app.getByRole('dialog', { name: 'Attention' }).getByRole('button', { name: 'Enter' }).click()
  await expect(app.getByRole('progressbar', { name: 'busy' }).first()).toBeVisible()
  await scan(app, 'NUT-M8', 'NUT-M8', 'TAPE-50')
  await expect(app.getByText('The list was booked.', { exact: false })).toBeVisible()
  // The three late scans alone: NUT-M8 twice and TAPE-50 once. NUT-M8 from the first list is not
  // counted in, although the tag is the same.
  await expect(shown(app, 'batch-scan-counter')).toHaveText('Items: 2 • Qty: 3')
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'A-03-03')).toBe(1)

  await expect(row(app, 'TAPE-50')).toContainText('tape')
  await finalButton(app).click()
  await expectHome(app)
  // One from the first list and two from the second. A total of 2 or 4 would mean that a scan was
  // lost or booked with both lists.
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'A-03-03')).toBe(3)
  await expect.poll(() => quantityOf(sandbox, 'TAPE-50', 'A-03-03')).toBe(1)
  // What was typed for the first list is not said of the second.
  const booked = (await sandbox.bodies('inventory/offlineItems')).map(([batch]) => batch.items)
  expect(booked.map((items) => items.map(({ supplier }: { supplier?: string }) => supplier))).toEqual([
    ['ACME', 'ACME'],
    [undefined, undefined],
  ])
})

test('serialised goods past their date wait for a decision each', async ({ app: page, sandbox }) => {
  await startProcess(page, 'Goods In', 'A-02-02')
  const saline = gtin(105) // accepted up to 30 days after its date
  const unit = (days: number, serialNumber: string) =>
    elementString(saline, { expirationDate: dayFrom(Date.now(), days), serialNumber })
  const alert = page.getByRole('dialog', { name: 'Tolerance Error' })
  // S1 is within the 30 days and passes without a question. S2 and S3 are beyond them and are
  // asked about one after the other, in the order of the scans.
  await scan(page, unit(-10, 'S1'), unit(-40, 'S2'), unit(-41, 'S3'))
  await expect(alert).toContainText('S2')
  // The second click may come when the question about S3 is already up, and must not accept that
  // unit as well.
  await alert.getByRole('button', { name: 'Accept' }).dblclick() // answers one question
  await expect(alert).toContainText('S3')
  await alert.getByRole('button', { name: 'Reject' }).click()
  await expect(alert).toBeHidden()
  // S1 and the accepted S2 under one product code; the rejected S3 is gone.
  await expect(shown(page, 'batch-scan-counter')).toHaveText('Items: 1 • Qty: 2')

  // A touch outside decides nothing: the unit cannot be booked, and opening its row asks again.
  await scan(page, unit(-42, 'S4'))
  await expect(alert).toContainText('S4')
  await page.mouse.click(5, 5)
  await expect(alert).toBeHidden()
  await expect(finalButton(page)).toBeDisabled()
  // With S4 undecided the final button stays disabled, so the question has to be brought back and
  // answered before the list can be booked.
  await row(page, saline).click()
  await alert.getByRole('button', { name: 'Reject' }).click()
  await shown(page, 'batch-scan-variants-sheet-close').click()

  await finalButton(page).click()
  await expectHome(page)
  const serials = async () => (await stockOf(sandbox, saline, 'A-02-02')).map(({ serialNumber }) => serialNumber)
  // The entry without a serial number is not from these scans. Neither S3 nor S4 may appear, as
  // both were rejected.
  await expect.poll(serials).toEqual([undefined, 'S1', 'S2'])
})

test('box mode counts pallets and boxes, with the fields of the scan', async ({ page, sandbox }) => {
  await sandbox.setProcess('goods-in', { enableBoxMode: true })
  await openApp(page, sandbox)
  await startProcess(page, 'Goods In', 'A-01-01')
  const gloves = gtin(101)
  const expirationDate = dayFrom(Date.now(), 300)
  await shown(page, 'batch-scan-box-mode').click()
  await scan(page, elementString(gloves, { expirationDate, batchNumber: 'B7' }))
  await page.getByText('x100 box').click()
  await page.getByTestId('box-mode-count').fill('3')
  await page.getByTestId('box-mode-submit').click()
  // Three boxes of 100 give 300 pieces, so the list counts in pieces and not in boxes.
  await expect(row(page, gloves)).toContainText('300')
  await finalButton(page).click()
  await expectHome(page)
  const batch = async () => (await stockOf(sandbox, gloves, 'A-01-01')).find(({ batchNumber }) => batchNumber === 'B7')
  await expect.poll(batch).toMatchObject({ quantity: 300, expirationDate })
})

test('goods out takes the variant that the user picked', async ({ page, sandbox }) => {
  const { fields } = await sandbox.data()
  // The `map` calls here and below return the whole list with one entry changed, so the other
  // fields and variants keep their values.
  await sandbox.patch({
    fields: fields.map((field: { name: string }) =>
      field.name === 'condition' ? { ...field, mandatoryItemVarriants: true } : field,
    ),
  })
  await sandbox.patch({
    variants: (await sandbox.data()).variants.map((variant: StockVariant) =>
      variant._id === 'variant-cable-iec-2' ? { ...variant, locationName: 'B-02-03' } : variant,
    ),
  })
  await checkDisposalDates(sandbox)
  await openApp(page, sandbox)
  await startProcess(page, 'Goods out', 'B-02-03')
  await scan(page, 'CABLE-IEC')
  await expect(row(page, 'CABLE-IEC')).toContainText('Mains cable')
  await scan(page, 'CABLE-IEC')
  // The stock figure tells the variants apart in the choice. One piece is taken from the variant
  // with 6, which leaves the 5 checked at the end.
  await page.getByText('Quantity: 6').click()
  await page.getByText('Enter', { exact: true }).filter({ visible: true }).click()
  // Nothing says when these may be disposed of, which holds them back while that is checked.
  await expect(finalButton(page)).toBeDisabled()
  await shown(page, 'batch-scan-disposal-date').click()
  // Playwright waits for a button to be enabled before it clicks, so this also proves that the
  // step above released the list.
  await finalButton(page).click()
  await expectHome(page)
  await expect.poll(() => sandbox.requests('product/bulk-goods-out')).toHaveLength(1)
  const stock = await stockOf(sandbox, 'CABLE-IEC')
  expect(stock.map(({ _id, quantity }) => [_id, quantity])).toEqual([
    ['variant-cable-iec-1', 48],
    ['variant-cable-iec-2', 5],
  ])
})

test('a move whose second half fails is finished by the next try, and books nothing twice', async ({
  app,
  sandbox,
}) => {
  await startProcess(app, 'Move A to B', 'B-02-01')
  await scan(app, 'BOLT-M8', 'BOLT-M8', 'NUT-M8')
  await expect(row(app, 'NUT-M8')).toContainText('Hexagon nut')
  // Goods leave the old place through `product/out` and reach the new one through
  // `product/create`. Failing the second breaks the move after the goods were taken out.
  await sandbox.answer({ path: 'product/create', status: 500, body: 'Out of order' })
  const moveTo = async (place: string) => {
    await finalButton(app).click()
    await scanAtHub(app, place)
    return app.getByRole('alertdialog', { name: 'Attention' })
  }
  const failure = await moveTo('C-02-02')
  await expect(failure).toContainText('Failed to move items to C-02-02')
  await failure.getByRole('button').click()
  const success = await moveTo('C-02-02')
  await expect(success).toContainText('List of items successfully moved to C-02-02')
  await success.getByRole('button').click()
  await expectHome(app)

  // Two items need two requests out and two in. The single extra `product/create` is the failed
  // one, so the second try repeated just the missing half.
  expect(await sandbox.requests('product/out')).toHaveLength(2)
  expect(await sandbox.requests('product/create')).toHaveLength(3)
  expect(await quantityOf(sandbox, 'BOLT-M8', 'C-02-02')).toBe(2)
  expect(await quantityOf(sandbox, 'NUT-M8', 'C-02-02')).toBe(1)
  // Without a place, the quantity is the total over the stock. A move has to leave it unchanged: a
  // half booked twice, or left out, would shift it from 1400.
  expect(await quantityOf(sandbox, 'BOLT-M8')).toBe(1400)
})

test('a move cut off between its halves is finished later by the one who began it, and no half goes twice', async ({
  app,
  sandbox,
}) => {
  await startProcess(app, 'Move A to B', 'B-02-01')
  await scan(app, 'BOLT-M8', 'BOLT-M8')
  await expect(row(app, 'BOLT-M8')).toContainText('Hexagon bolt')
  // A handler that does nothing leaves the request hanging, and the server never sees it. `times:
  // 1` lets the later attempt through.
  await app.route('**/product/create', () => {}, { times: 1 })
  const putIn = app.waitForRequest('**/product/create')
  await finalButton(app).click()
  await scanAtHub(app, 'C-02-02')
  await putIn
  // Leaving the page while that request is open cuts the move in two. The goods are out and not
  // yet in, hence 1400 - 2 = 1398 below.
  await app.goto('about:blank')
  expect(await quantityOf(sandbox, 'BOLT-M8')).toBe(1398)

  await app.goto(`${sandbox.url}/app/`)
  await answer(app, '2 × Hexagon bolt')
  await signOut(app)
  await signIn(app, accounts.ben)
  // Another account on the same device, at the same place, must find an empty list and no question
  // about the unfinished move.
  await startProcess(app, 'Move A to B', 'B-02-01')
  await expect(app.getByText('No items scanned yet')).toBeVisible()
  await expect(app.getByRole('alertdialog')).toBeHidden()
  await bench(app, 'back')
  await app.getByRole('dialog').getByRole('button', { name: 'Exit' }).click()
  await signOut(app)

  await signIn(app)
  await answer(app, '(B-02-01 → C-02-02)')
  await startProcess(app, 'Move A to B', 'PACKING')
  // The new list starts at another place, PACKING, and still carries the bolts of the unfinished
  // move, marked as doubtful.
  await expect(row(app, 'BOLT-M8')).toContainText('may have been booked')
  await scan(app, 'TAPE-50')
  await finalButton(app).click()
  await app.getByRole('dialog', { name: 'Attention' }).getByRole('button', { name: 'Repeat' }).click()
  // It has lain there since: the new list's target is for the new goods.
  await scanAtHub(app, 'TROLLEY-1')
  await answer(app, 'successfully moved to C-02-02, TROLLEY-1')
  await expectHome(app)
  // One request for the bolts before the cut and one for the tape now. The bolts must not be taken
  // out a second time.
  expect(await sandbox.requests('product/out')).toHaveLength(2)
  expect(await quantityOf(sandbox, 'TAPE-50', 'TROLLEY-1')).toBe(1)
  expect(await quantityOf(sandbox, 'BOLT-M8', 'C-02-02')).toBe(2)
  expect(await quantityOf(sandbox, 'BOLT-M8')).toBe(1400)
  // A reload would bring the question back if the app still held the move as unfinished.
  await app.reload()
  await expectHome(app)
  await expect(app.getByRole('alertdialog')).toBeHidden()
})

test('goods in taken offline are sent after a restart, with their batch and date', async ({ app, sandbox }) => {
  const expirationDate = dayFrom(Date.now(), 100)
  // Waits for a tile that comes late on the menu, so that the app has loaded its data before the
  // connection goes.
  await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
  await app.context().setOffline(true)
  // The disabled tile shows that the app has noticed the loss of connection; the scans below are
  // then really taken offline.
  await expect(app.getByRole('button', { name: 'Inventory' })).toBeDisabled()
  await app.getByRole('button', { name: 'Goods In', exact: true }).click()
  await scan(app, 'A-03-03')
  await app.getByText('Enter', { exact: true }).filter({ visible: true }).click()
  await expect(app.getByText('Scanning in Offline Mode')).toBeVisible()
  await scan(app, elementString(gtin(103), { expirationDate, batchNumber: 'OFF-1' }), 'NUT-M8', 'NUT-M8')
  await expect(shown(app, 'batch-scan-counter')).toHaveText('Items: 2 • Qty: 3')
  await finalButton(app).click()
  await expectHome(app)
  await app.context().setOffline(false)
  // The restart throws away whatever the page held in memory, so the goods arrive only if the app
  // had stored them.
  await app.reload()
  await expectHome(app)
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'A-03-03'), { timeout: 20_000 }).toBe(2)
  expect(await stockOf(sandbox, gtin(103), 'A-03-03')).toContainEqual(
    expect.objectContaining({ batchNumber: 'OFF-1', expirationDate, quantity: 1 }),
  )
})

test('goods out: neither a late answer nor a failed look-up gets a pump past the disposal check', async ({
  page: app,
  sandbox,
}) => {
  await checkDisposalDates(sandbox)
  await openApp(app, sandbox)
  const pump = gtin(113)
  const [due, early] = (await stockOf(sandbox, pump)).filter(({ serialNumber }) => serialNumber)
  // One pump may go, as its date passed five days ago. The other has 50 days left, well outside
  // the critical 14, so it has to be held back.
  const disposalDates = { [due!._id]: dayFrom(Date.now(), -5), [early!._id]: dayFrom(Date.now(), 50) }
  await sandbox.patch({
    variants: (await sandbox.data()).variants.map((variant: StockVariant) => {
      const disposalDate = disposalDates[variant._id]
      return disposalDate ? { ...variant, disposalDate, locationName: 'A-03-03' } : variant
    }),
  })
  const [dueCode, earlyCode] = [due!, early!].map(({ serialNumber }) => elementString(pump, { serialNumber }))
  const banner = app.getByText('1 item(s) not yet reached for disposal')
  await startProcess(app, 'Goods out', 'A-03-03')

  // Both look-ups answer late. Waiting for the first request to leave before the second scan puts
  // the early pump on the list while the answer for the due one is still open.
  await sandbox.answer({ path: 'product/identify', delay: 800, times: 2 })
  const asked = app.waitForRequest('**/product/identify')
  await scan(app, dueCode!)
  await asked
  await scan(app, earlyCode!)
  await expect(banner).toBeVisible()
  await expect(finalButton(app)).toBeDisabled()

  await shown(app, 'batch-scan-clear').click()
  // Clears the prepared replies, so that a delayed one left over cannot be used up in place of the
  // error set next.
  await sandbox.send('DELETE', 'replies')
  await sandbox.answer({ path: 'product/identify', status: 500, body: 'Out of order' })
  await scan(app, earlyCode!)
  await expect(row(app, pump)).toContainText('Out of order')
  // After a failed look-up the app does not know the date yet, and the button can still be
  // pressed. The check has to stop the list at this point, before anything is sent.
  await finalButton(app).click()
  await expect(banner).toBeVisible()
  await expect(finalButton(app)).toBeDisabled()
  expect(await sandbox.requests('product/bulk-goods-out')).toEqual([])
})

test('a move without a reply says so, and is neither repeated nor left unasked', async ({ app, sandbox }) => {
  await startProcess(app, 'Move A to B', 'B-02-01')
  await scan(app, 'BOLT-M8')
  await expect(row(app, 'BOLT-M8')).toContainText('Hexagon bolt')
  // No `times` here: if the app did repeat the request, it would be booked again and show in the
  // count at the end.
  await app.route('**/product/create', async (route) => {
    await route.fetch() // booked, and the reply is lost
    await route.abort()
  })
  await finalButton(app).click()
  await scanAtHub(app, 'C-02-02')
  const doubt = 'The move of 1 unit(s) got no reply'
  // Hides the imported `answer` within this test. It accepts either dialog role, because the same
  // doubt is raised by different questions, and waits until the question is gone so that the next
  // step cannot hit the old one.
  const answer = async (button: string) => {
    const question = app.getByRole('alertdialog').or(app.getByRole('dialog')).filter({ hasText: doubt })
    await question.getByRole('button', { name: button, exact: true }).click()
    await expect(question).toBeHidden()
  }
  await answer('OK')
  await expect(row(app, 'BOLT-M8')).toContainText('may have been booked')
  await finalButton(app).click()
  await answer('Cancel')
  // Both ways out through the menu have to raise the doubt first. Staying is chosen each time, so
  // the list is still there for the next attempt.
  for (const [way, stay] of [
    ['Logout', 'No'],
    ['Home', 'Cancel'],
  ] as const) {
    await shown(app, 'batch-scan-menu').click()
    await app.getByRole('button', { name: way, exact: true }).click()
    await answer(stay)
  }
  await bench(app, 'back')
  await answer('Exit')
  await expectHome(app)
  expect(await sandbox.requests('product/create')).toHaveLength(1)
  // Both halves were booked although the app never heard so. The total is therefore complete, and
  // a repeat would have raised it to 1401.
  expect(await quantityOf(sandbox, 'BOLT-M8')).toBe(1400)
})
