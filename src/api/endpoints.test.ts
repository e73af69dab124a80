/*
 * Pins down the requests that the endpoint functions send, without a network: mockSend takes the
 * place of the real send and records its calls. A table of calls runs through one parametrised
 * test, which compares method, address and body with what was recorded. Two further tests use the
 * same mock for what the table can't show: the key, signal and raw reply of queued calls, and the
 * order in which a delivery's pallets are returned. The mock is reset before each test, so neither
 * calls nor answers carry over.
 */
import * as ordersIn from '@/Screens/Orders/ordersInApi'
import * as application from './application'
import * as flows from './flows'
import * as inventory from './inventory'
import * as items from './items'
import * as kits from './kits'
import * as orders from './orders'
import * as pos from './pos'
import * as stockCheck from './stockCheck'
import * as user from './user'

/**
 * The name has to begin with "mock": Jest lifts jest.mock above the imports and refuses a factory
 * that refers to other outer variables.
 */
const mockSend = jest.fn()
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  // The wrapper looks mockSend up when a request is sent. Handing over mockSend itself would read
  // it while the imports load, before the constant has its value.
  send: (...call: unknown[]) => mockSend(...call),
  // Puts a plain word into the form in place of a file, which is why the table can expect { file:
  // 'photo' }.
  appendPhoto: (form: FormData, field: string) => form.append(field, 'photo'),
}))

beforeEach(() => {
  // The reset drops the default answer along with the recorded calls, so the answer is set again
  // right after. Without the reset, mock.calls[0] would still be the request of an earlier test.
  mockSend.mockReset()
  mockSend.mockResolvedValue({ status: 200, ok: true, headers: { 'content-type': 'application/json' }, body: '{}' })
})

const photo = { uri: 'file:///p.jpg', type: 'image/jpeg', name: 'p.jpg' }
const filters = { status: 'pending' }
const pod = { customerEmail: 'a@b.c', customerName: 'A', signatureBase64: 'data:x', receivedBy: 'B' }

/**
 * The request is written as method, space and address. Leaving out the body states that none is
 * sent, since undefined is then what has to match.
 */
type Case = [call: () => Promise<unknown>, request: string, body?: unknown]

/**
 * The addresses begin with the service's path because the base address is empty here. Codes are
 * escaped within their segment, 'Bay/1' to Bay%2F1; two dots are escaped twice, to %252E%252E,
 * because a URL parser still takes %2E%2E for a step up. Empty values differ from call to call,
 * and the table holds that fast: getPosEvents leaves out an offset of 0 and an empty search, while
 * getFlowOrders sends both.
 */
const cases: Case[] = [
  // a scanned code never reaches beyond its place in the address
  [() => inventory.getInventoryItem('A/1 #&?'), 'GET /inventory/inventory/item?tag=A%2F1%20%23%26%3F'],
  [
    () => inventory.addPosProduct('O1', '../x', -2, true),
    'POST /inventory/order/order/add/v2/O1/..%2Fx',
    { quantity: -2, forPos: true },
  ],
  [() => inventory.getFetchUserlocation('..'), 'GET /inventory/location/fetchUserlocation/%252E%252E'],
  [() => orders.getOrderTagDetails('O1', 'A/1?'), 'GET /inventory/order/order/O1/tag/A%2F1%3F'],

  [() => ordersIn.getAllOrdersIn(0, '', '', 1, ''), 'GET /orders-in/orders-in/getOrderInList?limit=25&offset=0'],
  [
    () => ordersIn.getAllOrdersIn(25, 'a&b', 'status', -1, 'PENDING'),
    'GET /orders-in/orders-in/getOrderInList?limit=25&offset=25&search=a%26b&sort=status&order=-1&filters=%7B%22status%22%3A%22PENDING%22%7D',
  ],
  [() => ordersIn.getOrderInDetails('D/1'), 'GET /orders-in/orders-in-items/getOrderInItemList/D%2F1?forApp=true'],
  [
    () => ordersIn.getProductListOnPallet('D1', 'P?7'),
    'GET /orders-in/orders-in-items/getProductListOnEachPalletId/P%3F7/D1',
  ],
  [() => orders.getOrders(0, '', '', 1), 'GET /inventory/order/orders?limit=25&offset=0'],
  [
    () => orders.getOrders(25, 'a&b=#', 'status', -1, '0'),
    'GET /inventory/order/orders?limit=25&offset=25&search=a%26b%3D%23&sort=status&order=-1&filters=%7B%22status%22%3A%220%22%7D',
  ],
  [
    () => orders.addItem('O1', 'L3', undefined, { quantity: 2, defaultQuantity: 'defaultQuantity' }),
    'POST /inventory/order/order/add/v2/O1/L3',
    { quantity: 2, defaultQuantity: 'defaultQuantity' },
  ],
  [
    () => pos.getPosEvents({ offset: 0, limit: 25, search: '', sort: '', order: -1 }),
    'GET /pos/event/events?limit=25&order=-1',
  ],
  [() => pos.deleteSpecificPosOrder('E1', 'O7'), 'DELETE /inventory/order/specificOrderDelete/O7/E1'],
  [
    () => pos.deleteSpecificItemInPosOrder('E1', 'O7', 'L3'),
    'DELETE /inventory/order/specificItemInOrderDelete/L3/O7/E1',
  ],

  [
    () => inventory.removeProduct({ inventoryId: 'I', quantity: 1 }),
    'POST /inventory/product/out',
    { inventoryId: 'I', quantity: 1 },
  ],
  [
    () => inventory.removeProduct({ inventoryId: 'I', quantity: 1 }, true),
    'POST /inventory/product/out?moveAtoB=true',
    { inventoryId: 'I', quantity: 1 },
  ],
  [
    () => inventory.createProduct({ inventoryId: 'I', quantity: 1, expirationDate: '270630' }),
    'POST /inventory/product/create',
    { inventoryId: 'I', quantity: 1, expirationDate: '2027-06-30T00:00:00.000Z' },
  ],
  [() => inventory.getProductLocationList({ _id: 'I' }), 'GET /inventory/product/locations?inventoryId=I'],
  [() => inventory.getProductLocationList({}), 'GET /inventory/product/locations?'],
  [() => inventory.getItemDetailsByTags(['A']), 'POST /inventory/inventory/itemByTag', { tag: ['A'] }],
  [() => inventory.getGuidedPutAwayLocation('A', 3), 'GET /inventory/location/suggestedLocation/A?quantity=3'],
  [() => inventory.deleteInventoryItem('I'), 'DELETE /inventory/inventory/item?_id=I'],

  [
    () => items.getProducts({ offset: 0, search: '', sort: '', order: -1, filters: '{}' }),
    'GET /inventory/inventory/items?limit=25&offset=0&filters=%7B%7D',
  ],
  [
    () => items.getProducts({ limit: 5, search: 'a&b', sort: 'name', order: 1 }),
    'GET /inventory/inventory/items?limit=5&search=a%26b&sort=name&order=1',
  ],
  [
    () => items.searchProducts('a&b', 'name', 1, 0),
    'GET /inventory/inventory/items?limit=25&search=a%26b&sort=name&order=1&offset=0',
  ],
  [() => items.searchProducts(''), 'GET /inventory/inventory/items?limit=25'],
  [
    () => items.fetchHistory('I', { limit: 20, offset: 0, sort: '_id', order: -1, filters: {} }),
    'GET /inventory/inventory/history/I?limit=20&sort=_id&order=-1',
  ],
  [
    () => items.fetchHistory('I', { filters: { serialNumber: 'S' } }),
    'GET /inventory/inventory/history/I?filters=%7B%22serialNumber%22%3A%22S%22%7D',
  ],
  [
    () => items.getInventoryVariants({ inventoryId: 'I', offset: 0, extraParams: { exactMatch: true } }),
    'GET /inventory/product/products/I?limit=20&order=-1&sort=updatedAt&filters=%7B%7D&exactMatch=true',
  ],
  [
    () => items.getItemVariantsAtLocation('Bay 1', 'L', true),
    'GET /inventory/product/locationSpecificItemVariantList/Bay%201/L?checkForAllItems=true',
  ],
  [() => items.removeLabelFromItem('I', 'L'), 'DELETE /inventory/inventory/label/I', { labelId: 'L' }],
  [() => items.addHistoryPhoto('I', photo, true), 'POST /inventory/inventory/history/signature/I', { file: 'photo' }],
  [() => items.checkOperationStatus(['X']), 'POST /inventory//inventory/operations/status', { operationIds: ['X'] }],

  [
    () => flows.getFlowOrders('F', { offset: 0, limit: 20, search: '', sort: 'a', order: -1, filters }),
    'GET /inventory/flow-orders/F/orders?offset=0&limit=20&search=&sort=a&order=-1&filters=%7B%22status%22%3A%22pending%22%7D',
  ],
  [() => flows.addFlowOrderItem('F', 'O', []), 'POST /inventory/flow-orders/F/orders/O/add', { items: [] }],
  [
    () => flows.addFlowOrderItem('F', 'O', [], undefined, undefined, false),
    'POST /inventory/flow-orders/F/orders/O/add?offlineProcessing=false',
    { items: [] },
  ],
  [
    () => flows.fulfillOrderStep('F', 'O', 'S 1', true),
    'POST /inventory/flow-orders/F/orders/O/steps/S%201/fulfill?offlineProcessing=true',
    {},
  ],
  [() => flows.submitPod('F', 'O', 'S', pod), 'POST /inventory/flow-orders/F/orders/O/steps/S/submit-pod', pod],
  [
    () => flows.updateFlowStockCheckJobWithLocation('F', 'J', 'Bay/1'),
    'POST /inventory/flow-stock-checks/F/stock-checks/J/location/Bay%2F1?groupByInventory=true',
  ],
  [
    () => flows.submitFlowStockCheckJob('F', 'J', { items: [] }),
    'POST /inventory/flow-stock-checks/F/stock-checks/J/add',
    { items: [] },
  ],

  [() => user.loginFactor1('T', 'e', 'p'), 'POST /user/auth/login-factor1', { tenant: 'T', email: 'e', password: 'p' }],
  [() => application.removeLabel('L'), 'DELETE /inventory/labels/L'],
  [() => kits.getKitComponentForKit('I'), 'GET /inventory/inventorykit/getKitComponentsforKitVariant/I/'],

  [
    () => stockCheck.getStockCheckByTenantId({ offset: 0, limit: 10, search: 'x', sort: '', order: -1 }),
    'GET /stockcheck/stockcheck/stockchecks?limit=10&search=x&order=-1',
  ],
  [() => stockCheck.markStockCheckDone('C'), 'PUT /stockcheck/stockcheck/user/status/C'],
]

// The request is moved to the front because %s puts the first value into the test's title. `as
// const` keeps the three values a tuple, so each parameter has its own type.
test.each(cases.map(([call, request, body]) => [request, call, body] as const))('%s', async (request, call, body) => {
  await call()
  // A call without a method counts as GET, so a read passes whether or not it names one.
  const [url, { method = 'GET', body: sent }] = mockSend.mock.calls[0]
  expect(`${method} ${url}`).toBe(request)
  // Forms become plain objects and JSON text is parsed, so both compare by content and not by the
  // order of keys. An undefined body falls through the && and matches a case without one.
  expect(sent instanceof FormData ? Object.fromEntries(sent as never) : sent && JSON.parse(sent)).toEqual(body)
})

test('the queue gets the status beside the answer, and its key and signal go along', async () => {
  const { signal } = new AbortController()
  const key = { 'idempotency-key': 'K' }
  // The place of the signal differs: addFlowOrderItem takes the key, the signal and then the
  // offline flag, whereas fulfillOrderStep and submitPod take the flag before the signal.
  const calls = [
    inventory.bulkGoodsOut({}, key, signal),
    inventory.syncOfflineItems([], key, signal),
    flows.addFlowOrderItem('F', 'O', [], key, signal, true),
    flows.submitFlowStockCheckJob('F', 'J', { items: [] }, key, signal),
    flows.fulfillOrderStep('F', 'O', 'S', true, signal),
    flows.submitPod('F', 'O', 'S', pod, true, signal),
    flows.completeFlowStockCheckJob('F', 'J', signal),
    flows.closeFlowStockCheckJob('F', 'J', signal),
  ]
  for (const reply of await Promise.all(calls)) expect(reply).toMatchObject({ response: { status: 200 }, data: {} })
  // Compared by identity, since aborting the caller's controller affects a request only through
  // that very signal.
  for (const [, options] of mockSend.mock.calls) expect(options.signal).toBe(signal)
  // Four of the eight calls above are given the key: the goods out, the offline items, the order
  // items and the stock check's count.
  expect(mockSend.mock.calls.filter(([, { headers }]) => headers['idempotency-key'] === 'K')).toHaveLength(4)
})

test("a delivery's open pallets come first, one with too much among them, then the complete ones in reverse", async () => {
  // Of 10 expected on each pallet, B and D have all 10, while A with 0 and C with 12 don't match.
  // The open ones keep their order, A before C, and the complete ones are turned round, D before
  // B.
  const received = { A: 0, B: 10, C: 12, D: 10 }
  const data = Object.entries(received).map(([_id, totalReceivedQty]) => ({ _id, totalReceivedQty, totalQty: 10 }))
  const headers = { 'content-type': 'application/json' }
  // Overrides the default answer for this test; the reset in beforeEach would clear it before
  // another one.
  mockSend.mockResolvedValue({ status: 200, ok: true, headers, body: JSON.stringify({ data }) })
  expect((await ordersIn.getOrderInDetails('D1'))?.data?.map(({ _id }) => _id)).toEqual(['A', 'C', 'D', 'B'])
})
