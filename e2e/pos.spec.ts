/*
 * Drives the point of sale in a browser page and checks each result on screen, and mostly also in
 * the requests and orders that the sandbox has recorded. A test opens the day sale through
 * openEvent, or goes on to a new order with startOrder, then scans, types or films codes and
 * compares the footer total. Failures are staged just before the step that meets them:
 * sandbox.answer queues a reply for a path, hold keeps a request waiting until its release is
 * called, and loseReply drops the answer. A queued reply without a times count serves one request,
 * so the retry after it reaches the normal service.
 */
import type { Page } from '@playwright/test'
import type { StoredOrder } from '../sandbox/data'
import {
  answer,
  bench,
  button,
  exactText,
  expect,
  field,
  hold,
  loseReply,
  press,
  type SandboxClient,
  scan,
  shown,
  showToCamera,
  sign,
  test,
  text,
} from './fixtures'

/**
 * Serves both to count the bookings and to queue replies for them, so one pattern has to fit both
 * uses.
 */
const ADD = 'order/order/add/v2/*'
const CABLE = 'Mains cable, hospital grade, 3 m' // 9.50
const WIPES = 'Disinfectant wipes, tub of 80' // 4.60

const quantity = (page: Page, product: string) => field(page, `quantity, ${product}`)
/**
 * Lists the signed quantities in the order they were sent. Bookings that were refused through a
 * queued reply count too, so the list shows attempts and not what the order holds.
 */
const added = async (sandbox: SandboxClient) => (await sandbox.requests(ADD)).map(({ body }) => body.quantity)

/** The footer shows the figures last, so nothing runs any more when it has them. */
const expectTotal = (page: Page, parts: number, price: string) =>
  expect(text(page, `${parts} PARTS / ${price}`)).toBeVisible()

/**
 * Reads the order afresh from the sandbox, so call it after the step under test. An unknown code
 * fails on the missing lines. Quantities are keyed by tag, and if two lines shared a tag only the
 * later one would show.
 */
async function orderAtService(sandbox: SandboxClient, code: string) {
  const { orders } = await sandbox.data()
  const order: StoredOrder = orders.find(({ orderCode }: StoredOrder) => orderCode === code)
  return { ...order, quantities: Object.fromEntries(order.lines.map((line) => [line.tag, line.quantity])) }
}

/**
 * The camera is granted before the app is used, so no permission prompt can stand in the way. The
 * sale is entered by a button named either Yes or Join, hence the pattern that takes both.
 */
async function openEvent(page: Page) {
  await page.context().grantPermissions(['camera'])
  await press(page, 'Point of sale')
  await text(page, 'Open day sale').click()
  await press(page, /^(Yes|Join)$/i)
  await expect(button(page, 'New Order')).toBeVisible()
}

async function startOrder(page: Page, kind: 'Sale' | 'Return') {
  await openEvent(page)
  await press(page, 'New Order')
  await press(page, kind)
  await expect(text(page, 'Scan Customer')).toBeVisible()
}

test('a sale is scanned, corrected, signed and confirmed', async ({ app, sandbox }) => {
  await startOrder(app, 'Sale')
  // A code of blanks is a read error and leaves the customer unset. Of the two names in the next
  // scan the first one stays.
  await scan(app, '  ')
  await answer(app, 'Barcode Read Error!')
  await scan(app, 'Cardiology ward', 'Outpatient clinic')
  await press(app, 'Enter')
  await expect(text(app, 'Customer Name: Cardiology ward')).toBeVisible()
  await expect(text(app, 'Press the scan button')).toBeVisible()

  // An unknown item is turned down before anything is booked, so it leaves no entry in the list of
  // added quantities at the end.
  await scan(app, 'NEW-4711')
  await answer(app, 'Item not found')
  await scan(app, 'CABLE-IEC')
  await expectTotal(app, 1, '9.50')
  await scan(app, 'WIPES-80')
  await expectTotal(app, 2, '14.10')

  // Under a search the only row is the order's second line.
  await press(app, 'Search')
  // The line break is typed as the Enter key and sends the search off.
  await app.keyboard.type('wipes\n')
  await expect(shown(app, 'order-line')).toHaveCount(1)
  // Filling in 5 where 1 was booked sends the difference, 4. The total becomes 9.50 + 5 x 4.60 =
  // 32.50.
  await quantity(app, WIPES).fill('5')
  await app.keyboard.press('Enter')
  await expectTotal(app, 2, '32.50')

  // Done is pressed straight from the field, and the service is slow.
  await sandbox.answer({ path: 'order/orders', delay: 500 })
  // No Enter follows, so Done itself has to get the open field booked and wait for it. The step
  // from 5 to 3 sends -2, and the next page must already show 9.50 + 3 x 4.60 = 23.30.
  await quantity(app, WIPES).fill('3')
  await press(app, 'Done')
  await expect(text(app, '2 Items / 23.30')).toBeVisible()

  // The checks come one at a time: first the name, then a drawn signature, then that the signature
  // was saved with its enter button. Pressing that button before anything is drawn does not count
  // as saving.
  await press(app, 'CONFIRM')
  await answer(app, 'Please Enter Customer Name!')
  await field(app, 'Customer Name').fill('M. Soler')
  await press(app, 'enter, Customer Signature')
  await press(app, 'CONFIRM')
  await answer(app, 'Please Enter Customer Signature!')
  await sign(app)
  await press(app, 'CONFIRM')
  await answer(app, 'Please Click Enter Button Save Customer Signature!')
  await press(app, 'enter, Customer Signature')
  // On this page a scan gets a message and books nothing, which the four entries in the list below
  // confirm.
  await scan(app, 'CABLE-IEC')
  await answer(app, 'Scanned item is not on the list!')
  await press(app, 'CONFIRM')
  await answer(app, 'Your order has been placed!')
  await expect(button(app, /POS-1003/).first()).toBeVisible()

  // One entry for each scan, then 1 to 5 as 4 and 5 to 3 as -2. The sum for the wipes is 1 + 4 - 2
  // = 3, the quantity the order must hold.
  expect(await added(sandbox)).toEqual([1, 1, 4, -2])
  // Confirming must not send a close request; the order is still expected with status 1 below.
  expect(await sandbox.requests('order/closeOrder/*')).toEqual([])
  // The sandbox would take the browser's cookie too.
  expect((await sandbox.requests('order/orders'))[0]?.headers.authorization).toMatch(/^Bearer ./)
  const order = await orderAtService(sandbox, 'POS-1003')
  expect(order).toMatchObject({ isReturn: false, customerCode: 'team-cardiology', status: '1' })
  expect(order.quantities).toEqual({ 'CABLE-IEC': 1, 'WIPES-80': 3 })
})

test('a return takes typed and filmed products back', async ({ app, sandbox }) => {
  await startOrder(app, 'Return')
  await press(app, 'Enter Manually')
  // Nothing has been filled in yet, so there is no customer to open an order for.
  await press(app, 'enter')
  await press(app, 'Enter')
  await answer(app, 'No Customer Found.', 'Ok')
  await field(app, 'Enter Barcode').fill('Outpatient clinic')
  await app.keyboard.press('Enter')
  // The first attempt to open the order is refused and the second goes through. The customer's
  // location must be created once over both, which the check on location/create at the end proves.
  await sandbox.answer({ path: 'order/addorder', body: { success: false } })
  await press(app, 'Enter')
  await answer(app, 'No New Order Created.')
  await press(app, 'Enter')

  await press(app, 'camera')
  await showToCamera(app, 'NEW-4711')
  await press(app, 'Maunal Scan')
  await expect(field(app, 'Enter Item')).toBeFocused()
  // Enter looks the item up and then moves the focus to the quantity. Without waiting for that
  // focus the digits typed next could land in the item field.
  await app.keyboard.type('CABLE-IEC\n')
  await expect(field(app, 'Enter Quantity')).toBeFocused()
  await app.keyboard.type('1.5')
  await press(app, 'enter, Enter Quantity')
  await answer(app, 'Enter a whole number from 1 to 999999.')
  await field(app, 'Enter Quantity').fill('2')
  // The service's own message has to reach the user. The refused booking is still recorded, which
  // is why -2 stands twice at the start of the final list.
  await sandbox.answer({ path: ADD, body: { success: false, message: 'Till is closed' } })
  await press(app, 'enter, Enter Quantity')
  await answer(app, 'Till is closed')
  const release = await hold(app, '**/order/order/add/**')
  // The second click falls while the first booking is held back, and the user leaves the page
  // before the answer. One booking must come of it, and the list must still take it in: 2 x 9.50
  // gives -19.00.
  await button(app, 'enter, Enter Quantity').dblclick()
  await bench(app, 'back')
  release()
  await expectTotal(app, 1, '-19.00')

  await scan(app, 'WIPES-80')
  await expectTotal(app, 2, '-23.60')
  await quantity(app, CABLE).click()
  // Two backspaces empty the field and a bare 4 is typed; in a return it counts as -4. The booking
  // is the difference to -2, so -2 again, and the total is -(4 x 9.50 + 4.60) = -42.60.
  for (const key of ['End', 'Backspace', 'Backspace', '4', 'Enter']) await app.keyboard.press(key)
  await expectTotal(app, 2, '-42.60')

  await press(app, 'Done')
  await field(app, 'Customer Name').fill('J. Vidal')
  await sign(app)
  await press(app, 'enter, Customer Signature')
  await press(app, 'CONFIRM')
  await answer(app, 'Your order has been placed!')

  // The refused -2, the accepted -2, the scanned wipes as -1, and the correction from -2 to -4.
  // Without the refused one the cable comes to -4.
  expect(await added(sandbox)).toEqual([-2, -2, -1, -2])
  expect((await sandbox.requests('location/create')).map(({ body }) => body.name)).toEqual(['Outpatient clinic'])
  const order = await orderAtService(sandbox, 'POS-1003')
  expect(order).toMatchObject({ isReturn: true, quantities: { 'CABLE-IEC': -4, 'WIPES-80': -1 } })
})

test('a change from another device leaves the list standing, and reaches the total', async ({ app, sandbox }) => {
  await openEvent(app)
  // The wait starts before the click that opens the order; a socket opened earlier than the wait
  // would be missed.
  const updates = app.waitForEvent('websocket')
  await exactText(app, 'POS-1001').click()
  const socket = await updates
  await expect(text(app, 'Customer Name: Cardiology ward')).toBeVisible()
  await expectTotal(app, 2, '30.80')

  const { orders } = await sandbox.data()
  const order: StoredOrder = orders.find(({ orderCode }: StoredOrder) => orderCode === 'POS-1001')
  // Changes the line inside the orders array itself, so the patch below sends the whole array with
  // the new quantity in it.
  const wipes = Object.assign(order.lines[1]!, { quantity: 5, filledQuantity: 5 })
  await sandbox.patch({ orders })
  let isHeard = false
  socket.once('framereceived', () => (isHeard = true))
  const message = { type: 'add', itemId: wipes._id, filledQuantity: 5 }
  // A push sent before the app listens would be lost, so it is repeated until the socket receives
  // a frame. Repeats do no harm, because the message carries the resulting quantity, 5, and not a
  // step.
  await expect.poll(() => sandbox.send('POST', 'push', { orderId: order._id, message }).then(() => isHeard)).toBe(true)
  await expect(shown(app, 'order-line')).toHaveCount(2)
  await press(app, 'Done')
  // The other line is worth 17.00, and 17.00 + 5 x 4.60 = 40.00. The old total, 30.80, had 3 tubs
  // in it.
  await expect(text(app, '2 Items / 40.00')).toBeVisible()
  await press(app, 'EDIT')

  // Works the button by keyboard instead of a click. After the deletion the 17.00 of the remaining
  // line is left.
  await button(app, `Delete ${WIPES}`).press('Enter')
  await answer(app, 'Are you sure you want to delete the item ?', 'Yes')
  await expectTotal(app, 1, '17.00')
  expect((await orderAtService(sandbox, 'POS-1001')).lines).toHaveLength(1)
})

test('the camera follows one code, and a lost reply is not repeated unasked', async ({ app, sandbox }) => {
  await startOrder(app, 'Sale')
  await press(app, 'camera')
  // A failed customer search must show its error and offer no Enter button, or an order could be
  // opened without a known customer. After going back, the same code is filmed again and found.
  await sandbox.answer({ path: 'location/list', status: 500, body: 'Locations are down' })
  await showToCamera(app, 'Operating theatre 2')
  await expect(text(app, 'Locations are down')).toBeVisible()
  await expect(button(app, 'Enter')).toBeHidden()
  await bench(app, 'back')
  await showToCamera(app, 'Operating theatre 2')
  // The request reaches the service but its answer does not reach the app, so the app can only say
  // that the order may exist. It goes on when the user presses Enter again, not by itself.
  await loseReply(app, '**/order/addorder')
  await press(app, 'Enter')
  await answer(app, 'the order may have been opened')
  await press(app, 'Enter')

  // The user leaves before the answer comes.
  const release = await hold(app, /tag=WIPES-80/)
  // Set up before the release, since the answer could otherwise pass unnoticed. Awaiting it later
  // makes sure that the stale result has arrived before the camera is opened again.
  const lateAnswer = app.waitForResponse(/tag=WIPES-80/)
  await press(app, 'camera')
  await showToCamera(app, 'WIPES-80')
  // A second code comes in while the first is still being looked up. It must be ignored, which the
  // request count further down shows.
  await bench(app, 'cameraScan', 'NEW-4711')
  await bench(app, 'back')
  await expect(text(app, 'Press the scan button')).toBeVisible()
  release()
  await lateAnswer
  await press(app, 'camera')
  await sandbox.answer({ path: 'inventory/item', status: 500, body: 'Items are down' })
  await showToCamera(app, 'CABLE-IEC')
  await expect(text(app, 'Items are down')).toBeVisible()
  // After an error the camera has to be started again by hand; then the same code is looked up
  // anew and lands in the item field.
  await press(app, 'Scan Barcode')
  await showToCamera(app, 'CABLE-IEC')
  await expect(field(app, 'Enter Item')).toBeFocused()
  await expect(field(app, 'Enter Item')).toHaveValue('CABLE-IEC')
  // One lookup for WIPES-80 and two for CABLE-IEC, the failed one and the repeat. A fourth would
  // mean that NEW-4711 had been followed as well.
  expect(await sandbox.requests('inventory/item')).toHaveLength(3)

  await field(app, 'Enter Quantity').fill('3')
  await loseReply(app, '**/order/order/add/**')
  await press(app, 'enter, Enter Quantity')
  await answer(app, 'may have been booked')
  // Pressing again after a lost reply brings a question first, and Cancel sends nothing. The total
  // of 3 x 9.50 = 28.50 and the single entry 3 show that the first booking did count.
  await press(app, 'enter, Enter Quantity')
  await press(app, 'Cancel')
  // The question has to be gone before going back, or the step could act on it instead of the
  // page.
  await expect(button(app, 'Cancel')).toBeHidden()
  await bench(app, 'back')
  await expect(text(app, 'Scan the barcode!')).toBeVisible()
  await bench(app, 'back')
  await expectTotal(app, 1, '28.50')
  expect(await added(sandbox)).toEqual([3])
})

test('typed quantities are booked as the difference to what the screen showed, one line after the other', async ({
  app,
  sandbox,
}) => {
  const { orders } = await sandbox.data()
  const order: StoredOrder = orders.find(({ orderCode }: StoredOrder) => orderCode === 'POS-1001')
  const [gloves, wipes] = order.lines as [StoredOrder['lines'][0], StoredOrder['lines'][0]]
  // Copies the wipes line for the remaining fields; its own _id and tag keep the two lines apart
  // in the app and in the quantities by tag.
  const batteries = { ...wipes, _id: 'line-batteries', tag: 'BATT-AA', productName: 'Batteries', quantity: 4 }
  order.lines.push({ ...batteries, filledQuantity: 4 })
  await sandbox.patch({ orders })
  await openEvent(app)
  await exactText(app, 'POS-1001').click()
  await expect(text(app, /^3 PARTS/)).toBeVisible()

  // Another till sells three more tubs on the order.
  Object.assign(wipes, { quantity: 6, filledQuantity: 6 })
  await sandbox.patch({ orders })
  await sandbox.send('POST', 'push', {
    orderId: order._id,
    message: { type: 'add', itemId: wipes._id, filledQuantity: 6 },
  })
  // All three bookings are slow, so the next field is already being typed in while an earlier one
  // is under way.
  await sandbox.answer({ path: ADD, delay: 400, times: 3 })
  for (const [product, count] of [
    [wipes.productName, '4'],
    [gloves.productName, '25'],
    ['Batteries', '2'],
  ] as const) {
    // By the place alone: whatever lies over a field takes the click.
    const { x, y } = (await quantity(app, product).boundingBox())!
    await app.mouse.click(x + 20, y + 20)
    // The field selects its number a moment after the touch, on a busy machine between two keys.
    await app.waitForFunction(() => {
      const { selectionStart, selectionEnd } = document.activeElement as HTMLInputElement
      return selectionStart !== selectionEnd
    })
    // Replaces the selected number. No Enter is pressed: going to the next field, or Done after
    // the last, has to book it.
    await app.keyboard.type(count)
  }
  await press(app, 'Done')
  await expect(text(app, /^3 Items/)).toBeVisible()
  // The wipes were shown as 3, so typing 4 books 1, although the service already holds 6; the
  // result is 7 and the other till's sale is kept. The gloves go from 20 to 25 and the batteries
  // from 4 to 2.
  expect(await added(sandbox)).toEqual([1, 5, -2])
  expect((await orderAtService(sandbox, 'POS-1001')).quantities).toEqual({
    [gloves.tag!]: 25,
    'WIPES-80': 7,
    'BATT-AA': 2,
  })
})

test('what the service has refused or does not hold any more is not sold', async ({ app, sandbox }) => {
  await openEvent(app)
  await exactText(app, 'POS-1001').click()
  await expectTotal(app, 2, '30.80')
  // Comes with a normal status, so the app has to read success in the body to notice the refusal.
  // The object is queued anew for each lookup that is to fail.
  const refusal = { path: 'inventory/item', body: { success: false, message: 'Item is blocked' } }
  await sandbox.answer(refusal)
  await scan(app, 'CABLE-IEC')
  await answer(app, 'Item is blocked')
  // An empty answer must not be taken for a found item either.
  await sandbox.answer({ path: 'inventory/item', status: 204 })
  await scan(app, 'CABLE-IEC')
  await answer(app, 'Scan Product')

  await press(app, 'camera')
  await sandbox.answer(refusal)
  await showToCamera(app, 'CABLE-IEC')
  await expect(text(app, 'Item not found')).toBeVisible()
  await press(app, 'Maunal Scan')
  await expect(field(app, 'Enter Item')).toBeFocused()
  await app.keyboard.type('WIPES-80\n')
  await expect(field(app, 'Enter Quantity')).toBeFocused()
  await app.keyboard.type('2')
  await sandbox.answer(refusal)
  // The item is changed after WIPES-80 was looked up and a quantity typed. Pressing enter has to
  // look up the new code, or the quantity would be booked on an item that is blocked.
  await field(app, 'Enter Item').fill('CABLE-IEC')
  await press(app, 'enter, Enter Quantity')
  await answer(app, 'Item is blocked')
  await field(app, 'Enter Item').fill('WIPES-80')
  // Thirteen digits, far above the limit of 999999. The quantity field in the list must refuse
  // them in the same way.
  await field(app, 'Enter Quantity').fill('5901234123457')
  await press(app, 'enter, Enter Quantity')
  await answer(app, 'Enter a whole number')
  await bench(app, 'back')
  await bench(app, 'back')
  await bench(app, 'back')
  await expectTotal(app, 2, '30.80')

  await quantity(app, WIPES).fill('5901234123457')
  await app.keyboard.press('Enter')
  await answer(app, 'Enter a whole number')
  const { orders } = await sandbox.data()
  const order: StoredOrder = orders.find(({ orderCode }: StoredOrder) => orderCode === 'POS-1001')
  // Removes the wipes, the last line, at the service without a push, so the screen still shows
  // them. The next change to that line finds out, and the line drops from the total.
  order.lines.pop()
  await sandbox.patch({ orders })
  await quantity(app, WIPES).fill('4')
  await app.keyboard.press('Enter')
  await answer(app, `${WIPES} No longer on this order`)
  await expectTotal(app, 1, '17.00')
  // Every refusal above comes before a booking is sent, so not one add request may be recorded.
  expect(await added(sandbox)).toEqual([])
})

test('an order that is being opened is waited for, or told of when the user has left', async ({ app, sandbox }) => {
  await startOrder(app, 'Sale')
  await scan(app, 'Cardiology ward')
  const release = await hold(app, '**/order/addorder')
  await press(app, 'Enter')
  // Going back while the order is being opened must not leave the page. Once released, the one
  // request leads into the order.
  await bench(app, 'back')
  await expect(text(app, 'Customer Confirm')).toBeVisible()
  release()
  await expect(text(app, 'Customer Name: Cardiology ward')).toBeVisible()
  expect(await sandbox.requests('order/addorder')).toHaveLength(1)

  await bench(app, 'back')
  const releaseNext = await hold(app, '**/order/addorder')
  await press(app, 'Enter')
  // Here the user does leave, after confirming, while the second order is still being opened. Its
  // late answer has to be reported on the home page, or the user would not know that POS-1004
  // exists.
  await press(app, 'Home, online')
  await answer(app, 'Are you sure you want to exit?', 'Exit')
  releaseNext()
  await answer(app, 'Order POS-1004 for Cardiology ward was opened.')
})

test('a long customer name leaves the date on the order card', async ({ app, sandbox }) => {
  const { orders } = await sandbox.data()
  for (const order of orders) order.customer = { name: 'Department of Cardiology and Vascular Medicine, east wing' }
  await sandbox.patch({ orders })
  // A phone-sized width, where the long name and the date compete for room.
  await app.setViewportSize({ width: 360, height: 740 })
  await openEvent(app)
  const card = shown(app, 'order-card').first()
  const date = (await card.getByText(/^\s*\| \d/).boundingBox())!
  const picture = (await card.getByRole('img').or(card.locator('img')).last().boundingBox())!
  // The date has to end before the picture at the card's edge begins.
  expect(date.x + date.width).toBeLessThanOrEqual(picture.x)
  expect(date.height).toBeLessThan(30) // it stays on its line
})
