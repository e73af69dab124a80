/** @jest-environment node */
import { WebSocket } from 'ws'
import { openSandbox, type TestClient } from './testClient'

/**
 * Both are assigned anew before every test, so each test starts from the seeded stock and the
 * numbers in one don't depend on what another has booked.
 */
let opened: Awaited<ReturnType<typeof openSandbox>>
let client: TestClient
beforeEach(async () => {
  opened = await openSandbox()
  client = opened.client
})
afterEach(() => opened.sandbox.close())

type Place = { location: string; count: number }
const itemOf = (tag: string) => client.get(`inventory/inventory/item?tag=${tag}`)
/** What of an item lies where. */
async function places(tag: string): Promise<Record<string, number>> {
  // Locations are asked for by id, so the tag is resolved first. Two rows with the same location
  // would collapse into the later one, so the counts compared below rely on one row per place.
  const { _id } = await itemOf(tag)
  const list: Place[] = await client.get(`inventory/product/locations?inventoryId=${_id}`)
  return Object.fromEntries(list.map(({ location, count }) => [location, count]))
}
/**
 * The reply is the item's new total over all its places, or a sentence when the goods are refused.
 * `post` hands back the body in both cases, while `send` also gives status and headers.
 */
const create = (body: object) => client.post('inventory/product/create', body)
/**
 * Answers with what is left of the item. With `?moveAtoB=true` it answers with an object instead,
 * whose `gs1Fields` can be passed on to `create`.
 */
const takeOut = (body: object, query = '') => client.post(`inventory/product/out${query}`, body)

describe('stock', () => {
  test('a batch grows; other unit fields or another place make a batch of their own', async () => {
    const { _id: inventoryId } = await itemOf('WIPES-80')
    const batch = {
      inventoryId,
      locationId: 'location-b-03-01',
      quantity: 4,
      batchNumber: 'W1',
      expirationDate: '270630',
    }
    expect(await create(batch)).toBe(4)
    // The same day in another notation: 270630 and 2027-06-30 must land in one batch, so W1 grows
    // from 4 to 8.
    expect(await create({ ...batch, expirationDate: '2027-06-30T00:00:00.000Z' })).toBe(8)
    expect(await create({ ...batch, batchNumber: 'W2' })).toBe(12)
    expect(await create({ ...batch, locationId: 'location-b-03-02' })).toBe(16)
    // The 16 lie in three batches: W1 at 03-01 with 8, W2 at 03-01 with 4, and W1 at 03-02 with 4.
    expect(await itemOf('WIPES-80')).toMatchObject({ quantity: 16, variantsCount: 3 })
  })

  test('goods leave by earliest expiry, never more than there are', async () => {
    const { _id: inventoryId } = await itemOf('09521234001034')
    expect(await places('09521234001034')).toEqual({ QUARANTINE: 40, 'A-02-01': 100, 'A-01-03': 350 })
    // Of 490 in all, the 45 empty QUARANTINE of its 40 and take the other 5 from A-02-01, which
    // leaves 95 there and 445 in total.
    expect(await takeOut({ inventoryId, quantity: 45 })).toBe(445)
    expect(await places('09521234001034')).toEqual({ 'A-02-01': 95, 'A-01-03': 350 })
    // The limit is what lies at the named place: the item still has 445, but 96 is more than the
    // 95 here. A refused request takes nothing, or the next reply would be lower than 445 - 350 =
    // 95.
    expect(await takeOut({ inventoryId, locationId: 'location-a-02-01', quantity: 96 })).toBe('Only 95 available')
    expect(await takeOut({ inventoryId, batchNumber: 'S1180', quantity: 350 })).toBe(95)
  })

  test('a unit that is one of a kind moves and is never counted twice', async () => {
    const { _id: inventoryId, quantity } = await itemOf('09521234001133')
    const unit = { inventoryId, locationId: 'location-packing', quantity: 1, serialNumber: '70211' }
    expect(await create(unit)).toBe('Serial number 70211 is already in stock')

    // The unit has to leave before it can be created again: while it is in stock its serial number
    // is refused, as just seen.
    const { gs1Fields } = await takeOut({ inventoryId, serialNumber: '70211', quantity: 1 }, '?moveAtoB=true')
    expect(gs1Fields).toMatchObject({ serialNumber: '70211', tid: expect.stringMatching(/^E2/) })
    // One out and one in brings the total back to where it began.
    expect(await create({ ...unit, ...gs1Fields })).toBe(quantity)

    // A tid stands for a single unit, so neither the quantity of 3 nor the second mention may add
    // stock. The unit just put at the packing place moves to NEW-SHELF and counts as 1 there.
    const again = { itemTag: '09521234001133', quantity: 3, tid: gs1Fields.tid }
    await client.post('inventory/inventory/offlineItems', [{ locationTag: 'NEW-SHELF', items: [again, again] }])
    expect(await places('09521234001133')).toEqual({ 'B-01-01': 1, 'NEW-SHELF': 1, 'THEATRE-2': 2 })
  })

  test('what is scanned is found by its fields, which come back as sent', async () => {
    const filters = { batchNumber: 'S1180', location: 'A-01-03' }
    const ask = (tag: string, wanted: object) => ({ tag, filters: wanted, exactMatch: true })
    const { results, errors } = await client.post('inventory/product/identify', {
      items: [ask('09521234001034', filters), ask('09521234001034', { batchNumber: 'X' }), ask('NOBODY', {})],
    })
    // `toMatchObject` checks the length of an array too, so exactly one product may match. Its
    // `request` carries the filters as they were sent, which lets a caller pair answers with
    // questions.
    expect(results[0].products).toMatchObject([
      { request: { filters }, response: { batchNumber: 'S1180', quantity: 350 } },
    ])
    // The two items that fail don't spoil the one that succeeds, and their errors keep the order
    // of the request.
    expect(errors.map(({ error }: { error: string }) => error)).toEqual(['No stock here', 'Item not found'])
  })
})

describe('flow orders', () => {
  const order = 'inventory/flow-orders/flow-ward-supply/orders/order-ws-2041'
  const scan = (productBarCode: string, quantity: number, product = {}) => {
    const at = { fromLocationBarCode: '', toLocationBarCode: 'TROLLEY-1', stepKey: 'pick' }
    return { productBarCode, quantity, product, ...at }
  }
  // Each scan gets its own entry in `responses`, in the order sent, so one refused scan leaves the
  // others booked.
  const add = async (...items: object[]) => client.post(`${order}/add`, { items })

  test('are filled with stock that moves, and close when the last line is full', async () => {
    // Without a `product._id` the code fits two batches, so the reply offers both as `variants`
    // and books nothing: the full 100 are still open in the next step.
    const choose = (await add(scan('09521234001010', 60))).responses[0]
    expect([choose.isSuccess, choose.variants.length]).toEqual([false, 2])
    const [older] = choose.variants
    // Scans of one request are booked one after the other. The first 60 of 100 leave 40 open, so
    // the 41 of the second are refused although both came together.
    const first = await add(
      scan('09521234001010', 60, { _id: older._id }),
      scan('09521234001010', 41, { _id: older._id }),
    )
    expect(
      first.responses.map(({ isSuccess, error }: { isSuccess: boolean; error?: string }) => error ?? isSuccess),
    ).toEqual([true, 'Only 40 left to scan'])
    expect(await places('09521234001010')).toMatchObject({ 'TROLLEY-1': 60, 'A-01-02': 540 })

    // The remaining 40 complete the 100 of the first line, and the other two scans fill their
    // lines. These name no batch, and are booked without a choice.
    const last = await add(
      scan('09521234001010', 40, { _id: older._id }),
      scan('09521234001072', 25),
      scan('BATT-AA', 8),
    )
    expect([last.order.status, last.order.stepStatus[0]]).toMatchObject(['fulfilled', { status: 'fulfilled' }])
  })

  test('book and print a line that names only a product code', async () => {
    const printed = 'inventory/flow-orders/flow-ward-supply/orders/order-ws-2043/items/line-ws-2043-1/create-and-print'
    const labels = { printerName: 'Packing desk', filePath: 'Item label 50x25.zpl' }
    const body = { quantity: 5, stepKey: 'pick', productBarCode: '', toLocationBarCode: 'TROLLEY-1', ...labels }
    // The reply tells nothing of the outcome, so the booking is read from the stock and the
    // printing from the sandbox's own data.
    expect(await client.post(printed, body)).toEqual({})
    expect((await places('09521234001034'))['TROLLEY-1']).toBe(5)
    // The number of copies follows the quantity: 5 pieces booked, 5 labels.
    expect((await client.get('sandbox/data')).printJobs).toMatchObject([{ tag: '09521234001034', copies: 5 }])
  })

  test('give the goods back when an entry is removed', async () => {
    const before = await places('BATT-AA')
    // The order has a line for BATT-AA but none for TAPE-50, which gets a line of its own. That
    // makes 4 order items, and 3 again once its entry is removed.
    const { responses } = await add(scan('BATT-AA', 8), scan('TAPE-50', 2))
    const orderEntryIds = responses.map((one: { inventoryItem: { _id: string } }) => one.inventoryItem._id)
    expect((await client.get(order)).orderItems).toHaveLength(4)
    // Entries are removed by the `_id` of the `inventoryItem` in each response, not by product or
    // line.
    await client.send('DELETE', 'inventory/flow-orders/flow-ward-supply/remove-entries/order-ws-2041', {
      orderEntryIds,
    })
    expect((await client.get(order)).orderItems).toHaveLength(3)
    expect([await places('BATT-AA'), await places('TAPE-50')]).toEqual([before, { PACKING: 72 }])
  })

  test('keep the signature of a proof of delivery and show it without a session', async () => {
    const delivery = 'inventory/flow-orders/flow-home-delivery/orders/order-hd-319'
    // Picking is closed before the delivery, which stands second in `stepStatus`; with both done
    // the order is fulfilled.
    await client.post(`${delivery}/steps/pick/fulfill`, {})
    // Laid out by hand because the parser depends on it: the first line serves as the boundary
    // when the header names none, the empty line ends the part's head, and lines must end in CRLF.
    // The value is a data URL, from which the image's type and bytes are taken.
    const form = [
      '--line',
      'Content-Disposition: form-data; name="signatureBase64"',
      '',
      `data:image/jpeg;base64,${Buffer.from('drawn').toString('base64')}`,
      '--line--',
      '',
    ].join('\r\n')
    // Some clients leave the boundary out of the header.
    await client.send('POST', `${delivery}/steps/deliver/submit-pod`, form, { 'content-type': 'multipart/form-data' })
    const { status, stepStatus } = await client.get(delivery)
    expect(status).toBe('fulfilled')
    // The order must be read before this, since only the image may be fetched without a token.
    client.token = ''
    const picture = await client.send('GET', `inventory/public/get-image?storageKey=${stepStatus[1].podData.image}`)
    expect([picture.body, picture.headers['content-type']]).toEqual(['drawn', 'image/jpeg'])
  })
})

test('a flow stock check places what was counted and archives what nobody found', async () => {
  const job = 'inventory/flow-stock-checks/flow-cold-store/stock-checks/job-cold-store-week-1'
  // Opening a location lists what is expected there, one group per item. COLD-01 has two; the test
  // counts the first and leaves the second unfound.
  const { inventoryGroups } = await client.post(`${job}/location/COLD-01?groupByInventory=true`)
  const [tests, strips] = inventoryGroups
  expect(inventoryGroups).toHaveLength(2)
  const { productId } = tests.stockCheckItems[0].itemDetails
  const count = (quantity: number, locationBarCode: string) => ({
    product: { inventoryId: tests.inventoryId, _id: productId, quantity },
    locationBarCode,
    productBarCode: tests.inventoryDetails.tag,
  })
  await client.post(`${job}/add`, { items: [count(70, 'COLD-01'), count(10, 'LOC-WRITE-OFF')] })
  // 202 means accepted but not finished: further counts meet a 409 until the sandbox's clock has
  // moved on, and completing a finished check again gives 400. Setting the clock forward spares
  // the test a real wait.
  expect((await client.send('POST', `${job}/complete`)).status).toBe(202)
  expect((await client.send('POST', `${job}/add`, { items: [count(1, 'COLD-01')] })).status).toBe(409)
  opened.clock.now += 3000
  expect((await client.send('POST', `${job}/complete`)).status).toBe(400)
  // The 70 and 10 counted replace what COLD-01 held, while COLD-02, which was not opened, keeps
  // its 40.
  expect(await places('09521234001096')).toEqual({ 'COLD-01': 70, 'COLD-02': 40, 'LOC-WRITE-OFF': 10 })
  expect((await itemOf(strips.inventoryDetails.tag)).quantity).toBe(0)
})

// The numbers are the pieces put at the new place before the count, and how many times the same
// count is sent.
test.each([
  ['two people counted at its new place is moved there once', 0, 2],
  ['was counted where some of it lay uncounted stays in stock', 5, 1],
])('a batch that %s', async (_case, uncounted, counts) => {
  const job = 'inventory/flow-stock-checks/flow-cold-store/stock-checks/job-cold-store-week-1'
  const [tests] = (await client.post(`${job}/location/COLD-02?groupByInventory=true`)).inventoryGroups
  const { inventoryId, quantity, itemDetails, productDetails } = tests.stockCheckItems[0]
  // The spread `productDetails` make these pieces the same batch as the one counted, so they join
  // it at PACKING instead of forming another.
  if (uncounted) await create({ ...productDetails, inventoryId, locationId: 'location-packing', quantity: uncounted })
  const counted = {
    product: { inventoryId, _id: itemDetails.productId, quantity },
    locationBarCode: 'PACKING',
    productBarCode: tests.inventoryDetails.tag,
  }
  for (let i = 0; i < counts; i++) await client.post(`${job}/add`, { items: [counted] })
  await client.post(`${job}/complete`)
  opened.clock.now += 3000
  // Both cases end alike, since a count states what lies at a place. Two equal counts are not
  // summed, and the 5 uncounted pieces are part of the counted quantity, not added to it. COLD-02
  // is left empty.
  expect(await places(tests.inventoryDetails.tag)).toEqual({ 'COLD-01': 80, PACKING: quantity })
})

test('goods-out picks leave the stock once, come back once, and are told to open devices', async () => {
  const heard: unknown[] = []
  const address = `${opened.sandbox.url.replace('http', 'ws')}/prod/?channelId=order/order-so-1001&authorization=${client.token}`
  const socket = new WebSocket(address)
  // Booking starts only when the socket is open, or the message about the first pick could be
  // missed.
  await new Promise<void>((resolve) => socket.on('open', resolve))
  socket.on('message', (message) => heard.push(JSON.parse(String(message))))

  const pick = (body: object) => client.send('POST', 'inventory/order/order/add/v2/order-so-1001/line-so-1001-1', body)
  // The quantity is in packs here: 2 packs fill 200, so a pack holds 100, and A-01-01 falls from
  // 1200 to 1000.
  const packs = { quantity: 2, defaultQuantity: 'defaultQuantity' }
  expect((await pick({ ...packs, locationBarCode: 'C-01-01' })).body).toBe('CFM_LOCATION_ERROR')
  expect((await pick({ ...packs, locationBarCode: 'A-01-01' })).body).toEqual({ success: true, filledQuantity: 200 })
  expect((await pick({ ...packs, locationBarCode: 'A-01-01' })).body.success).toBe(false)
  expect((await places('09521234001010'))['A-01-01']).toBe(1000)

  const [entry] = await client.get('inventory/order/scanHistory/order-so-1001/line-so-1001-1')
  const putBack = () => client.send('POST', `inventory/order/order/orderHistoryPutBack/${entry._id}`)
  // The calls run in turn, so the second finds the entry already put back and gets 204, without
  // adding the goods again.
  expect([(await putBack()).status, (await putBack()).status]).toEqual([200, 204])
  expect((await places('09521234001010'))['A-01-01']).toBe(1200)
  // Only changes are told: 200 after the pick and 0 after the return. The refused picks and the
  // second return send no message.
  expect(heard).toEqual([200, 0].map((filledQuantity) => ({ type: 'add', itemId: 'line-so-1001-1', filledQuantity })))
})

test('no two sales bear the same code, though one was deleted', async () => {
  const open = () =>
    client.post('inventory/order/addorder', {
      customerCode: 'team-theatre',
      eventId: 'event-open-day',
      isReturn: false,
    })
  const { event } = await open()
  // Deleting between the two sales matters: a code derived from the number of sales left could
  // repeat POS-1003.
  await client.send('DELETE', 'inventory/order/specificOrderDelete/order-pos-1001/event-open-day')
  expect([event.orderCode, (await open()).event.orderCode]).toEqual(['POS-1003', 'POS-1004'])
})

test('a custody order departs when every wristband is done', async () => {
  const order = 'order-tr-701-exit'
  const record = (id: string, locationBarCode: string) =>
    client.send('POST', `inventory/order/order/add/v2/${order}/${id}`, { locationBarCode, shouldFulfill: true })
  const depart = () =>
    client.post('prod/order-out/order-out-complete', { orderId: order, finalDestination: 'location-vehicle-07' })
  expect((await record('item-bag4471', 'A-01-01')).body).toBe('CFM_LOCATION_ERROR')
  await record('item-bag4471', 'PC-0012')
  // Recorded at PC-8888, the second bag counts as done but lost: it stays at PC-0012 when the
  // order departs, while the first goes to the final destination.
  await record('item-bag4472', 'PC-8888')
  // The wristband is still open, so the order can't leave yet.
  expect(await depart()).toEqual({ status: false })
  await record('item-wb20417', 'PC-0012')
  expect(await client.post(`inventory/order/order/fulfill/${order}`)).toEqual({ success: true })
  expect(await depart()).toEqual({ status: true })
  const { data } = await client.get(`inventory/order/item/${order}`)
  expect([data.status, data.data[0].propertyTags[1].isLost]).toEqual(['2', true])
  expect([await places('BAG4471'), await places('BAG4472')]).toEqual([{ 'VEHICLE-07': 1 }, { 'PC-0012': 1 }])
})

test('a delivery number that is searched for keeps to the status filter', async () => {
  const find = async (status: string) => {
    const filters = encodeURIComponent(JSON.stringify({ status }))
    return (await client.get(`orders-in/orders-in/getOrderInList?search=DN-87990&filters=${filters}`)).data.length
  }
  expect([await find('COMPLETE'), await find('PENDING')]).toEqual([1, 0])
})

test('a delivery is received in packs, put away once, and closed', async () => {
  const line = { PalletID: 'PAL-3302', deliveryNumber: 'DN-88021', tag: 'SAL-500' }
  // `body` is spread last, so a call can replace the tag of the line, as the first one does with a
  // product that isn't on the pallet.
  const receive = (body: object) => client.post('orders-in/orders-in-items/scanned-orders', { ...line, ...body })
  expect(await receive({ tag: 'GLV-M', quantity: 1 })).toEqual({ data: { success: false }, message: 'Not on pallet' })
  await receive({ quantity: 3, PickDefaultQuantityKey: 'defaultQuantity' })
  const before = (await itemOf('09521234001058')).quantity
  const details = () => client.get('orders-in/orders-in-items/itemsDetailsViaPalletId/PAL-3302')
  const putAway = async () =>
    create({
      inventoryId: 'orders-in',
      locationId: 'location-a-02-02',
      palletId: 'PAL-3302',
      orderInData: await details(),
    })
  expect([await putAway(), await putAway()]).toEqual([{ success: true }, { success: true }])
  // 3 packs of 12 make 36. The second put-away also reports success but adds nothing, or the rise
  // would be 72.
  expect((await itemOf('09521234001058')).quantity).toBe(before + 36)
  await client.send('PUT', 'orders-in/orders-in-items/updatePalletStatus/PAL-3302')
  // Once its status is updated, the pallet no longer yields details to put away.
  expect((await details()).success).toBe(false)
  expect(await client.post('orders-in/orders-in-items/close-pallet', { deliveryNumber: 'DN-88021' })).toEqual({
    data: { status: 'PARTLY_COMPLETE' },
  })
})
