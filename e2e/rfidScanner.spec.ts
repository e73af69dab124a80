import type { Page } from '@playwright/test'
import type { StockVariant } from '../sandbox/data'
import { gtin, sgtin96, tidOf } from '../sandbox/seed/codes'
import type { Process } from '../src/constants/records'
import { bench, connectReader, expect, openScreen, test } from './fixtures'
import { closeStockCheck, joinStockCheck } from './stockCheckSteps'

const gloves = gtin(101)
const pump = gtin(113)
const tagOf = (code: string, serial: number) => ({ data: sgtin96(code, serial), tid: tidOf(serial) })
const pumps = [70211, 70212, 70213].map((serial) => tagOf(pump, serial))

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true })
const title = (page: Page, text: string) =>
  expect(page.getByRole('heading', { name: text, exact: true }).filter({ visible: true })).toBeVisible()

/** Opens the list for goods, which no tile does, and connects a reader on the way that the app offers. */
async function open(page: Page, params: object) {
  await openScreen(page, 'RFIDScanner', params)
  const question = page.getByRole('alertdialog', { name: 'RFID device is not connected' })
  await question.getByRole('button', { name: 'Settings' }).click()
  await connectReader(page)
  await bench(page, 'back')
  await expect(button(page, 'Activate')).toBeVisible()
}

test('goods in: a burst of tags becomes rows, is looked up once and booked tag by tag', async ({ app, sandbox }) => {
  await open(app, { title: 'Goods In', name: 'goods-in', captureLocation: true, locationName: 'A-03-03' })
  await title(app, 'Goods In')
  await bench(app, 'trigger', 'down')
  await expect(button(app, 'Deactivate')).toBeVisible()
  const unknown = tagOf(gtin(999), 1)
  await bench(app, 'readTags', [tagOf(gloves, 1), tagOf(gloves, 2), unknown, ...pumps])
  await bench(app, 'readTags', [tagOf(gloves, 3)])
  await bench(app, 'trigger', 'up')
  await title(app, '7 ITEMS')
  await expect(app.getByText('Nitrile gloves, powder-free, size M')).toBeVisible()
  await expect(app.getByText('Item not found')).toHaveCount(1)
  expect(await sandbox.requests('inventory/itemByTag')).toMatchObject([{ body: { tag: [gloves, gtin(999), pump] } }])

  await button(app, 'Enter').click()
  await expect(app.getByTestId('home-menu')).toBeVisible()
  const lying = async () => {
    const { variants } = await sandbox.data()
    return variants.filter((one: StockVariant) => one.locationName === 'A-03-03' && one.variantStatus === 'ACTIVE')
  }
  await expect.poll(async () => (await lying()).length).toBe(7)
  const { data: epc, tid } = tagOf(gloves, 2)
  expect(await lying()).toContainEqual(expect.objectContaining({ quantity: 1, serialNumber: '2', epc, tid }))
})

test('goods out: a removed row can be read again, and a retry sends only what failed', async ({ app, sandbox }) => {
  await open(app, { title: 'Goods out', name: 'goods-out' })
  await bench(app, 'readTags', pumps)
  await title(app, '3 ITEMS')
  await button(app, `Delete ${pump}`).click()
  await title(app, 'Goods out')
  await bench(app, 'readTags', pumps)
  await title(app, '3 ITEMS')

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
  expect(taken).toHaveLength(4)
  expect(new Set(taken)).toEqual(new Set(['70211', '70212', '70213']))
  const { variants } = await sandbox.data()
  const left = variants.filter((one: StockVariant) => one.inventoryId === `item-${pump}` && one.quantity > 0)
  expect(left.map((one: StockVariant) => one.serialNumber)).toEqual(['70214'])
})

test('stock check: joined from the menu, each unit is counted once at the location, then it is closed', async ({
  app,
  sandbox,
}) => {
  const { application, stockChecks } = await sandbox.data()
  const processes = application.processes.map((one: Process) =>
    one.name === 'stock-check' ? { ...one, scanType: 'rfid' } : one,
  )
  await sandbox.patch({ application: { processes } })
  await app.reload()
  const { _id: stockCheckId, name } = stockChecks[0]
  await button(app, 'Stock check').click()
  await joinStockCheck(app, name)
  await expect(app.getByRole('heading', { name: 'Scan Location' })).toBeVisible()
  await bench(app, 'scan', 'B-01-01')
  await app.getByRole('alertdialog').getByRole('button', { name: 'Settings' }).click()
  await connectReader(app)
  await bench(app, 'back')
  await expect(app.getByText('Location: B-01-01')).toBeVisible()

  await bench(app, 'readTags', pumps.slice(0, 2))
  await button(app, 'Enter').click()
  await expect(app.getByText('Success')).toBeVisible()
  await expect(button(app, 'Enter')).toBeDisabled()
  await bench(app, 'readTags', pumps)
  await button(app, 'Enter').click()
  const count = (...serials: string[]) => ({
    stockCheckId,
    locationTag: 'B-01-01',
    stockCheckItems: [
      { tag: pump, itemId: `item-${pump}`, products: serials.map((serialNumber) => ({ serialNumber })) },
    ],
  })
  await expect.poll(async () => (await sandbox.data()).stockCheckReadings).toHaveLength(2)
  const { stockCheckReadings } = await sandbox.data()
  expect(stockCheckReadings).toMatchObject([count('70211', '70212'), count('70213')])

  await bench(app, 'back')
  await app.getByRole('alertdialog').getByRole('button', { name: 'Exit' }).click()
  await button(app, 'Stock check').click()
  await closeStockCheck(app, name)
  expect((await sandbox.data()).stockChecks[0].users).toContainEqual({ user: { _id: 'user-ana' }, isComplete: true })
})
