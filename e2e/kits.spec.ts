/*
 * Runs the kit screens against a sandbox service and checks both what the page shows and what was
 * sent and left in stock. A test opens the kits with its settings, then a bag and its location,
 * and from there tops up or consumes by scan, typed code or form. Topping up with loose goods
 * takes them out of a location with product/out and books the change on the kit with
 * inventorykit/topUp, so the tests compare the two to see that nothing is lost or booked twice.
 */
import type { Page } from '@playwright/test'
import { AIRWAY_SET, EMERGENCY_BAG as BAG, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  answer,
  bench,
  exactText,
  expect,
  film,
  openApp,
  press,
  quantityOf,
  type SandboxClient,
  shown,
  signIn,
  test,
  typeCode,
} from './fixtures'

const [GLOVES, DRESSING, AIRWAY] = [gtin(101), gtin(107), gtin(108)]
/**
 * The group separator of GS1 codes. It ends a field of variable length; without it the batch
 * number in front would swallow the field behind it.
 */
const SEPARATOR = '\u001d'

const expectCount = (page: Page, tag: string, count: string) =>
  expect(shown(page, `kit-component-${tag}`).getByText(count, { exact: true })).toBeVisible()

async function openKits(page: Page, sandbox: SandboxClient, { askTopUpLocation = true, isCapped = false } = {}) {
  await sandbox.setProcess('kitSettings', { limitTopUpToExpectedQuantity: isCapped })
  await sandbox.patch({ application: { askTopUpLocation } })
  await openApp(page, sandbox)
  await press(page, 'Kits')
  await expect(exactText(page, 'Scan Kit')).toBeVisible()
}

async function openBagAt(page: Page, location: string) {
  // In GS1 codes 01 leads the product number and 21 the serial number. This needs askTopUpLocation
  // switched on, as the location is scanned once its prompt has come up.
  await bench(page, 'scan', `01${BAG}21BAG-301`)
  await expect(exactText(page, 'Topup Location')).toBeVisible()
  await bench(page, 'scan', location)
  await expectCount(page, GLOVES, '4/10')
}

test('a kit and its child kit are topped up from a location, and consumed from', async ({ page, sandbox }) => {
  await openKits(page, sandbox)
  await openBagAt(page, 'A-03-01')
  await bench(page, 'scan', GLOVES)
  await answer(page, 'Please select a mode')
  await press(page, 'Top-Up')
  await bench(page, 'scan', 'BOLT-M8')
  await answer(page, 'not a component of this kit')

  await bench(page, 'scan', `01${AIRWAY_SET}21AIR-501`)
  await expectCount(page, AIRWAY_SET, '1/1')
  // Nothing has left the stock yet: the scan without a mode and the foreign item changed nothing,
  // and the child kit went into the bag without product/out.
  expect(await sandbox.requests('product/out')).toEqual([])

  await press(page, 'Serial number - AIR-501')
  await expectCount(page, AIRWAY, '2/2')
  await expect(exactText(page, 'Mode: Top-Up')).toBeVisible()
  await bench(page, 'scan', `01${AIRWAY}10A2207`)
  // The top-up may pass the expected 2 because openKits left the cap off.
  await expectCount(page, AIRWAY, '3/2')
  await expect(exactText(page, 'Batch number - A2207')).toBeVisible()
  expect(await quantityOf(sandbox, AIRWAY, 'A-03-01')).toBe(59)
  await press(page, 'Done')

  await expect(exactText(page, 'S/N: BAG-301')).toBeVisible()
  await press(page, 'clear Mode: Top-Up')
  await press(page, 'Consume')
  await typeCode(page, 'enter a code', GLOVES)
  await expectCount(page, GLOVES, '3/10')
  await bench(page, 'scan', DRESSING)
  await answer(page, 'no item available for consume')
  const changes = await sandbox.requests('inventorykit/topUp/*')
  // The third part of the path is the kit's id. The child kit and the glove are booked on the bag,
  // the airway on the child kit, and consuming is a top-up of -1.
  expect(changes.map(({ path, body }) => [path.split('/')[2], body.quantity])).toEqual([
    ['kit-bag-301', 1],
    ['kit-air-501', 1],
    ['kit-bag-301', -1],
  ])
  expect(await sandbox.requests('product/out')).toHaveLength(1)
  await press(page, 'Done')
  await expect(exactText(page, 'Scan Kit')).toBeVisible()
})

test('a new kit is made at its location and takes an expired component from a typed one', async ({ page, sandbox }) => {
  await openKits(page, sandbox, { askTopUpLocation: false })
  const { variants, locations } = await sandbox.data()
  // Gives the stock of batch W5501 the same past date as the code scanned below.
  const expired = (variant: { batchNumber?: string }) =>
    variant.batchNumber === 'W5501' ? { ...variant, expirationDate: '2020-01-31T00:00:00.000Z' } : variant
  await sandbox.patch({ variants: variants.map(expired) })
  const idOf = (name: string) => locations.find((location: { name: string }) => location.name === name)._id

  await bench(page, 'scan', 'BOLT-M8')
  await answer(page, 'is not a kit')
  await expect(exactText(page, 'Scan Kit')).toBeVisible()
  await bench(page, 'scan', `01${BAG}21BAG-302`)
  await expect(exactText(page, 'Kit Location')).toBeVisible()
  await bench(page, 'scan', 'C-01-01')
  await expectCount(page, DRESSING, '0/5')
  expect(await sandbox.bodies('product/create')).toMatchObject([
    { locationId: idOf('C-01-01'), serialNumber: 'BAG-302', kitForController: true, quantity: 1 },
  ])

  await press(page, 'Top-Up')
  // Reads as the product, batch W5501 and, after the separator, the expiry 200131, which is 31
  // January 2020.
  const code = `01${DRESSING}10W5501${SEPARATOR}17200131`
  await bench(page, 'scan', code)
  await answer(page, 'Scanned item is expired', 'No')
  await bench(page, 'scan', code)
  await answer(page, 'Scanned item is expired', 'Yes')
  // With askTopUpLocation off, the location is asked for here, once the component is accepted, and
  // not when the kit opens.
  await expect(exactText(page, 'Topup Location')).toBeVisible()
  await typeCode(page, 'enter a code', 'A-02-01')
  await expectCount(page, DRESSING, '1/5')
  await expect(exactText(page, 'Expiration date - 31/01/2020')).toHaveCSS('color', 'rgb(222, 24, 24)')
  expect((await sandbox.requests('product/out')).map(({ body }) => body.locationId)).toEqual([idOf('A-02-01')])
  expect(await quantityOf(sandbox, DRESSING, 'A-02-01')).toBe(174)
})

test('the form books a quantity up to what the kit needs, of the variant that lies there', async ({
  page,
  sandbox,
}) => {
  await openKits(page, sandbox, { isCapped: true })
  const { items } = await sandbox.data()
  const mandatoryFields = [{ name: 'batchNumber', mandatoryField: true }]
  await sandbox.patch({
    items: items.map((item: { tag: string }) => (item.tag === GLOVES ? { ...item, mandatoryFields } : item)),
  })
  await openBagAt(page, 'A-03-01')
  await press(page, 'Top-Up')
  await press(page, 'enter a component with a quantity')
  await expect(exactText(page, 'Scan Component')).toBeVisible()
  await bench(page, 'scan', 'BOLT-M8')
  // The form takes a foreign component at first and rejects it once the location is given.
  await expect(exactText(page, 'Scan Location')).toBeVisible()
  await bench(page, 'scan', GLOVES) // the next component, too early
  await answer(page, 'Please enter or scan a valid location')
  await typeCode(page, 'Enter Manually', 'A-01-02')
  await answer(page, 'not a component of this kit')
  await press(page, 'clear Kit: BOLT-M8')
  await bench(page, 'scan', GLOVES)
  await expect(exactText(page, 'Available Quantity: 600')).toBeVisible()

  const quantity = page.getByRole('textbox', { name: 'quantity' })
  await quantity.fill('0')
  await quantity.blur()
  await expect(quantity).toHaveValue('1')
  await quantity.fill('8')
  // A fraction is not taken, so the field keeps its last whole number.
  await quantity.fill('2.5')
  await expect(quantity).toHaveValue('8')
  await press(page, 'next')
  // The bag holds 4 of 10, so of the 8 entered 6 are offered, and the shelf goes from 600 to 594.
  await answer(page, 'Do you want to add 6 (max allowed)', 'Yes')
  await expectCount(page, GLOVES, '10/10')
  expect(await quantityOf(sandbox, GLOVES, 'A-01-02')).toBe(594)
  expect(await sandbox.bodies('inventorykit/topUp/*')).toMatchObject([{ quantity: 6, batchNumber: 'N2504' }])
  await bench(page, 'scan', GLOVES)
  await answer(page, 'Maximum amount already reached')

  await press(page, 'clear Mode: Top-Up')
  await press(page, 'Consume')
  await bench(page, 'scan', GLOVES)
  // The scanned code names no batch, which this test made mandatory, so one is picked from a list.
  await page.getByRole('radio').filter({ hasText: 'N2504' }).first().click()
  await press(page, 'Enter')
  await expectCount(page, GLOVES, '9/10')
  // Index 1 is the consumption; index 0 is the top-up of 6.
  expect((await sandbox.requests('inventorykit/topUp/*'))[1]?.body).toMatchObject({
    quantity: -1,
    batchNumber: 'N2504',
  })
})

test('a refused change gives the stock back, an unanswered one loads the kit again', async ({ page, sandbox }) => {
  await openKits(page, sandbox)
  await openBagAt(page, 'A-02-01')
  await press(page, 'Top-Up')
  const code = `01${DRESSING}10W5501`

  await sandbox.answer({ path: 'inventorykit/topUp/*', status: 400, body: 'The kit is sealed' })
  // The second scan comes while the first is under way.
  await page.evaluate((text) => {
    // Both scans run in one page task, so the app has no turn of its own between them. The single
    // product/out below shows that the second took nothing from stock.
    for (const scanned of [text, text]) (window as any).deviceBench.scan(scanned)
  }, code)
  await answer(page, 'The kit is sealed')
  expect(await sandbox.requests('product/out')).toHaveLength(1)
  expect(await quantityOf(sandbox, DRESSING, 'A-02-01')).toBe(175)

  // A dropped reply leaves open whether the kit was changed, so the unit is not given back: the
  // stock stays at 174 although the reloaded kit shows 0/5.
  await sandbox.answer({ path: 'inventorykit/topUp/*', drop: true, times: 0 })
  await bench(page, 'scan', code)
  await answer(page, 'this change may have been booked')
  // The first load came from opening the bag, the second follows the lost reply.
  await expect.poll(() => sandbox.requests('inventorykit/getKitComponentsforKitVariant/*')).toHaveLength(2)
  await expectCount(page, DRESSING, '0/5')
  expect(await quantityOf(sandbox, DRESSING, 'A-02-01')).toBe(174)
})

test('kit, location and component come by camera; a sign-out in mid-booking asks, and tells what is left', async ({
  page,
  sandbox,
}) => {
  await openKits(page, sandbox)
  await film(page, `01${BAG}21BAG-301`)
  await expect(exactText(page, 'Topup Location')).toBeVisible()
  await film(page, 'A-02-01')
  await press(page, 'Top-Up')
  await expectCount(page, DRESSING, '0/5')
  await film(page, DRESSING)
  await expectCount(page, DRESSING, '1/5')

  // The long delay keeps the booking open past the sign-out.
  await sandbox.answer({ path: 'inventorykit/topUp/*', delay: 30_000, status: 504 })
  await bench(page, 'scan', DRESSING)
  // Two units are out by now, which takes 175 down to 173, but just the first is confirmed in the
  // kit.
  await expect.poll(() => quantityOf(sandbox, DRESSING, 'A-02-01')).toBe(173)
  await press(page, 'menu')
  await press(page, 'Logout')
  await answer(page, 'A booking is still under way', 'Yes')
  await answer(page, '1 × Wound dressing 10 × 10 cm was taken out of A-02-01')
  await signIn(page, accounts.vera)
  await expect(page.getByRole('alertdialog')).toBeHidden()
  // One request for each scan, so signing in again did not repeat the open booking.
  expect(await sandbox.requests('inventorykit/topUp/*')).toHaveLength(2)
  expect(await quantityOf(sandbox, DRESSING, 'A-02-01')).toBe(173)
})
