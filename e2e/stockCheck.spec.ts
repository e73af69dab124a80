/*
 * Counts stock in lists of scanned codes, both in a stock check and in the generic list for goods
 * in and out, and compares the sandbox's data with what was scanned. Failures are prepared in the
 * sandbox just before the step they are meant to hit. The steps for joining, capturing a location
 * and closing are shared by the online and the offline test.
 */
import type { Page } from '@playwright/test'
import { elementString, gtin } from '../sandbox/seed/codes'
import {
  answer,
  bench,
  button,
  exactText,
  expect,
  openApp,
  openScreen,
  quantityOf,
  scanAtHub,
  scanInTurn,
  stockOf,
  test,
} from './fixtures'
import {
  captureLocation,
  closeStockCheck,
  endAppAfterClose,
  joinStockCheck,
  loseNextReply,
  stockCheckRow,
} from './stockCheckSteps'

/**
 * The tests read this stock check as stockChecks[1], so its name and its position in the sandbox's
 * list belong together.
 */
const CHECK = 'Cold store, monthly'
const closedByAna = [{ user: { _id: 'user-ana' }, isComplete: true }]

/**
 * The name goes into the pattern as it is, so one with a dot or bracket would need escaping.
 */
const quantity = (page: Page, name: string) => page.getByRole('textbox', { name: new RegExp(`^quantity, .*${name}`) })

async function typeCode(page: Page, code: string) {
  await button(page, 'enter a code').click()
  // Leaves out the quantity fields, whose names begin with that word, so that the visible field
  // for the code remains.
  const field = page.getByRole('textbox', { name: /^(?!quantity)/ }).filter({ visible: true })
  await field.fill(code)
  await field.press('Enter')
}

test('online: join, count a location once through a failed look-up and a lost reply, close', async ({
  page: app,
  sandbox,
}) => {
  await sandbox.patch({ application: { itemDetailsRequired: false } })
  await openApp(app, sandbox)
  await button(app, 'Stock check').click()
  await expect(stockCheckRow(app, 'Workshop, yearly')).toBeDisabled()
  await joinStockCheck(app, CHECK)
  await captureLocation(app, 'A-03-03')

  await scanInTurn(app, 'NUT-M8', 'NUT-M8')
  await expect(exactText(app, '2 Items')).toBeVisible()
  await sandbox.answer({ path: 'inventory/item', status: 500, body: 'Busy' })
  await scanInTurn(app, 'WASHER-M8')
  await answer(app, 'WASHER-M8')
  await typeCode(app, 'NEW-1')
  await expect(exactText(app, 'Item not found')).toBeVisible()
  await quantity(app, 'NEW-1').fill('3')
  // Thirteen digits are not taken as a quantity: 2 nuts and 3 of NEW-1 make 5, and the failed
  // washer adds nothing.
  await quantity(app, 'NEW-1').fill('4006381333931')
  await expect(exactText(app, '5 Items')).toBeVisible()
  await bench(app, 'back')
  await answer(app, 'leave this Stock Check', 'No')

  await loseNextReply(app)
  // The delay keeps the look-up open while Enter is pressed; the code must be sent with its batch
  // all the same.
  await sandbox.answer({ method: 'GET', path: 'inventory/item', delay: 800 })
  await scanInTurn(app, elementString(gtin(103), { batchNumber: 'B7' }))
  await button(app, 'Enter').click()
  await answer(app, 'may have arrived')
  // The first reading was booked although its reply was lost. The next one carries this nut alone,
  // so no part of the first is sent twice.
  await scanInTurn(app, 'NUT-M8')
  await expect(exactText(app, 'Item not found')).toHaveCount(0)
  await button(app, 'Enter').click()
  await button(app, 'Done').click()
  await closeStockCheck(app, CHECK)

  const { stockCheckReadings, stockChecks, locations } = await sandbox.data()
  // Each product object is one counted piece, so an empty object still counts: the length of the
  // list has to match.
  expect(stockCheckReadings).toMatchObject([
    {
      stockCheckId: stockChecks[1]._id,
      locationId: locations.find(({ name }: { name: string }) => name === 'A-03-03')._id,
      stockCheckItems: [
        { tag: 'NUT-M8', itemId: 'item-nut-m8', products: [{}, {}] },
        { tag: 'NEW-1', itemId: expect.any(String), products: [{}, {}, {}] },
        { tag: gtin(103), products: [{ batchNumber: 'B7' }] },
      ],
    },
    { stockCheckItems: [{ tag: 'NUT-M8', products: [{}] }] },
  ])
  expect(stockChecks[1].users).toEqual(closedByAna)
  // NEW-1 alone becomes an item; the failed look-up must not create one for WASHER-M8.
  expect((await sandbox.requests('inventory/item')).filter(({ method }) => method === 'POST')).toHaveLength(1)
})

test('offline: join, count and close wait on the device, and go out in that order after a restart', async ({
  app,
  sandbox,
}) => {
  await button(app, 'Stock check').click()
  await expect(stockCheckRow(app, CHECK)).toBeVisible()
  await app.context().setOffline(true)
  await expect(exactText(app, 'Offline Mode')).toBeVisible()
  await joinStockCheck(app, CHECK)
  await stockCheckRow(app, CHECK).click()
  await captureLocation(app, 'A-03-03')
  await expect(exactText(app, 'Scanning in Offline Mode')).toBeVisible()
  // XHEX414243 is sent as ABC, hex 41, 42 and 43 being those letters. Five scans give 5 items,
  // NUT-M8 counting twice.
  await scanInTurn(app, 'NUT-M8', '300', 'XHEX414243', 'NUT-M8', '20')
  await expect(exactText(app, '5 Items')).toBeVisible()
  await expect(exactText(app, 'Item not found')).toHaveCount(0)
  await button(app, 'Enter').click()
  await closeStockCheck(app, CHECK)

  // The app ends before the connection is back.
  await endAppAfterClose(app)
  const sent = async () => (await sandbox.requests('stockcheck/*')).filter(({ method }) => method !== 'GET')
  expect(await sent()).toEqual([])
  await app.context().setOffline(false)
  await app.goto(`${sandbox.url}/app/`)
  // Closing is the last request, so once it shows, the join and the reading have gone out too.
  await expect.poll(async () => (await sandbox.data()).stockChecks[1].users, { timeout: 20_000 }).toEqual(closedByAna)

  const id = (await sandbox.data()).stockChecks[1]._id
  const requests = await sent()
  expect(requests.map(({ path }) => path)).toEqual(
    [`join/${id}`, id, `user/status/${id}`].map((end) => `stockcheck/${end}`),
  )
  // The order is that of JavaScript object keys: whole numbers first and rising, 20 then 300, then
  // the others as first scanned.
  expect(requests[1]!.body).toEqual({
    locationTag: 'A-03-03',
    stockCheckItems: [
      { tag: '20', products: [{}] },
      { tag: '300', products: [{}] },
      { tag: 'NUT-M8', products: [{}, {}] },
      { tag: 'ABC', products: [{}] },
    ],
  })
})

test('the generic list books goods in at its location, and sends again only what was refused', async ({
  page: app,
  sandbox,
}) => {
  await sandbox.patch({ application: { itemDetailsRequired: false } })
  await openApp(app, sandbox)
  await openScreen(app, 'PosBatchScan', { title: 'Goods In', name: 'goods-in', captureLocation: true })
  await scanAtHub(app, 'Z-09-09')
  await expect(exactText(app, 'Location: Z-09-09')).toBeVisible()
  await scanInTurn(app, ...['P1', 'P2'].map((serialNumber) => elementString(gtin(113), { serialNumber })), 'NEW-2')
  await typeCode(app, 'NUT-M8')
  // An emptied quantity is back at 1 after the next field has been filled.
  await quantity(app, 'NUT-M8').fill('')
  await quantity(app, 'NEW-2').fill('4')
  await expect(quantity(app, 'NUT-M8')).toHaveValue('1')

  await sandbox.answer({ path: 'product/create', body: 'The shelf is locked' })
  await button(app, 'Enter').click()
  await answer(app, 'The shelf is locked')
  await button(app, 'Enter').click()
  await expect(button(app, 'Done')).toBeVisible()
  // Four entries are sent, one is refused, and the second Enter sends that one again: 4 + 1 = 5.
  expect(await sandbox.requests('product/create')).toHaveLength(5)
  expect(await quantityOf(sandbox, 'NUT-M8', 'Z-09-09')).toBe(1)
  expect((await stockOf(sandbox, gtin(113), 'Z-09-09')).map(({ serialNumber }) => serialNumber).sort()).toEqual([
    'P1',
    'P2',
  ])
  const { variants } = await sandbox.data()
  expect(variants).toContainEqual(expect.objectContaining({ locationName: 'Z-09-09', quantity: 4 }))
})

test('the generic list takes goods out, leaves out an unknown code, and says when a reply was lost', async ({
  app,
  sandbox,
}) => {
  const before = await quantityOf(sandbox, 'NUT-M8')
  await openScreen(app, 'PosBatchScan', { title: 'Goods Out', name: 'goods-out' })
  await typeCode(app, 'NUT-M8')
  await quantity(app, 'NUT-M8').fill('24')
  await scanInTurn(app, 'NEW-3')
  // A 504 leaves open whether the goods were booked, so the app reports it as no reply.
  await sandbox.answer({ path: 'product/out', status: 504, body: 'Timed out' })
  await button(app, 'Enter').click()
  await answer(app, 'NUT-M8: No reply')
  await button(app, 'Enter').click()
  await answer(app, 'NEW-3: Item not found')
  // Both requests are for NUT-M8; NEW-3 is not sent. The 504 booked nothing, so the stock falls by
  // 24 once.
  expect(await sandbox.requests('product/out')).toHaveLength(2)
  expect(await quantityOf(sandbox, 'NUT-M8')).toBe(before - 24)
})
