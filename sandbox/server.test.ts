/** @jest-environment node */
import { openSandbox, type TestClient } from './testClient'

/**
 * Both are set anew before each test, so bookings, plans and clock changes made in one test don't
 * reach the next.
 */
let opened: Awaited<ReturnType<typeof openSandbox>>
let client: TestClient
beforeEach(async () => {
  opened = await openSandbox()
  client = opened.client
})
afterEach(() => opened.sandbox.close())

/**
 * The tests below share this one key and get along because each runs against a freshly opened
 * sandbox.
 */
const KEY = { 'idempotency-key': '65f0c0ffee65f0c0ffee65f0' }

const goodsIn = (items: object[], locationTag = 'B-03-01') => [{ locationTag, items }]
/**
 * Each entry adds 2 pieces, so expected stock is twice the count: boxes(5) gives 10. The count
 * also picks the kind of answer, since the tests get 200 for five entries and 202 for six.
 */
const boxes = (count: number) => Array.from({ length: count }, () => ({ itemTag: 'WIPES-80', quantity: 2 }))
const stockOf = async (tag: string) => (await client.get(`inventory/inventory/item?tag=${tag}`)).quantity
const statusOf = async (operationId: string) =>
  (await client.post('inventory/inventory/operations/status', { operationIds: [operationId] })).operations[0].status

describe('sign-in', () => {
  test('gives a session by cookie, readable for a page too', async () => {
    const reply = await client.signIn('ben@pellumo.example', 'pellumo')
    expect(reply.body).toEqual({ success: true, tenantName: 'pellumo' })
    expect(reply.headers['set-cookie']).toEqual([`token=${client.token}; Path=/`, 'environment=sandbox; Path=/'])
    expect((await client.get('user/user/me')).permissions.inventory).toEqual({ write: false })
  })

  test('refuses wrong credentials with success, and calls without a session with 401', async () => {
    const wrong = await client.signIn('ana@pellumo.example', 'Pellumo', 'wrong')
    expect([wrong.status, wrong.body]).toEqual([200, { success: false }])
    const { status, body } = await client.send('GET', 'inventory/application')
    expect([status, body]).toEqual([401, 'Session expired'])
  })

  test('takes the SMS code where the first step set no cookie', async () => {
    const who = { tenant: 'Vestiko', email: 'vera@vestiko.example', password: 'stock2026' }
    // The first step reports success but sets no cookie, so no session exists yet. A wrong code
    // gets 204, and the right one brings the token in x-set-cookie instead of set-cookie.
    const first = await client.send('POST', 'user/auth/login-factor1', who)
    expect([first.body.success, first.headers['set-cookie']]).toEqual([true, undefined])
    expect((await client.send('POST', 'user/auth/login-factor2', { ...who, code: '000000' })).status).toBe(204)
    const second = await client.send('POST', 'user/auth/login-factor2', { ...who, code: '123456' })
    expect(String(second.headers['x-set-cookie'])).toMatch(/^token=.+; Path=\//)
  })
})

describe('requests with a key', () => {
  test('a small one is booked once, however often it comes', async () => {
    const send = () => client.send('POST', 'inventory/inventory/offlineItems', goodsIn(boxes(5)), KEY)
    // The second request starts only after the first is answered, so it meets a finished booking.
    // Both get the same reply, and stock ends at 10 rather than 20.
    const replies = [await send(), await send()]
    expect(replies.map(({ status, body }) => [status, body])).toEqual([
      [200, {}],
      [200, {}],
    ])
    expect(await stockOf('WIPES-80')).toBe(10)
  })

  test('a large one is booked at once and tells by its operation how it went', async () => {
    const send = () => client.send('POST', 'inventory/inventory/offlineItems', goodsIn(boxes(6)), KEY)
    const { status, body } = await send()
    // The repeat must return the first reply's body, operation id included, so that a client
    // asking again follows the same operation.
    expect([status, (await send()).body]).toEqual([202, body])
    // Stock already shows 6 x 2 = 12 while the operation has yet to report its first status; the
    // statuses follow the clock, not the booking.
    expect(await stockOf('WIPES-80')).toBe(12)
    const seen = [await statusOf(body.operationId)]
    // The waits add up: the status is read at 0, 1000 and 3000 ms after the booking. Moving the
    // sandbox's clock replaces real waiting.
    for (const wait of [1000, 2000]) {
      opened.clock.now += wait
      seen.push(await statusOf(body.operationId))
    }
    expect(seen).toEqual(['received', 'processing', 'succeeded'])
    // An id the sandbox has never issued counts as failed rather than as an error.
    expect(await statusOf('operation-of-yesterday')).toBe('failed')
  })

  test('what is refused changes nothing and may come again', async () => {
    const { _id: inventoryId, quantity } = await client.get('inventory/inventory/item?tag=FUSE-5A')
    const takeOut = (...quantities: number[]) => {
      const items = quantities.map((one) => ({ inventoryId, quantity: one }))
      return client.send('POST', 'inventory/product/bulk-goods-out', { locationTag: 'default', items }, KEY)
    }
    // The first entry takes 3, so the second finds quantity - 3 left and is refused. The message
    // counts those 3 as taken, yet the stock check below expects them back.
    const small = await takeOut(3, quantity)
    expect([small.status, small.body]).toEqual([400, `Only ${quantity - 3} of FUSE-5A available`])
    // Six entries bring a 202 even though the last can't be met: five single pieces are gone by
    // then. The refusal shows only in the operation's status, once the clock has moved on.
    const large = await takeOut(1, 1, 1, 1, 1, quantity)
    opened.clock.now += 3000
    expect([large.status, await statusOf(large.body.operationId)]).toEqual([202, 'failed'])
    expect(await stockOf('FUSE-5A')).toBe(quantity)
    // The same key works again here, because neither refused request has used it up.
    expect((await takeOut(3)).status).toBe(200)
    expect(await stockOf('FUSE-5A')).toBe(quantity - 3)
  })

  test('a copy that comes while the first one is worked on is turned down', async () => {
    await client.post('sandbox/replies', { path: 'inventory/offlineItems', delay: 100 })
    const send = () => client.send('POST', 'inventory/inventory/offlineItems', goodsIn(boxes(1)), KEY)
    // Not awaited, so that the copy can be sent while this request is still held back.
    const first = send()
    // This is real time, not the sandbox's clock. It must be long enough for the first request to
    // arrive and shorter than the planned delay of 100.
    await new Promise((resolve) => setTimeout(resolve, 30))
    expect((await send()).status).toBe(409)
    expect((await first).status).toBe(200)
    // After the first has finished, a further copy gets its 200 again instead of 409, and stock
    // stays at 2.
    expect((await send()).status).toBe(200)
    expect(await stockOf('WIPES-80')).toBe(2)
  })
})

describe('lists', () => {
  const names = async (query: string) =>
    (await client.get(`inventory/inventory/items?${query}`)).data.map(({ tag }: { tag: string }) => tag)
  const filtered = (filters: object) => names(`filters=${encodeURIComponent(JSON.stringify(filters))}`)

  test('hold 25 rows, the latest change first, and count all of them', async () => {
    const first = await client.get('inventory/inventory/items?filters={}')
    const rest = await client.get('inventory/inventory/items?filters={}&offset=25')
    const tags = [...first.data, ...rest.data].map(({ tag }) => tag)
    expect(first.data).toHaveLength(25)
    // As many different tags as the total means that the two pages neither overlap nor leave a
    // gap. This works while the total is at most 50, two pages of 25.
    expect(new Set(tags).size).toBe(first.metadata.total)
    // Booking goods in makes this item the latest change, which moves it to the top of the list.
    await client.post('inventory/inventory/offlineItems', goodsIn(boxes(1)))
    expect((await names('offset=0'))[0]).toBe('WIPES-80')
  })

  test('are searched, sorted and filtered', async () => {
    // The word is found whatever its case and doesn't occur in the tags. Order 1 sorts upwards and
    // -1 downwards, so the same two rows swap places.
    expect(await names('search=hexAGON&sort=name&order=1')).toEqual(['BOLT-M8', 'NUT-M8'])
    expect(await names('search=hexagon&sort=name&order=-1')).toEqual(['NUT-M8', 'BOLT-M8'])
    expect(await filtered({ status: ['Archived'], name: '' })).toEqual(['STAPLER-OLD'])
    // One bound is a number and the other a text; both have to be compared as numbers.
    expect(await filtered({ category: { in: ['workshop'] }, quantity: { gte: 1000, lte: '1500' } })).toEqual([
      'BOLT-M8',
    ])
    expect(await filtered({ rootLocation: ['Property room'], type: 'wristband' })).toEqual([
      'WB20417',
      'WB20418',
      'WB20419',
      'WB20420',
    ])
  })
})

describe('steering', () => {
  test('shows the requests without their secrets', async () => {
    // The doubled slash is there to be tidied: the record below must still show service
    // "inventory" and path "inventory/item".
    await client.send('GET', 'inventory//inventory/item?tag=BOLT-M8')
    // The first entry is the sign-in made while the sandbox was opened, so the lookup comes
    // second.
    const [signIn, lookup] = await client.get('sandbox/requests')
    expect(signIn).toMatchObject({ service: 'user', method: 'POST', path: 'auth/login-factor1', status: 200 })
    expect(lookup).toMatchObject({ service: 'inventory', path: 'inventory/item', query: { tag: 'BOLT-M8' } })
    const text = JSON.stringify([signIn, lookup])
    for (const secret of ['stock2026', client.token]) expect(text).not.toContain(secret)
  })

  test('answers as planned, for as often as planned', async () => {
    // A plan's path leaves out the service segment, and * stands for the rest. With two times
    // planned, the third request gets the ordinary answer.
    await client.post('sandbox/replies', { path: 'inventory/*', status: 503, body: 'Down for a moment', times: 2 })
    // Zero times means without limit: the plan keeps answering until the plans are deleted.
    await client.post('sandbox/replies', { path: 'labels', body: [{ text: 'Planned' }], times: 0 })
    const ask = async () => (await client.send('GET', 'inventory/inventory/item?tag=BOLT-M8')).status
    expect([await ask(), await ask(), await ask()]).toEqual([503, 503, 200])
    expect([await client.get('inventory/labels'), await client.get('inventory/labels')]).toEqual(
      Array(2).fill([{ text: 'Planned' }]),
    )
    await client.send('DELETE', 'sandbox/replies')
    expect(await client.get('inventory/labels')).toHaveLength(5)
  })

  // With true the connection breaks before booking, with 'reply' after it. Sending again under the
  // same key must end at 2 pieces either way: booked now in the first case, not booked twice in
  // the second.
  test.each([
    ['a lost request is not booked', true, 0],
    ['a request whose reply is lost is booked', 'reply', 2],
  ])('%s', async (_case, drop, booked) => {
    await client.post('sandbox/replies', { path: 'inventory/offlineItems', drop })
    const send = () => client.send('POST', 'inventory/inventory/offlineItems', goodsIn(boxes(1)), KEY)
    await expect(send()).rejects.toThrow()
    expect(await stockOf('WIPES-80')).toBe(booked)
    expect((await send()).status).toBe(200)
    expect(await stockOf('WIPES-80')).toBe(2)
  })

  test('changes the data and takes it back to the start', async () => {
    // Only unitName is given for the application; its other fields stay as they are.
    await client.send('PATCH', 'sandbox/data', { labels: [], application: { unitName: 'pieces' } })
    expect([await client.get('inventory/labels'), (await client.get('inventory/application')).unitName]).toEqual([
      [],
      'pieces',
    ])
    // The misspelt name matches nothing in the data, and the change is refused instead of being
    // ignored.
    expect((await client.send('PATCH', 'sandbox/data', { lables: [] })).status).toBe(400)
    await client.post('sandbox/reset')
    const data = await client.get('sandbox/data')
    expect([data.labels.length, data.application.unitName, data.application.name]).toEqual([5, 'pcs', 'Pellumo'])
  })
})
