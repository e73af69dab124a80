/*
 * Takes property, wristband and departure orders from the list to their close, including lost
 * bags, refusals and replies that never arrive. Handling an item leads to a recording on the order
 * and a move of stock; closing the order or sending off a vehicle comes after these. The tests
 * therefore check the requests and their order as well as the page, and read final places and
 * statuses from the sandbox. Helpers at the top wrap the signing steps, each of which ends by
 * answering a question.
 */
import type { Page } from '@playwright/test'
import {
  answer,
  bench,
  button,
  exactText,
  expect,
  loseReply,
  press,
  type SandboxClient,
  scan,
  shown,
  sign,
  stockOf,
  swipeAside,
  test,
  text,
} from './fixtures'

const RECORDINGS = 'order/order/add/v2/*'
const MOVES = 'inventory/offlineItems'
const CLOSINGS = 'order/order/fulfill/*'

const cards = (page: Page) => shown(page, 'order-card')
const entry = (page: Page, tag: string) => shown(page, 'exit-entry').filter({ hasText: tag })
/**
 * Gives text such as "1 at PC-0077" for each place that holds the item, so a bag that was copied
 * instead of moved would show up as a second entry.
 */
const placesOf = async (sandbox: SandboxClient, tag: string) =>
  (await stockOf(sandbox, tag)).map(({ locationName, quantity }) => `${quantity} at ${locationName}`)
/**
 * The last part of the path is the item, giving text such as "item-bag4471 at PC-0012". Refused
 * attempts are listed too, in the order they were sent.
 */
const recorded = async (sandbox: SandboxClient) =>
  (await sandbox.requests(RECORDINGS)).map(({ path, body }) => `${path.split('/').at(-1)} at ${body.locationBarCode}`)
/**
 * Reads the status inside the order's details, which is kept apart from the one on the order
 * itself.
 */
const statusOf = async (sandbox: SandboxClient, code: string) =>
  (await sandbox.data()).custodyOrders.find(({ orderCode }: { orderCode: string }) => orderCode === code).details
    .orderDetails.status

async function openOrder(page: Page, process: string, code: string) {
  await press(page, process)
  await cards(page).filter({ hasText: code }).click()
  // Waits for the rows, as a scan made before they are loaded has no list to be checked against.
  await expect(shown(page, 'exit-entry').first()).toBeVisible()
}

/** Slides the row aside, and signs the statement that its action brings up. */
async function signForLoss(page: Page, tag: string, statement: string) {
  await swipeAside(entry(page, tag))
  await press(page, `Lost ${tag}`)
  await expect(text(page, statement)).toBeVisible()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await sign(page)
  await button(page, 'Confirm').dblclick() // asks and records once
  await answer(page, 'mark this property lost?', 'Yes')
}

async function returnProperty(page: Page, tag: string, comment?: string) {
  await scan(page, tag)
  // A return needs one of the two: with a comment given, nothing is signed.
  if (comment) await page.getByRole('textbox').fill(comment)
  else await sign(page)
  await press(page, 'Confirm')
  await answer(page, 'Are you sure you want to submit?', 'Yes')
}

test('a property pick list: one bag lost and found again, then submitted', async ({ app, sandbox }) => {
  await openOrder(app, 'Property pick list', 'PR-501')
  await expect(text(app, 'MOVE TO: DISPATCH')).toBeVisible()
  await scan(app, 'BAG4471')
  await answer(app, 'Scanned item is not on the list in this location!')
  await press(app, 'enter a code')
  await app.getByRole('textbox').fill('BAG4491')
  await app.keyboard.press('Enter')
  await expect(text(app, '1/2 (50%)')).toBeVisible()

  // The same action works both ways. The first time it sends the bag to PC-8888 as lost; on a bag
  // already lost it brings up the other statement and moves it to PC-0077.
  await signForLoss(app, 'BAG4492', 'their property has been lost')
  await expect(entry(app, 'BAG4492')).toContainText('PC-8888')
  expect(await placesOf(sandbox, 'BAG4492')).toEqual(['1 at PC-8888'])
  await signForLoss(app, 'BAG4492', 'it has been returned to me')
  await expect(text(app, '2/2 (100%)')).toBeVisible()
  expect(await placesOf(sandbox, 'BAG4492')).toEqual(['1 at PC-0077'])
  // Three recordings, for the scanned bag, the loss and the find. None of them may close the
  // order, even at 2/2, because that is left to Submit.
  expect((await sandbox.requests(RECORDINGS)).map(({ body }) => body.shouldFulfill)).toEqual([false, false, false])
  expect(await sandbox.requests(CLOSINGS)).toEqual([])

  // A refused closing must leave the order open, with Submit ready for another try.
  await sandbox.answer({ path: CLOSINGS, body: { success: false, message: 'Order is on hold' } })
  await press(app, 'Submit')
  await press(app, 'Confirm')
  await answer(app, 'Order is on hold')
  await press(app, 'Submit')
  await press(app, 'Confirm')
  await press(app, 'Done')
  await answer(app, 'Are you sure you want to go back?', 'Yes')
  await expect(text(app, 'No data to show')).toBeVisible()
  expect(await statusOf(sandbox, 'PR-501')).toBe('2')
})

test('a wristband pick list: a refused recording leaves no trace, the next closes the order', async ({
  app,
  sandbox,
}) => {
  // Kept for comparison after the refusal, when stock and orders must be just as they were.
  const before = await sandbox.data()
  await openOrder(app, 'Wristband pick list', 'WR-601')
  await scan(app, 'WB20418')
  await sandbox.answer({ path: RECORDINGS, body: { success: false, message: 'Bag is held as evidence' } })
  await returnProperty(app, 'BAG4480')
  await answer(app, 'Bag is held as evidence')
  await expect(entry(app, 'BAG4480')).toBeVisible()
  // The recording comes first, so its refusal holds back both the move and the closing.
  expect([...(await sandbox.requests(MOVES)), ...(await sandbox.requests(CLOSINGS))]).toEqual([])
  expect(await sandbox.data()).toMatchObject({ variants: before.variants, custodyOrders: before.custodyOrders })

  await returnProperty(app, 'BAG4480', '  Strap torn ')
  await expect(text(app, '1/1 (100%)')).toBeVisible()
  // The page can show 100% before the closing has reached the server, hence the polling.
  await expect.poll(() => statusOf(sandbox, 'WR-601')).toBe('2')
  // Leaves out the refused attempt. The bag's recording is followed by that of its wristband,
  // which has no other bag to wait for.
  expect((await recorded(sandbox)).slice(1)).toEqual(['item-bag4480 at PC-0034', 'item-wb20418 at PC-0034'])
  // The first return was signed and had no comment; the second sends its text without the blanks
  // around it.
  expect(await sandbox.bodies('inventory/comment')).toEqual([
    { itemId: 'item-bag4480', comment: 'Strap torn', commentType: 'exit' },
  ])
  await bench(app, 'back')
  await expect(entry(app, 'WB20418')).toBeVisible()
})

test('a departure: one bag handed over and one lost, then off in a new vehicle', async ({ app, sandbox }) => {
  await openOrder(app, 'Departures', 'TR-701-Exit')
  await scan(app, 'WB20417')
  await expect(text(app, 'WB - WB20417')).toBeVisible()
  await returnProperty(app, 'BAG4471')
  await signForLoss(app, 'BAG4472', 'their property has been lost')
  await press(app, 'Next')
  await press(app, 'Departure')
  // Compared in order and with repeats: the lost bag stands there twice, and the wristband comes
  // last, after both its bags.
  expect(await recorded(sandbox)).toEqual([
    'item-bag4471 at PC-0012',
    'item-bag4472 at PC-8888',
    'item-bag4472 at PC-8888',
    'item-wb20417 at PC-0012',
  ])

  // The same code comes back a second time after it was cleared.
  for (const isCleared of [true, false]) {
    await press(app, 'Enter Manually')
    await app.getByRole('textbox').fill('BUS-12')
    await app.keyboard.press('Enter')
    await expect(text(app, 'Confirm Vehicle')).toBeVisible()
    if (isCleared) await press(app, 'clear Vehicle Number')
  }
  await sandbox.answer({ path: 'location/list', body: {} }) // no list: the vehicle is made
  // A vehicle that was not really created must stop the departure, so no order may be sent out
  // yet.
  await sandbox.answer({ path: 'location/create', body: {} })
  await press(app, 'next')
  await answer(app, 'Something went')
  expect(await sandbox.requests('prod/order-out/*')).toEqual([])
  // Here the vehicle exists and the departure itself is refused, again in a body without an error
  // status.
  await sandbox.answer({ path: 'prod/order-out/*', body: { status: false } })
  await press(app, 'next')
  await answer(app, 'Something went Wrong!')
  // Going back without waiting for the reply must not end on an order that still offers its departure.
  let release = () => {}
  // The function given to a Promise runs at once, so release is already the real one when it is
  // called below.
  const released = new Promise<void>((resolve) => (release = resolve))
  await app.route('**/order-out-complete', (route) => released.then(() => route.continue()))
  await press(app, 'next')
  await bench(app, 'back')
  await answer(app, 'Are you sure?', 'Yes')
  // The order is on screen again while its departure is still held back; the reply then has to
  // take the page off it.
  await expect(button(app, 'Departure')).toBeVisible()
  release()
  await answer(app, 'Successfully Departed!')

  await expect(text(app, 'No data to show')).toBeVisible()
  // The first creation failed and the second worked; the third press of "next" reused that
  // vehicle.
  expect(await sandbox.requests('location/create')).toHaveLength(2)
  expect(await placesOf(sandbox, 'BAG4471')).toEqual(['1 at BUS-12'])
  // The lost bag does not travel with the order.
  expect(await placesOf(sandbox, 'BAG4472')).toEqual(['1 at PC-8888'])
})

test('a wristband whose own recording failed is finished by "Next"', async ({ app, sandbox }) => {
  await openOrder(app, 'Wristband pick list', 'WR-601')
  await scan(app, 'WB20418')
  // The path names the wristband alone, so the bag's recording before it goes through.
  await sandbox.answer({ path: 'order/order/add/v2/*/item-wb20418', status: 503, body: 'Try later' })
  await returnProperty(app, 'BAG4480')
  await answer(app, 'Try later')
  expect(await statusOf(sandbox, 'WR-601')).not.toBe('2')
  // Sends what is still missing and nothing else: the list below has the wristband twice and no
  // second recording of the bag.
  await press(app, 'Next')
  await expect(text(app, '1/1 (100%)')).toBeVisible()
  await expect.poll(() => statusOf(sandbox, 'WR-601')).toBe('2')
  expect((await recorded(sandbox)).slice(1)).toEqual(['item-wb20418 at PC-0034', 'item-wb20418 at PC-0034'])
})

test('a departure waits for a move that failed, and is believed when only its reply was lost', async ({
  app,
  sandbox,
}) => {
  await openOrder(app, 'Departures', 'TR-701-Exit')
  await scan(app, 'WB20417')
  await returnProperty(app, 'BAG4471')
  await signForLoss(app, 'BAG4472', 'their property has been lost')
  await press(app, 'Next')
  await expect(button(app, 'Departure')).toBeVisible()

  // The lost bag turns up before the van leaves.
  await scan(app, 'WB20417')
  // Two failures: one for the move made by the return, one for the retry that Departure makes. The
  // third attempt gets through.
  await sandbox.answer({ path: MOVES, status: 502, body: 'Bad gateway', times: 2 })
  await returnProperty(app, 'BAG4472')
  await answer(app, 'Bad gateway')
  // The move has to be made up before the vehicle is asked for, or the bag would leave from a
  // place where it is not.
  await press(app, 'Departure')
  await answer(app, 'Bad gateway')
  await press(app, 'Departure')
  await expect(text(app, 'Scan Vehicle')).toBeVisible()
  expect(await placesOf(sandbox, 'BAG4472')).toEqual(['1 at PC-0077'])

  await scan(app, 'VAN-1')
  // The departure happened although its reply was lost. The page must find that out for itself and
  // not send the order again.
  await loseReply(app, '**/order-out-complete')
  await press(app, 'next')
  await answer(app, 'Successfully Departed!')
  await expect(text(app, 'No data to show')).toBeVisible()
  expect(await sandbox.requests('prod/order-out/*')).toHaveLength(1)
  // The bag that was found again travels too, unlike a bag that is still lost.
  for (const bag of ['BAG4471', 'BAG4472']) expect(await placesOf(sandbox, bag)).toEqual(['1 at VAN-1'])
})

test('the list pages past orders that are no departures, and keeps its filter', async ({ app, sandbox }) => {
  const transfer = (await sandbox.data()).custodyOrders.at(-1)
  // Codes 0 to 51 are no departures, 52 to 59 are, and 59 has status 2. That leaves seven open
  // departures, 52 to 58. The times fall by a minute each, so the list order is known.
  const custodyOrders = Array.from({ length: 60 }, (_, index) => ({
    ...transfer,
    _id: `order-${index}`,
    orderCode: index < 52 ? `TR-${index}` : `TR-${index}-Exit`,
    customerCode: 'NORTH',
    status: index === 59 ? '2' : '0',
    updatedAt: new Date(Date.now() - index * 60_000).toISOString(),
  }))
  await sandbox.patch({ custodyOrders })
  await press(app, 'Departures')
  await expect(cards(app)).toHaveCount(7)
  await expect(cards(app).first()).toHaveText(/TR-52-ExitNORTH \| \d/)
  const queries = async () => (await sandbox.requests('prod/orders-out')).map(({ query }) => query)
  // The first two pages hold orders 0 to 49, none of them a departure, so the list must read on by
  // itself up to offset 50 instead of stopping at an empty page.
  expect(await queries()).toEqual(
    ['0', '25', '50'].map((offset) => ({
      filter: 'exit',
      limit: '25',
      offset,
      filters: '{"status":{"in":["0","1"]}}',
    })),
  )

  await press(app, 'Filter')
  await app.getByRole('combobox').click()
  await exactText(app, 'Status: Fulfilled').click()
  await bench(app, 'back') // closes the list of choices
  await press(app, 'Apply')
  // Adding status 2 to the filter brings in TR-59-Exit as the eighth.
  await expect(cards(app)).toHaveCount(8)
  await bench(app, 'back')
  await press(app, 'Property pick list')
  await expect(text(app, 'No data to show')).toBeVisible()
  // The widened filter goes along to another process, where the kind of order changes but the
  // three statuses stay.
  expect((await queries()).at(-1)).toMatchObject({ filter: 'property', filters: '{"status":{"in":["0","1","2"]}}' })
})
