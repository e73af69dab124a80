/*
 * Follows deliveries from the list through their pallets and lines down to the single scan, with
 * its flags. A scan on an open pallet becomes a post to the service; in box mode an enquiry goes
 * first, and the booking follows when the number of boxes is submitted. The tests compare the
 * line's count on the screen with the sandbox's own data and its log of requests. Failures are
 * scripted in the sandbox or made in the browser by holding or cutting a request, and have to be
 * set up before the scan they are meant for.
 */
import type { Page, Route } from '@playwright/test'
import { gtin } from '../sandbox/seed/codes'
import {
  answer,
  bench,
  button,
  expect,
  film,
  hold,
  loseReply,
  openApp,
  press,
  quantityOf,
  type SandboxClient,
  scan,
  shown,
  test,
  text,
  typeCode,
} from './fixtures'

const DELIVERY = 'DN-88021'
const SCANS = 'orders-in-items/scanned-orders'
const FLAGS = 'orders-in-items/flag-update-scanned'
/** On PAL-3301, in boxes of 100: 400 of the first, 200 of the second. */
const [GLOVES_M, GLOVES_L] = ['GLV-M', 'GLV-L']
/** On PAL-3303: 36. */
const WIPES = 'C-0080'

/**
 * Matches by part of the row's text, so the id must not occur in another row.
 */
const pallet = (page: Page, id: string) => shown(page, 'pallet-row').filter({ hasText: id })
const line = (page: Page, sku: string) => shown(page, 'pallet-line').filter({ hasText: sku })
const toggleBoxMode = (page: Page) => page.getByRole('switch', { name: 'Box mode' }).click()

/**
 * The service's own record of the line, to set against what the screen says. Unknown codes give
 * undefined.
 */
const storedLine = async (sandbox: SandboxClient, sku: string) =>
  (await sandbox.data()).palletLines.find(({ SKU }: { SKU: string }) => SKU === sku)

async function openDelivery(page: Page) {
  await press(page, 'Orders in')
  await shown(page, 'order-card').filter({ hasText: DELIVERY }).click()
}

/**
 * Returns only when a line is shown, because goods scanned before the lines have loaded are turned
 * away. It cannot be used where loading is meant to fail.
 */
async function openPallet(page: Page, id: string) {
  await pallet(page, id).click()
  await expect(shown(page, 'pallet-line').first()).toBeVisible()
}

/**
 * Checks the code first, since scans queue up and the sheet might still be showing the one before.
 * The count is in boxes: 4 of GLV-M in boxes of 100 make 400 pieces.
 */
async function countBoxes(page: Page, code: string, count: number) {
  await expect(shown(page, 'box-mode')).toContainText(code)
  await shown(page, 'box-mode-count').fill(`${count}`)
  await shown(page, 'box-mode-submit').click()
}

test('a delivery is received pallet by pallet, in boxes and singly, put away and closed', async ({ app, sandbox }) => {
  await openDelivery(app)
  await expect(text(app, '0/684 (0%)')).toBeVisible()
  // Pallet IDs are matched with their case, so the small letters find nothing.
  await scan(app, 'pal-3301')
  await answer(app, 'pal-3301\n\nPallet ID not found')
  await scan(app, 'PAL-3301')
  await expect(line(app, GLOVES_M)).toContainText('0/400')

  await toggleBoxMode(app)
  await scan(app, GLOVES_M)
  await expect(shown(app, 'box-mode')).toBeVisible()
  await scan(app, GLOVES_L) // waits its turn
  await countBoxes(app, GLOVES_M, 4)
  await expect(shown(app, 'box-mode')).toContainText(GLOVES_L)
  // Going back drops the waiting scan of GLV-L without booking it, which is why it is scanned
  // again below.
  await bench(app, 'back')
  await expect(shown(app, 'box-mode')).toBeHidden()
  await expect(line(app, GLOVES_M)).toContainText('400/400')
  // One full line is not enough: GLV-L still stands at 0/200, and the pallet can be put away only
  // when both are complete.
  await expect(button(app, 'Put Away')).toBeHidden()
  await scan(app, GLOVES_L)
  await countBoxes(app, GLOVES_L, 2)

  const inStock = await quantityOf(sandbox, gtin(101), 'A-03-03')
  await press(app, 'Put Away')
  await expect(text(app, 'Scan Location').first()).toBeVisible()
  await scan(app, 'A-03-03')
  await press(app, 'next')
  await expect(line(app, GLOVES_L)).toContainText('200/200')
  // Stock is kept in pieces: 4 boxes of 100 raise it by 400.
  expect(await quantityOf(sandbox, gtin(101), 'A-03-03')).toBe(inStock + 400)
  await press(app, 'Done')
  // The complete pallet has moved to the end. The list reuses its rows, so only their places tell the order.
  const topOf = async (id: string) => (await pallet(app, id).boundingBox())?.y ?? Number.NaN
  // Polled, since the rows may still be moving. A row without a box gives NaN, and any comparison
  // with NaN is false, so the poll goes on.
  await expect.poll(async () => (await topOf('PAL-3301')) > (await topOf('PAL-3303'))).toBe(true)

  await openPallet(app, 'PAL-3303')
  // Makes the list of lines slow to load, so that the burst below is counted correctly even if a
  // reload is still under way.
  await sandbox.answer({ path: 'orders-in-items/getProductListOnEachPalletId/*', delay: 400 })
  // The foreign code in the middle must not stop the scans behind it: three of the four are
  // counted.
  await scan(app, WIPES, 'BOLT-M8', WIPES, WIPES)
  await answer(app, 'BOLT-M8\n\nNot on pallet')
  await expect(line(app, WIPES)).toContainText('3/36')
  await typeCode(app, 'enter a code', WIPES)
  await expect(line(app, WIPES)).toContainText('4/36')
  await bench(app, 'back')
  // 400 and 200 pieces from the boxes and 4 single ones make 604; 604 of 684 is 88.3 per cent,
  // shown as 88.
  await expect(text(app, '604/684 (88%)')).toBeVisible()

  await press(app, 'Close Order')
  await press(app, 'Yes')
  await expect(button(app, 'Close Order')).toBeHidden()
  await openPallet(app, 'PAL-3303')
  // A closed delivery can still be looked into, but its pallets no longer offer box mode.
  await expect(app.getByRole('switch', { name: 'Box mode' })).toBeHidden()
  expect((await sandbox.data()).deliveries[0]).toMatchObject({ deliveryNumber: DELIVERY, status: 'PARTLY_COMPLETE' })
  // Leaves out the enquiries of box mode, which carry defaultQuantity in the query. What remains
  // are the bookings, with 2 and 4 as numbers of boxes, and the one post for BOLT-M8 that the
  // service refused.
  const recorded = (await sandbox.requests(SCANS)).filter(({ query }) => !query.defaultQuantity)
  // Sorted, since the scans of a burst arrive in any order.
  expect(recorded.map(({ body }) => [body.tag, body.quantity, body.PickDefaultQuantityKey]).sort()).toEqual([
    ...['BOLT-M8', WIPES, WIPES, WIPES, WIPES].map((tag) => [tag, 1, undefined]),
    [GLOVES_L, 2, 'defaultQuantity'],
    [GLOVES_M, 4, 'defaultQuantity'],
  ])
})

test('a scan is flagged as an exception and keeps its time; the flag is removed again', async ({ app, sandbox }) => {
  await openDelivery(app)
  await openPallet(app, 'PAL-3303')
  await scan(app, WIPES, WIPES)
  await expect(line(app, WIPES)).toContainText('2/36')
  // Kept from before the flagging, so that the scans can be compared field by field afterwards.
  const [first, second] = (await storedLine(sandbox, WIPES)).scannedInfo
  await line(app, WIPES).click()
  await expect(text(app, 'Pallet ID PAL-3303')).toBeVisible()
  await expect(button(app, 'Select Flag')).toBeDisabled()

  const row = shown(app, 'pallet-scan').nth(1)
  // The button is held down for 900 ms, as a scan is selected by a long press.
  const select = () => row.click({ delay: 900 })
  async function flagAsDamaged() {
    await press(app, 'Select Flag')
    await app.getByRole('radio', { name: 'Damaged' }).click()
    await shown(app, 'flag-sheet').getByRole('button', { name: 'Select Flag' }).click()
  }
  await select()
  // Fails once only. The selection outlives the failure, so the second attempt needs no new long
  // press.
  await sandbox.answer({ path: FLAGS, status: 500, body: 'Service down' })
  await flagAsDamaged()
  await answer(app, 'Service down')
  await expect(shown(app, 'flag-sheet')).toBeHidden()
  await expect(row.getByLabel('Damaged')).toBeHidden()
  await flagAsDamaged()
  await expect(row.getByLabel('Damaged')).toBeVisible()
  const damaged = { flagColourCode: '#dc2626', flagColourId: 'label-damaged', flagName: 'Damaged' }
  // All stored fields of the second scan are expected again beside the flag, so a new time would
  // fail here.
  expect((await storedLine(sandbox, WIPES)).scannedInfo).toMatchObject([
    first,
    { ...second, hasScannedException: damaged },
  ])

  await press(app, 'Done')
  await line(app, WIPES).getByLabel('Damaged').click()
  await select()
  await press(app, 'Remove Flag')
  await expect(row.getByLabel('Damaged')).toBeHidden()
  expect((await storedLine(sandbox, WIPES)).scannedInfo).toMatchObject([first, second])
})

test('a scanned number opens the delivery that has exactly it, and failures are told', async ({ app, sandbox }) => {
  const LIST = 'orders-in/getOrderInList'
  await sandbox.answer({ path: LIST, status: 500 })
  await press(app, 'Orders in')
  await press(app, 'Retry')
  await expect(shown(app, 'order-card')).toHaveCount(3)
  await scan(app, 'DN-1')
  await answer(app, 'DN-1 delivery not found!')

  const [wanted, other] = (await sandbox.data()).deliveries
  // The wanted delivery is put second, so an app that simply opened the first result would land in
  // the wrong one.
  await sandbox.answer({ path: LIST, body: { data: [other, wanted], metadata: { total: 2 } } })
  // A failure told in the body under a good status must lead to Retry just as a 500 does.
  await sandbox.answer({ path: 'orders-in-items/getOrderInItemList/*', body: { success: false } })
  await scan(app, DELIVERY)
  await press(app, 'Retry')
  await press(app, 'Close Order')
  await press(app, 'Yes')
  await answer(app, 'Nothing received')

  await sandbox.answer({ path: 'orders-in-items/getProductListOnEachPalletId/*', status: 500 })
  // Pressed directly, since openPallet would wait for lines that do not come before the retry.
  await pallet(app, 'PAL-3303').click()
  await press(app, 'Retry')
  await expect(line(app, WIPES)).toContainText('0/36')
})

test('no scan is recorded twice or lost unsaid', async ({ app, sandbox }) => {
  // Keeps the delivery's items back for a second, so the goods are scanned before the app can
  // place them.
  await sandbox.answer({ path: 'orders-in-items/getOrderInItemList/*', delay: 1000 })
  await openDelivery(app)
  await scan(app, 'PAL-3303', WIPES)
  await expect(text(app, `${WIPES} was not added. Wait a moment and scan it again.`)).toBeVisible()
  await expect(line(app, WIPES)).toContainText('0/36')
  // The service books this scan and only its reply is lost, so the line goes on to 1/36 although
  // the app cannot say for sure.
  await loseReply(app, `**/${SCANS}`)
  await scan(app, WIPES)
  await answer(app, 'may have been booked')
  await expect(line(app, WIPES)).toContainText('1/36')
  // After an uncertain booking the same code is not posted until the user agrees. Cancel leaves
  // the count at 1.
  await scan(app, WIPES)
  await answer(app, 'could book them twice', 'Cancel')

  // Enquiries that name no pack: one accepted, one refused.
  await toggleBoxMode(app)
  await sandbox.answer({ path: SCANS, body: { data: { success: true } } })
  await scan(app, WIPES, 'BOLT-M8')
  await answer(app, 'Not on pallet')
  // Three posts in all: the booking whose reply was lost, then two enquiries. The cancelled scan
  // sent nothing.
  expect((await sandbox.requests(SCANS)).map(({ query }) => query.defaultQuantity)).toEqual([undefined, 'true', 'true'])

  // The user leaves before the sheet can ask.
  const release = await hold(app, /scanned-orders/)
  await scan(app, WIPES)
  await bench(app, 'back')
  await expect(pallet(app, 'PAL-3303')).toBeVisible()
  release()
  await answer(app, `Pallet ID PAL-3303\n\n${WIPES}\n\nNot received`)
  expect((await storedLine(sandbox, WIPES)).totalReceivedQty).toBe(1)
})

test('a post that hangs holds up no later scan, and each lost reply is asked about', async ({ app, sandbox }) => {
  await openDelivery(app)
  await openPallet(app, 'PAL-3301')
  const stuck: Route[] = []
  // Holds the first two posts and lets later ones through. The void drops the number that push
  // returns.
  await app.route(`**/${SCANS}`, (route) => (stuck.length < 2 ? void stuck.push(route) : route.continue()))
  await scan(app, GLOVES_M, GLOVES_M)
  await expect.poll(() => stuck.length).toBe(2)
  await scan(app, GLOVES_L)
  await expect(line(app, GLOVES_L)).toContainText('1/200')

  for (const route of stuck) {
    // Fetching carries the post to the service, and aborting hides the reply from the app: booked,
    // but not known to be.
    await route.fetch()
    await route.abort()
    await answer(app, GLOVES_M)
  }
  await scan(app, GLOVES_M, GLOVES_M)
  await answer(app, 'could book them twice', 'Cancel')
  await answer(app, 'could book them twice', 'Save')
  // Two posts were booked unseen, one repeat was cancelled and one saved, which makes 3.
  await expect(line(app, GLOVES_M)).toContainText('3/400')
  expect((await storedLine(sandbox, GLOVES_M)).totalReceivedQty).toBe(3)
})

test('the tenant with hexadecimal codes scans its way to the goods, and uses the camera', async ({ page, sandbox }) => {
  // Writes the bytes of a code in hexadecimal behind a fixed prefix: DN-1 becomes XHEX444e2d31.
  const hex = (code: string) => `XHEX${Buffer.from(code).toString('hex')}`
  const { users } = await sandbox.data()
  await sandbox.patch({
    users: users.map((user: object) => ({ ...user, tenantId: 'plome' })),
    tenantNames: { plome: 'Plome' },
  })
  await openApp(page, sandbox)
  await press(page, 'Orders in')
  await expect(shown(page, 'order-card')).toHaveCount(3)
  await scan(page, hex('DN-1'))
  await answer(page, 'DN-1 delivery not found!')
  await scan(page, hex(DELIVERY))
  await expect(pallet(page, 'PAL-3303')).toBeVisible()
  await scan(page, hex(DELIVERY)) // the trigger pulled twice
  // Gives a wrong reaction to the second pull time to show before the pallet is scanned.
  await page.waitForTimeout(300)
  await scan(page, hex('PAL-3303'))
  await expect(line(page, WIPES)).toBeVisible()
  await scan(page, hex(WIPES))
  await expect(line(page, WIPES)).toContainText('1/36')

  await film(page, WIPES)
  // Waits for the count of 2 before opening the line, so the camera's scan is certain to be in the
  // list.
  await line(page, WIPES).filter({ hasText: '2/36' }).click()
  await expect(shown(page, 'pallet-scan')).toHaveCount(2)
  await press(page, 'Done')
  await expect(line(page, WIPES)).toBeVisible()
  // The posts carry the plain code, whether it came in hexadecimal or through the camera.
  expect((await sandbox.requests(SCANS)).map(({ body }) => body.tag)).toEqual([WIPES, WIPES])
})

test('the deliveries are filtered, sorted and searched', async ({ app, sandbox }) => {
  const cards = shown(app, 'order-card')
  await press(app, 'Orders in')
  await press(app, 'Filter')
  await app.getByRole('radio', { name: 'Status: Pending' }).click()
  await expect(cards).toHaveCount(2)
  await press(app, 'Sort')
  await text(app, 'Last update date').click()
  await press(app, 'Search')
  await app.getByRole('textbox').filter({ visible: true }).fill('Ferro')
  await app.keyboard.press('Enter')
  // A list with one pattern also demands that exactly one card is left.
  await expect(cards).toHaveText([/DN-88022/])
  // The last request must hold filter, sorting and search together, so none of them may reset the
  // others. No further parameter is allowed.
  expect((await sandbox.requests('orders-in/getOrderInList')).at(-1)?.query).toEqual({
    limit: '25',
    offset: '0',
    search: 'Ferro',
    sort: 'updatedAt',
    order: '1',
    filters: '{"status":"PENDING"}',
  })
})
