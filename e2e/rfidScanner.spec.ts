/*
 * Feeds bursts of RFID tags to the app and checks the rows on the screen against what the sandbox
 * booked. The first two tests open the goods list directly through `open`, the other two go
 * through the stock check tile and share the helpers for starting and leaving a count. A reader
 * has to be connected in each test before tags are read. The recurring rule is that a unit, known
 * by its serial number, is booked once, whether it is read again, its sending failed, its reply
 * was lost or the app was restarted.
 */
import type { Page } from '@playwright/test'
import type { StockVariant } from '../sandbox/data'
import { gtin } from '../sandbox/seed/codes'
import {
  bench,
  button,
  connectReader,
  expect,
  expectHeading,
  openApp,
  openScreen,
  rfidTag,
  type SandboxClient,
  test,
} from './fixtures'
import { closeStockCheck, endAppAfterClose, joinStockCheck, loseNextReply, stockCheckRow } from './stockCheckSteps'

const gloves = gtin(101)
const pump = gtin(113)
/**
 * Three units of one item, which differ in their serial numbers alone. They make one row but are
 * booked one by one.
 */
const pumps = [70211, 70212, 70213].map((serial) => rfidTag(pump, serial))

/** Opens the list for goods, which no tile does, and connects a reader on the way that the app offers. */
async function open(page: Page, params: object) {
  // Without a reader the screen raises a question, and its Settings button leads to the device
  // list. Activate is awaited after the way back, so the tests start with a list that is ready to
  // read.
  await openScreen(page, 'RFIDScanner', params)
  const question = page.getByRole('alertdialog', { name: 'RFID device is not connected' })
  await question.getByRole('button', { name: 'Settings' }).click()
  await connectReader(page)
  await bench(page, 'back')
  await expect(button(page, 'Activate')).toBeVisible()
}

test('goods in: a burst of tags becomes rows, is looked up once and booked tag by tag', async ({ app, sandbox }) => {
  await open(app, { title: 'Goods In', name: 'goods-in', captureLocation: true, locationName: 'A-03-03' })
  await expectHeading(app, 'Goods In')
  await bench(app, 'trigger', 'down')
  await expect(button(app, 'Deactivate')).toBeVisible()
  const unknown = rfidTag(gtin(999), 1)
  // Six tags here and one in the next burst give the 7 items: three gloves, one unknown and three
  // pumps.
  await bench(app, 'readTags', [rfidTag(gloves, 1), rfidTag(gloves, 2), unknown, ...pumps])
  await bench(app, 'readTags', [rfidTag(gloves, 3)])
  await bench(app, 'trigger', 'up')
  await expectHeading(app, '7 ITEMS')
  await expect(app.getByText('Nitrile gloves, powder-free, size M')).toBeVisible()
  await expect(app.getByText('Item not found')).toHaveCount(1)
  // Seven tags hold three item codes, and these go out in a single request in the order of their
  // first reading. The third glove comes in a later burst and needs no further request.
  expect(await sandbox.requests('inventory/itemByTag')).toMatchObject([{ body: { tag: [gloves, gtin(999), pump] } }])

  await button(app, 'Enter').click()
  await expect(app.getByTestId('home-menu')).toBeVisible()
  const lying = async () => {
    const { variants } = await sandbox.data()
    return variants.filter((one: StockVariant) => one.locationName === 'A-03-03' && one.variantStatus === 'ACTIVE')
  }
  // The home screen may show before the bookings are through, so the stock is polled. The unknown
  // tag is booked too, which makes 7 and not 6.
  await expect.poll(async () => (await lying()).length).toBe(7)
  // The second glove stands for the rest: it must have a variant of its own, with its own serial
  // number, EPC and TID and a quantity of 1.
  const { data: epc, tid } = rfidTag(gloves, 2)
  expect(await lying()).toContainEqual(expect.objectContaining({ quantity: 1, serialNumber: '2', epc, tid }))
})

test('goods out: a removed row can be read again, and a retry sends only what failed', async ({ app, sandbox }) => {
  await open(app, { title: 'Goods out', name: 'goods-out' })
  await bench(app, 'readTags', pumps)
  await expectHeading(app, '3 ITEMS')
  // All three pumps go with their row, so the heading falls back to the title. Reading the same
  // tags again must bring back 3, which fails if the removed tags are still remembered as read.
  await button(app, `Delete ${pump}`).click()
  await expectHeading(app, 'Goods out')
  await bench(app, 'readTags', pumps)
  await expectHeading(app, '3 ITEMS')

  // One of the three bookings gets this answer; the other two succeed.
  await sandbox.answer({ path: 'product/out', status: 500, body: 'The warehouse is busy' })
  await button(app, 'Enter').click()
  const failure = app.getByRole('alertdialog', { name: 'Failed' })
  await expect(failure).toContainText('1 × The warehouse is busy')
  await failure.getByRole('button').click()
  await expect(app.getByText('(Failed)')).toHaveCount(1)
  await expect(app.getByText('(Success)')).toHaveCount(2)

  await button(app, 'Enter').click()
  await expect(app.getByText('(Success)')).toHaveCount(3)
  await expect(button(app, 'Enter')).toBeDisabled()
  const taken = (await sandbox.requests('product/out')).map(({ body }) => body.serialNumber)
  // Three requests at first and one for the retry make 4. That they hold just three different
  // serial numbers shows that the units already booked were not sent again.
  expect(taken).toHaveLength(4)
  expect(new Set(taken)).toEqual(new Set(['70211', '70212', '70213']))
  const { variants } = await sandbox.data()
  const left = variants.filter((one: StockVariant) => one.inventoryId === `item-${pump}` && one.quantity > 0)
  // The seed has a fourth pump, which was never read and so must be the one left in stock.
  expect(left.map((one: StockVariant) => one.serialNumber)).toEqual(['70214'])
})

/** Signs in, opens the stock checks of a tenant who counts by RFID, and gives the first. */
async function openStockChecks(app: Page, sandbox: SandboxClient) {
  const { stockChecks } = await sandbox.data()
  await sandbox.setProcess('stock-check', { scanType: 'rfid' })
  await openApp(app, sandbox)
  await button(app, 'Stock check').click()
  await expect(stockCheckRow(app, stockChecks[0].name)).toBeVisible()
  return stockChecks[0]
}

/**
 * The location has to be scanned first; the question about the missing reader comes after it. The
 * location's line shows that the count can begin.
 */
async function startCounting(app: Page, location: string) {
  await expect(app.getByRole('heading', { name: 'Scan Location' })).toBeVisible()
  await bench(app, 'scan', location)
  await app.getByRole('alertdialog').getByRole('button', { name: 'Settings' }).click()
  await connectReader(app)
  await bench(app, 'back')
  await expect(app.getByText(`Location: ${location}`)).toBeVisible()
}

/**
 * Leaving a count asks first and ends on the home screen, so the list of stock checks is opened
 * afresh before the check is closed.
 */
async function leaveAndClose(app: Page, name: string) {
  await bench(app, 'back')
  await app.getByRole('alertdialog').getByRole('button', { name: 'Exit' }).click()
  await button(app, 'Stock check').click()
  await closeStockCheck(app, name)
}

const closedByAna = { user: { _id: 'user-ana' }, isComplete: true }

test('stock check: each unit is counted once at the location, through a lost reply too, then it is closed', async ({
  page: app,
  sandbox,
}) => {
  const { _id: stockCheckId, name } = await openStockChecks(app, sandbox)
  await joinStockCheck(app, name)
  await startCounting(app, 'B-01-01')

  await bench(app, 'readTags', pumps.slice(0, 1))
  // The count reaches the service but its reply does not reach the app, so the app cannot know
  // whether the unit was booked.
  await loseNextReply(app)
  await button(app, 'Enter').click()
  await app.getByRole('alertdialog').filter({ hasText: 'may have arrived' }).getByRole('button').click()
  // The first pump is read again beside a new one. If the app sent both, the readings would hold
  // 70211 twice.
  await bench(app, 'readTags', pumps.slice(0, 2))
  await button(app, 'Enter').click()
  await expect(app.getByText('Success')).toBeVisible()
  // With nothing new to send, Enter stays disabled until a further unit is read.
  await expect(button(app, 'Enter')).toBeDisabled()
  await bench(app, 'readTags', pumps)
  await button(app, 'Enter').click()
  // Gives the reading expected for these serial numbers, all at one location and under one item.
  const count = (...serials: string[]) => ({
    stockCheckId,
    locationTag: 'B-01-01',
    stockCheckItems: [
      { tag: pump, itemId: `item-${pump}`, products: serials.map((serialNumber) => ({ serialNumber })) },
    ],
  })
  await expect.poll(async () => (await sandbox.data()).stockCheckReadings).toHaveLength(3)
  const { stockCheckReadings } = await sandbox.data()
  // Three presses of Enter that counted give three readings with one unit in each, although the
  // last two bursts held two and three tags.
  expect(stockCheckReadings).toMatchObject([count('70211'), count('70212'), count('70213')])

  await leaveAndClose(app, name)
  expect((await sandbox.data()).stockChecks[0].users).toContainEqual(closedByAna)
})

test('stock check offline: join, count and close wait on the device, and go out after a restart', async ({
  page: app,
  sandbox,
}) => {
  const { _id: stockCheckId, name } = await openStockChecks(app, sandbox)
  await app.context().setOffline(true)
  await expect(app.getByText('Offline Mode')).toBeVisible()
  await joinStockCheck(app, name)
  // Online, joining leads straight to the location. Offline the row has to be pressed once more.
  await stockCheckRow(app, name).click()
  await startCounting(app, 'B-01-01')
  await expect(app.getByText('Scanning in Offline Mode')).toBeVisible()
  await bench(app, 'readTags', pumps.slice(0, 2))
  await button(app, 'Enter').click()
  await expect(app.getByText('Success')).toBeVisible()
  await expect(button(app, 'Enter')).toBeDisabled()
  await leaveAndClose(app, name)

  // The app ends before the network is back, so whatever arrives later must have been kept on the
  // device and taken up by the new start.
  await endAppAfterClose(app)
  await app.context().setOffline(false)
  await app.goto(`${sandbox.url}/app/`)
  // The close is awaited first and the count is read straight after it, so the count must have
  // gone out by the time the check is closed.
  await expect
    .poll(async () => (await sandbox.data()).stockChecks[0].users, { timeout: 20_000 })
    .toContainEqual(closedByAna)
  const products = [{ serialNumber: '70211' }, { serialNumber: '70212' }]
  expect((await sandbox.data()).stockCheckReadings).toMatchObject([
    { stockCheckId, locationTag: 'B-01-01', stockCheckItems: [{ tag: pump, products }] },
  ])
})
