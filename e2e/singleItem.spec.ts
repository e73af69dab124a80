/*
 * Takes goods through guided goods in and through search in a browser, and compares the screen
 * with what the sandbox has recorded. Goods in tests change the sandbox's settings or items first
 * and open the app afterwards, then scan an item, save, scan a place and save again. The sandbox's
 * stock and request lists show whether a booking was made once, twice or not at all. Search tests
 * start from the app fixture instead.
 */
import type { Page } from '@playwright/test'
import { dayFrom, elementString, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  bench,
  button,
  connectReaderFromHome,
  expect,
  expectHome,
  openApp,
  pickPhoto,
  quantityOf,
  rfidTag,
  type SandboxClient,
  scanAtHub,
  shown,
  showToCamera,
  stockOf,
  test,
  text,
} from './fixtures'

// Local midnight here lies on the day before in UTC.
test.use({ timezoneId: 'Europe/Madrid' })

/**
 * Array.map also hands gtin the index and the whole array, so a second parameter added to gtin
 * would be filled here by accident.
 */
const [gloves, syringes, saline, insulin, pump] = [101, 103, 105, 111, 113].map(gtin) as [
  string,
  string,
  string,
  string,
  string,
]

const quantity = (page: Page) => shown(page, 'product-info-quantity')

/** Signs in at a tenant whose goods in guides the put-away. */
async function signInGuided(page: Page, sandbox: SandboxClient, settings: object = {}) {
  // Written before the app opens, so that the guided process is in place at sign-in. The caller's
  // settings are spread last and win over guidedPutAway.
  await sandbox.setProcess('goods-in', { guidedPutAway: true, ...settings })
  await openApp(page, sandbox)
}

async function startGoodsIn(page: Page, code: string) {
  await button(page, 'Goods In').click()
  await scanAtHub(page, code)
}

/** The first Save asks for the location, the second books. */
async function putAway(page: Page, location: string) {
  await button(page, 'Save').click()
  await scanAtHub(page, location)
  // Waits until the scanned place is on the screen; a second Save pressed earlier could still
  // count as the first and ask for a location.
  await expect(shown(page, 'product-info-location')).toContainText(location)
  await button(page, 'Save').click()
}

test('guided goods in: the suggested place, items already there, and what is added afterwards', async ({
  page,
  sandbox,
}) => {
  await signInGuided(page, sandbox, { warnItemAlreadyInLocation: true, productDataPropmt: true })
  // GS1 elements in a row: 01 with the item's number, 17 with the expiry date 310200, 10 with the
  // batch MAD-1. Day 00 stands for the last day of the month, hence 28 February 2031 in the
  // checks.
  await startGoodsIn(page, `01${syringes}1731020010MAD-1`)
  await expect(shown(page, 'product-info-properties')).toContainText(/28 Feb 2031|Feb 28, 2031/)
  await shown(page, 'product-info-plus').click()
  await expect(quantity(page)).toHaveValue('100')
  await shown(page, 'product-info-enter-data').click()
  await page.getByRole('combobox', { name: 'Condition' }).click()
  await page.getByText('Used').click()
  await button(page, 'Enter').click()
  await expect(shown(page, 'product-info-enter-data')).toContainText('Done')

  await button(page, 'Save').click()
  await expect(text(page, 'Preferred Location for Item:').locator('..')).toContainText('A-01-03')
  await scanAtHub(page, 'A-01-03')
  await button(page, 'Save').click()
  await expect(text(page, 'Warning: Items already exist in this location.')).toBeVisible()
  // Read while the warning is open: the second Save must not have booked anything before the user
  // decides.
  expect(await sandbox.requests('product/create')).toEqual([])
  await text(page, 'Use Scanned Location').click()
  await expect(shown(page, 'confirmation-change')).toContainText('Qty: 490 ➔ 590')
  // The place already holds items, so the new lot is looked for among the entries. In Madrid,
  // local midnight of 28 February is 23:00 UTC on the 27th; a date taken from local time would
  // fail here.
  expect(await stockOf(sandbox, syringes, 'A-01-03')).toContainEqual(
    expect.objectContaining({
      quantity: 100,
      batchNumber: 'MAD-1',
      condition: 'Used',
      expirationDate: '2031-02-28T00:00:00.000Z',
    }),
  )

  await sandbox.answer({ method: 'DELETE', path: 'inventory/label/*', status: 500, body: 'Label store is down' })
  await button(page, 'remove Sterile').click()
  await expect(text(page, 'Label store is down')).toBeVisible()
  await expect(button(page, 'remove Sterile')).toBeVisible()
  await button(page, 'Add Labels').click()
  await page.getByRole('checkbox', { name: 'Fragile' }).click()
  await button(page, 'Done').click()
  await expect(button(page, 'remove Fragile')).toBeVisible()
  await button(page, 'Add Comment').click()
  await page.getByRole('textbox').filter({ visible: true }).fill('Carton dented')
  await button(page, 'Add').click()
  await page.getByRole('alertdialog').getByRole('button').click()
  await button(page, 'Close').click()
  await expect(shown(page, 'confirmation-comment')).toHaveText('Carton dented')
  await button(page, 'add photo').click()
  await pickPhoto(page)
  // The upload runs on after the picture is picked, hence the poll; the one-element list also
  // rules out a second upload.
  await expect.poll(() => sandbox.requests('inventory/history/photo/*')).toMatchObject([{ status: 200 }])

  // A function, so that each call asks the sandbox again. The notice goes out on leaving the
  // confirmation, after comment and photo: none before Repeat, one after it.
  const notices = () => sandbox.requests('inventory/history/notifyissue/*')
  expect(await notices()).toEqual([])
  await button(page, 'Repeat').click()
  await expect(text(page, 'Goods In (1/3)')).toBeVisible()
  await expect.poll(notices).toHaveLength(1)
})

test('an unknown location books nothing; a booking without a reply is repeated only on request', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 360, height: 400 }) // the step has to scroll
  await signInGuided(page, sandbox)
  await startGoodsIn(page, 'WASHER-M8')
  await button(page, 'Save').click()
  await scanAtHub(page, 'NOWHERE')
  await expect(shown(page, 'product-info-location')).toBeInViewport()
  await quantity(page).fill('1')
  await button(page, 'Save').click()
  // A ratio of 0.9 wants nearly the whole message inside the small window; without it a visible
  // edge would pass.
  await expect(page.getByRole('alert').filter({ hasText: 'Location not found' })).toBeInViewport({ ratio: 0.9 })
  expect(await sandbox.requests('product/*')).toEqual([])

  await shown(page, 'product-info-location-clear').click()
  await scanAtHub(page, 'WASHER-M8')
  // The request ends without a reply and books nothing, as the quantity of 0 below shows. The app
  // cannot know this, which is why it speaks of goods that may have been booked.
  await sandbox.answer({ path: 'product/create', drop: true, times: 0 })
  await putAway(page, 'A-03-03')
  await expect(text(page, 'No reply: these goods may have been booked.')).toBeVisible()
  await sandbox.send('DELETE', 'replies')
  await button(page, 'Save').click()
  await expect(text(page, 'saving again could book them twice')).toBeVisible()
  // Checked before the dialog is answered: pressing Save again has only opened the question.
  expect(await quantityOf(sandbox, 'WASHER-M8', 'A-03-03')).toBe(0)
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await expect(shown(page, 'confirmation-change')).toContainText('900 ➔ 901')
  await expect(page.getByTestId('product-info-tag')).toHaveCount(0)
  await bench(page, 'back')
  await expectHome(page)
  await expect.poll(() => sandbox.requests('inventory/history/notifyissue/*')).toHaveLength(1)
  // 900 ➔ 901 counts the item beyond this place, which held none of it before and now holds 1.
  expect(await quantityOf(sandbox, 'WASHER-M8', 'A-03-03')).toBe(1)
})

test('goods past their tolerance are asked about first, their missing values next', async ({ page, sandbox }) => {
  const { items } = await sandbox.data()
  const mandatoryFields = [{ name: 'batchNumber', mandatoryField: true }]
  // The patch carries the full list of items, so the others are passed on as they were and just
  // saline gets a mandatory batch number.
  await sandbox.patch({
    items: items.map((item: { tag: string }) => (item.tag === saline ? { ...item, mandatoryFields } : item)),
  })
  await openApp(page, sandbox, accounts.vera) // her tenant's goods in is guided from the start
  // The day moves with the clock, so the goods are 40 days past their date whenever the test runs.
  // The code brings a serial number but no batch, which leaves the batch to be asked for.
  const expirationDate = dayFrom(Date.now(), -40)
  const expired = elementString(saline, { expirationDate, serialNumber: '77' })
  await startGoodsIn(page, expired)
  await expect(text(page, 'Product is Out of Tolerance')).toBeVisible()
  await button(page, 'Reject').click()
  // Reject throws the scan away, so the same code has to be scanned anew before it can be
  // accepted.
  await scanAtHub(page, expired)
  await button(page, 'Accept').click()
  await page.getByLabel('Batch number').fill('LATE-1')
  await button(page, 'Enter').click()
  await expect(shown(page, 'product-info-properties')).toContainText('LATE-1')
  await putAway(page, 'A-03-03')
  await expect(text(page, 'Product Saved')).toBeVisible()
  expect(await stockOf(sandbox, saline, 'A-03-03')).toMatchObject([
    { batchNumber: 'LATE-1', serialNumber: '77', expirationDate },
  ])
})

test('an unknown code becomes an item and is booked; the next one is counted in pallets', async ({ page, sandbox }) => {
  await signInGuided(page, sandbox, { enableBoxMode: true })
  await startGoodsIn(page, 'TORCH-1')
  await button(page, 'Yes').click()
  await page.getByLabel('Name *').fill('Torch')
  await button(page, 'Enter').click()
  await putAway(page, 'A-03-03')
  await expect(shown(page, 'confirmation-change')).toHaveText('TorchQty: 0 ➔ 1')

  await button(page, 'Repeat').click()
  await scanAtHub(page, gloves)
  await expect(shown(page, 'product-info-box')).toContainText('Box size: x100 box')
  await shown(page, 'product-info-box-change').click()
  await page.getByRole('radio', { name: /Pallet size/ }).click()
  await shown(page, 'box-mode-plus').click()
  await shown(page, 'box-mode-submit').click()
  await expect(shown(page, 'product-info-box')).toContainText('Pallet size: x4800')
  await shown(page, 'product-info-plus').click()
  // 14400 is 3 pallets of 4800: one to begin with, one added in the dialog and one here.
  await expect(quantity(page)).toHaveValue('14400')
  await putAway(page, 'A-03-03')
  await expect(text(page, 'Product Saved')).toBeVisible()
  await button(page, 'Done').click()
  await expectHome(page)
  expect(await quantityOf(sandbox, gloves, 'A-03-03')).toBe(14_400)
  // One notice per booking: Repeat sends the first, Done the second.
  await expect.poll(() => sandbox.requests('inventory/history/notifyissue/*')).toHaveLength(2)
})

test('goods saved offline are booked once the connection is back', async ({ page, sandbox }) => {
  await signInGuided(page, sandbox)
  await expect(button(page, 'Cycle count')).toBeVisible()
  await page.context().setOffline(true)
  // The disabled button shows that the app has noticed the lost connection; a scan before that
  // might still be treated as online.
  await expect(button(page, 'Inventory')).toBeDisabled()
  const expirationDate = dayFrom(Date.now(), 100)
  await startGoodsIn(page, elementString(insulin, { expirationDate, batchNumber: 'OFF-1' }))
  await expect(quantity(page)).toHaveValue('1')
  await quantity(page).fill('7')
  await button(page, 'Save').click()
  await page.getByRole('alertdialog', { name: 'Attention' }).getByRole('button').click() // no place can be suggested
  await scanAtHub(page, 'A-03-03')
  await button(page, 'Save').click()
  await expectHome(page)
  await page.context().setOffline(false)
  // The app sends the saved booking by itself, in its own time, so the stock is polled for up to
  // 20 seconds. A single entry of 7 means it was booked once.
  await expect
    .poll(() => stockOf(sandbox, insulin, 'A-03-03'), { timeout: 20_000 })
    .toMatchObject([{ quantity: 7, batchNumber: 'OFF-1', expirationDate }])
})

test('search by location, on to an item that lies there; by code; for a code that nobody knows', async ({
  app,
  sandbox,
}) => {
  await button(app, 'Search').click()
  await scanAtHub(app, 'B-02-01')
  await expect(shown(app, 'search-entry').filter({ hasText: 'NUT-M8' })).toContainText('1600')
  await app.getByRole('link', { name: 'BOLT-M8' }).click()
  await expect(shown(app, 'search-summary')).toContainText('Total Quantity1400')
  // Place and quantity run together when read: B-02-01 followed by 1400.
  await expect(shown(app, 'search-entry')).toContainText(['B-02-011400'])
  await button(app, 'Details').click()
  await expect(text(app, 'Hexagon bolt').first()).toBeVisible()
  await bench(app, 'back')
  await button(app, 'Done').click()

  await button(app, 'Search').click()
  await scanAtHub(app, elementString(syringes, { batchNumber: 'S1180' }))
  await expect(shown(app, 'product-info-properties')).toContainText('S1180')
  await expect(shown(app, 'search-entry')).toHaveCount(3)
  await button(app, 'Repeat').click()
  // Access is denied before the camera opens, then granted while the app is in the background.
  // Nothing presses scan-camera again, so the app has to look anew when it returns to the front.
  await bench(app, 'permission', 'camera', false)
  await shown(app, 'scan-camera').click()
  await expect(text(app, 'Camera permission required')).toBeVisible()
  await bench(app, 'background')
  await bench(app, 'permission', 'camera', true)
  await bench(app, 'foreground')
  // Although product/locations answers 404, the search must still arrive at the total of 1400.
  await sandbox.answer({ path: 'product/locations', status: 404, body: 'No location' })
  await showToCamera(app, 'BOLT-M8')
  await expect(shown(app, 'search-summary')).toContainText('Total Quantity1400')
  await button(app, 'Repeat').click()
  await showToCamera(app, 'NOTHING-1')
  await expect(text(app, 'No item found in inventory with Tag: NOTHING-1')).toBeVisible()
})

test('search by one RFID tag, which is then located', async ({ app }) => {
  const tagOf = (serial: number) => rfidTag(pump, serial)
  await connectReaderFromHome(app)
  await button(app, 'Search').click()
  await shown(app, 'scan-rfid').click()
  await expect.poll(() => bench(app, 'reader')).toMatchObject({ reading: true })
  // Two tags leave open which one is meant, so the app takes neither and the reading is started
  // again.
  await bench(app, 'readTags', [tagOf(70211), tagOf(70213)])
  await app.getByRole('alertdialog', { name: 'Multiple tags' }).getByRole('button').click()
  await shown(app, 'scan-rfid').click()
  await expect.poll(() => bench(app, 'reader')).toMatchObject({ reading: true })
  await bench(app, 'readTags', [tagOf(70213)])
  await expect(shown(app, 'search-item-details')).toContainText(/THEATRE-2.*70213.*Infusion pump/)

  await button(app, 'Locate Tag').click()
  await shown(app, 'find-item-toggle').click()
  await expect.poll(() => bench(app, 'reader')).toMatchObject({ locating: true, target: tagOf(70213).data })
  await shown(app, 'locate-variant-close').click()
  await expect.poll(() => bench(app, 'reader')).toMatchObject({ locating: false })
})
