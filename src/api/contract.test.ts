// The endpoint functions against the back end's stand-in: both sides speak the same.
import { runInThisContext } from 'node:vm'
import type { Flow, FlowOrder, FlowScanPayload } from '@/constants'
import { type Sandbox, startSandbox } from '../../sandbox/server'
import { AppConfig } from './AppConfig'
import * as application from './application'
import { ErrorTypes, isErrorNamed } from './errors'
import * as flows from './flows'
import * as inventory from './inventory'
import * as items from './items'
import * as kits from './kits'
import * as orders from './orders'
import * as pos from './pos'
import type { RawReply } from './request'
import * as stockCheck from './stockCheck'
import * as user from './user'

// Jest lifts this call above the imports, so the endpoint modules load with the web version
// already in place.
jest.mock('@/platform/http', () => jest.requireActual('@/platform/http/index.web')) // photos without a file system

/**
 * One server and one sign-in serve the whole file, so what a test books stays there for the later
 * ones: the flow order test sends its goods to Bay 2, which the items test makes.
 */
let sandbox: Sandbox
beforeAll(async () => {
  globalThis.fetch = runInThisContext('fetch') // the toolkit's own needs a device
  // Port 0 lets the system pick a free port, so the address is known only once the server runs.
  // The setting is therefore filled in after the start and before the sign-in; getBaseURL reads it
  // anew for each request, so the late change counts.
  sandbox = await startSandbox({ port: 0, localPorts: false })
  AppConfig.SANDBOX_URL = sandbox.url
  await user.loginFactor1('Pellumo', 'ana@pellumo.example', 'stock2026', true)
})
afterAll(() => sandbox.close())

/**
 * Turns a rejection into a value. Success is mapped to undefined first, so a reply can't be
 * mistaken for an error, and a call that should have failed leaves the test nothing to match.
 */
const errorOf = (call: Promise<unknown>) => call.then(() => undefined).catch((error: unknown) => error)
/**
 * A raw reply may be a plain string, which has no operation id. The optional chaining covers null,
 * whose typeof is 'object' as well.
 */
const operationOf = (reply: RawReply<{ operationId?: string }>) =>
  typeof reply === 'object' ? reply?.data.operationId : undefined
let lastKey = 0
/**
 * Counts up in hex and pads to 24 digits: the first key is 23 zeros and a 1, the tenth ends in
 * "a". Two calls never give the same key, so a test that resends must hold on to the one it used.
 */
const key = () => ({ 'idempotency-key': (++lastKey).toString(16).padStart(24, '0') })

test('sign-in, profile and settings', async () => {
  // A wrong password is answered with success false and not thrown. The earlier sign-in outlives
  // it: the profile read that follows still gets its answer.
  expect(await user.loginFactor1('Pellumo', 'ana@pellumo.example', 'wrong', true)).toMatchObject({ success: false })
  expect((await user.getUser()).permissions?.inventory).toEqual({ write: true })
  expect(await user.saveUser({ email: 'ana@pellumo.example', mobile: '12345678901' })).toEqual({ success: true })
  expect((await user.getUser()).mobile).toBe('12345678901')
  // Unlike a refused sign-in, a refused change of password rejects, so the error has to be caught
  // before it can be looked at.
  const refused = await errorOf(user.changePassword({ currentPassword: 'x', newPassword: 'abc123' }))
  expect(isErrorNamed(refused, ErrorTypes.USER_ERROR)).toBe(true)
  expect(await user.fetchUserSettings()).toBeInstanceOf(Object)
})

test('tenant configuration and labels', async () => {
  expect((await application.fetchApplication()).processes.map(({ name }) => name)).toContain('goods-in')
  expect(await application.fetchApplicationSettings()).toEqual(await items.getInventoryFields())
  await application.addLabel({ text: 'Contract', color: '#123456' })
  const label = (await application.fetchLabels()).find(({ text }) => text === 'Contract')!
  // Spreading the label carries its _id along, which makes this a change; without the _id the same
  // call would add a second label.
  await application.addLabel({ ...label, text: 'Changed' })
  expect(await application.fetchLabels()).toContainEqual({ ...label, text: 'Changed' })
  await application.removeLabel(label._id)
  // Matches on the _id alone, because the text is no longer the one that the label was made with.
  expect(await application.fetchLabels()).not.toContainEqual(expect.objectContaining({ _id: label._id }))
})

test('items and their stock, from the first scan to the last unit', async () => {
  // Sent raw, these characters would cut or split an address. The tag comes back whole only if the
  // client escapes it and the server undoes just that.
  const tag = 'A/1 #&?'
  expect(isErrorNamed(await errorOf(inventory.getInventoryItem(tag)), ErrorTypes.NOT_FOUND_ERROR)).toBe(true)
  const { _id } = (await inventory.createNewInventoryItem({ tag, name: 'Odd one' }))!
  expect(await inventory.getInventoryItem(tag)).toMatchObject({ _id, name: 'Odd one' })
  // The reply keeps the order and the length of the question: an unknown tag leaves a null in its
  // place rather than dropping out.
  expect(await inventory.getItemDetailsByTags([tag, 'nothing'])).toEqual([expect.objectContaining({ _id }), null])

  const from = await inventory.createLocation('Bay/1')
  const to = await inventory.createLocation('Bay 2')
  expect(await inventory.getLocationByName('Bay/1')).toMatchObject({ _id: from._id })
  expect((await inventory.getLocationList()).map(({ name }) => name)).toContain('Bay 2')
  expect(await inventory.getAllLocations()).toContainEqual({ label: 'Bay 2', value: to._id })

  const unit = { batchNumber: 'B7', expirationDate: '300630' }
  expect(await inventory.createProduct({ inventoryId: _id, locationId: from._id, quantity: 5, ...unit })).toBe(5)
  // Five units are there and nine are asked for. The refusal comes back as a string, not as a
  // rejection, which is why the move below checks the type of its reply.
  expect(await inventory.removeProduct({ inventoryId: _id, locationId: from._id, quantity: 9 })).toEqual(
    expect.any(String),
  )
  const move = { inventoryId: _id, quantity: 2, ...unit }
  // A move is two bookings, out of one place and into the other. This reply brings the unit's
  // fields back with the expiry as a full date; spread after `move` in the second booking, they
  // replace the typed 300630 by 2030-06-30T00:00:00.000Z.
  const moved = await inventory.removeProduct({ ...move, locationId: from._id }, true)
  if (typeof moved === 'string') throw new Error(moved)
  expect(moved.gs1Fields).toMatchObject({ batchNumber: 'B7', expirationDate: '2030-06-30T00:00:00.000Z' })
  await inventory.createProduct({ ...move, ...moved.gs1Fields, locationId: to._id, fromLocationId: from._id })
  // Of the 5 units booked in, 2 were moved, which leaves 3 in Bay/1. The places may be listed in
  // any order.
  expect(await inventory.getProductLocationList({ _id })).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ location: 'Bay/1', count: 3 }),
      expect.objectContaining({ location: 'Bay 2', count: 2 }),
    ]),
  )
  expect(await inventory.getProductLocationList({ tag: 'Bay 2' })).toMatchObject({ isLocation: true })
  expect((await items.getItemVariantsAtLocation(_id, to._id)).data).toMatchObject([{ quantity: 2 }])
  // With the flag set, the first argument is the name of the location and not the id of an item.
  expect((await items.getItemVariantsAtLocation('Bay/1', from._id, true)).data).toMatchObject([{ quantity: 3 }])
  const variants = await items.getInventoryVariants({
    inventoryId: _id,
    filters: unit,
    extraParams: { exactMatch: true },
  })
  // Batch and expiry are the same throughout, yet the total is 2: stock of one batch in two places
  // counts as two variants.
  expect(variants.metadata.total).toBe(2)

  const filters = { ...unit, location: 'Bay 2' }
  const identified = await inventory.identifyProducts([
    { tag, filters, exactMatch: true },
    { tag: 'nothing', filters: {}, exactMatch: true },
  ])
  // One unknown tag doesn't fail the whole question. The known one is paired with the request it
  // answers, the other is listed under the errors.
  expect(identified.results[0]?.products[0]).toMatchObject({ request: { tag, filters }, response: { quantity: 2 } })
  expect(identified.errors).toMatchObject([{ tag: 'nothing' }])
  expect(await inventory.getGuidedPutAwayLocation(tag, 1)).toMatchObject({ success: true, name: 'Bay/1' })

  expect((await items.getProducts({ search: 'odd one', filters: '{}' })).data).toMatchObject([{ _id }])
  expect((await items.searchProducts(tag, 'name', 1, 0)).metadata.total).toBe(1)
})

test('comments, pictures, labels and links of an item', async () => {
  const parent = (await inventory.createNewInventoryItem({ tag: 'PARENT' }))!
  const { _id } = (await inventory.createNewInventoryItem({ tag: 'CHILD' }))!
  // Needs a label that the sandbox holds from the start, as the one made in the configuration test
  // is removed there.
  const [label] = await application.fetchLabels()
  await items.addComment(_id, 'Dented', 'exit')
  const photo = { uri: 'data:image/png;base64,iVBORw0KGgo=', type: 'image/png', name: 'dent.png' }
  expect((await items.addPhoto(_id, photo)).photo).toEqual({ url: expect.stringContaining(_id) })
  expect((await items.deletePhoto(_id)).photo).toBeUndefined()
  // The flag files the picture as a signature, which is the type that the history is searched for
  // below.
  await items.addHistoryPhoto(_id, photo, true)
  await items.addLabelToItem(_id, label!._id)
  expect((await inventory.getInventoryItem('CHILD')).labels).toHaveLength(1)
  await items.removeLabelFromItem(_id, label!._id)
  // Once the last label is gone the field may be missing altogether, so a missing list and an
  // empty one both pass.
  expect((await inventory.getInventoryItem('CHILD')).labels ?? []).toHaveLength(0)
  // The reply carries a message and not the item, so the link is checked on a freshly read item.
  expect(await items.updateParentLink(_id, 'PARENT')).toEqual({ message: expect.any(String) })
  expect(await inventory.getInventoryItem('CHILD')).toMatchObject({ parentLink: 'PARENT', parent: { _id: parent._id } })
  await items.inheritParentChildrenFromItem(parent._id, { parentId: null, childrenIds: [_id], archiveId: null })

  const history = await items.fetchHistory(_id, { limit: 20, sort: '_id', order: -1 })
  expect(history.data.map(({ type }) => type)).toEqual(expect.arrayContaining(['comment', 'signature']))
  expect(history.metaData.total).toBeGreaterThan(0)
  await inventory.finishProcess(_id)
  await inventory.deleteInventoryItem(_id)
  expect(isErrorNamed(await errorOf(inventory.getInventoryItem('CHILD')), ErrorTypes.NOT_FOUND_ERROR)).toBe(true)
})

test('the queue: a resent chunk books once, a large one is worked on later', async () => {
  // Books one unit for each of the tags Q0 to Q(count - 1). batch(6) thus covers Q0 to Q5 and
  // shares Q0 with batch(1).
  const batch = (count: number) => [
    { locationTag: 'Bay Q', items: Array.from({ length: count }, (_, n) => ({ itemTag: `Q${n}`, quantity: 1 })) },
  ]
  const first = key()
  expect(await inventory.syncOfflineItems(batch(1), first)).toMatchObject({ response: { status: 200 } })
  // The same content under the same key: Q0 must stay at 1, where a second booking would make it
  // 2.
  await inventory.syncOfflineItems(batch(1), first)
  const item = await inventory.getInventoryItem('Q0')
  expect(item.quantity).toBe(1)

  // Six items get a 202 and an operation id where a single one got a 200. The content is new, so
  // it takes a key of its own.
  const later = await inventory.syncOfflineItems(batch(6), key())
  expect(later).toMatchObject({ response: { status: 202 } })
  const operationId = operationOf(later)!
  // How far the work has got by now is a matter of timing, so either of the two early states
  // passes.
  expect(await items.checkOperationStatus([operationId])).toEqual({
    operations: [{ operationId, status: expect.stringMatching(/received|processing/) }],
  })
  // Q0 holds 1 unit, or 2 once the large chunk is booked; 99 is beyond both, so the outcome
  // doesn't hang on that timing.
  const tooMany = { locationTag: 'Bay Q', items: [{ inventoryId: item._id, quantity: 99 }] }
  expect(isErrorNamed(await errorOf(inventory.bulkGoodsOut(tooMany, key())), ErrorTypes.USER_ERROR)).toBe(true)
})

test('a flow order from its making to the proof of delivery', async () => {
  const isFor = (type: string) => (flow: Flow) => flow.type === type && flow.settings.canCreateThroughApp
  const all = await flows.fetchTenantFlows()
  // Prefers a flow in which the app may create orders and falls back on the first order flow, so
  // the sandbox data must hold at least one flow of that type.
  const flow = all.find(isFor('order')) ?? all.find(({ type }) => type === 'order')!
  const stepKey = flow.steps[0]!.key
  await flows.createFlowOrder(flow._id, { orderCode: 'CONTRACT-1', customerName: 'Contract' })
  // The id is found by searching for the order code, not taken from the reply to the creation. The
  // new order therefore has to be the first match.
  const list = await flows.getFlowOrders(flow._id, { offset: 0, limit: 20, search: 'CONTRACT-1', sort: '', order: -1 })
  const { _id: orderId } = list.content[0] as FlowOrder
  // Puts three units where the two scans below take one each, so that neither runs out of stock.
  await inventory.syncOfflineItems([{ locationTag: 'Bay F', items: [{ itemTag: 'FLOW-1', quantity: 3 }] }])

  const scan: FlowScanPayload = {
    productBarCode: 'FLOW-1',
    quantity: 1,
    fromLocationBarCode: 'Bay F',
    toLocationBarCode: 'Bay 2',
    stepKey,
    product: {},
  }
  const added = await flows.addFlowOrderItem(flow._id, orderId, [scan])
  expect(added.responses).toMatchObject([{ isSuccess: true, item: scan }])
  // Books the same scan again, this time with a key and the offline flag, and gets the raw reply
  // with its status. Both bookings count, hence the two entries below.
  expect(await flows.addFlowOrderItem(flow._id, orderId, [scan], key(), undefined, true)).toMatchObject({
    response: { status: 200 },
  })
  const entries = await flows.getFlowOrderEntries(flow._id, orderId, {
    limit: 1000,
    offset: 0,
    filters: { orderId, stepKey },
  })
  expect(entries.metadata.total).toBe(2)
  const [one, two] = entries.content
  const lineId = one!.orderItemId
  await flows.addFlowOrderNotes(flow._id, orderId, 'Fragile')
  expect(await flows.addFlowOrderComment(flow._id, orderId, lineId, 'Seen')).toMatchObject({ success: true })
  const [label] = await application.fetchLabels()
  await flows.addFlowOrderLabel(flow._id, orderId, lineId, label!._id)
  await flows.removeFlowOrderLabel(flow._id, orderId, lineId, label!._id)
  // One entry goes by the single call and the other by the bulk call; together they must leave the
  // order with none.
  await flows.removeFlowOrderEntry(flow._id, orderId, lineId, stepKey, one!._id)
  await flows.removeFlowOrderEntries(flow._id, orderId, [two!._id])
  expect((await flows.getFlowOrderEntries(flow._id, orderId, {})).content).toEqual([])

  await flows.fulfillOrderStep(flow._id, orderId, stepKey)
  expect(await flows.fetchFlowOrderDetails(flow._id, orderId)).toMatchObject({
    notes: 'Fragile',
    stepStatus: expect.arrayContaining([expect.objectContaining({ stepKey, status: 'fulfilled' })]),
  })
  const pod = {
    customerEmail: 'a@b.io',
    customerName: 'A',
    signatureBase64: 'data:image/jpeg;base64,/9j/',
    receivedBy: 'B',
  }
  // The proof is handed in at the flow's last step and looked up in the last stepStatus, so both
  // lists have to run in the same order.
  const lastStep = flow.steps.at(-1)!.key
  await flows.submitPod(flow._id, orderId, lastStep, pod)
  const { podData } = (await flows.fetchFlowOrderDetails(flow._id, orderId)).stepStatus.at(-1)!
  expect(podData).toMatchObject({ receivedBy: 'B' })
  // Fetches the stored picture itself, so the address has to work without the API functions. Its
  // type must match the JPEG prefix of the signature sent above.
  expect((await fetch(await flows.getPodSignUrl(podData!.image))).headers.get('content-type')).toBe('image/jpeg')
})

test('stock checks, by flow and classic', async () => {
  // Whatever flow isn't meant for orders is taken for a stock check flow.
  const flow = (await flows.fetchTenantFlows()).find(({ type }) => type !== 'order')!
  const job = { flowId: flow._id, stockCheckName: 'Contract', stockCheckItems: [] as [], status: 'pending' as const }
  await flows.createFlowStockCheckJob(flow._id, job)
  const { content } = await flows.getFlowStockCheckJobs(flow._id, { offset: 0, limit: 20, search: 'Contract' })
  const jobId = content[0]!._id
  // The tid given here is all that identifies the item in `byTid` below, where the bar code is
  // left empty.
  await inventory.syncOfflineItems([
    { locationTag: 'Bay/S', items: [{ itemTag: 'CHECK-1', quantity: 1, tid: 'E280AA' }] },
  ])
  const { inventoryGroups } = await flows.updateFlowStockCheckJobWithLocation(flow._id, jobId, 'Bay/S')
  expect(inventoryGroups).toMatchObject([{ inventoryDetails: { tag: 'CHECK-1' }, stockCheckItems: [{ quantity: 1 }] }])
  const byTid = { items: [{ product: { tid: 'E280AA' }, productBarCode: '' }] }
  const { responses } = await flows.getVariantDetailsForStockCheck(flow._id, jobId, byTid)
  expect(responses).toMatchObject([{ result: { inventoryItem: { tag: 'CHECK-1' } } }])
  const product = { inventoryId: inventoryGroups[0]!.inventoryId, tag: 'CHECK-1', quantity: 1 }
  const counted = { items: [{ product, locationBarCode: 'Bay/S', productBarCode: 'CHECK-1' }] }
  expect(await flows.submitFlowStockCheckJob(flow._id, jobId, counted, key())).toMatchObject({
    response: { status: 200 },
  })
  expect((await flows.getGroupByEnteriesFlowStockCheckJob(flow._id, jobId)).content).toHaveLength(1)
  expect(await flows.closeFlowStockCheckJob(flow._id, jobId)).toMatchObject({ response: { status: 200 } })
  expect(operationOf(await flows.completeFlowStockCheckJob(flow._id, jobId))).toEqual(expect.any(String))

  const query = { offset: 0, limit: 10, search: '', sort: 'name', order: -1 }
  // Picks a check that is still open, so the sandbox must list one among the first ten by
  // descending name.
  const open = (await stockCheck.getStockCheckByTenantId(query)).data!.find(({ status }) => status !== 'COMPLETE')!
  await stockCheck.joinStockCheck(open._id)
  await stockCheck.saveStockCheckReadings(open._id, {
    locationTag: 'Bay/S',
    stockCheckItems: [{ tag: 'CHECK-1', products: [{}] }],
  })
  // This ends one user's part: the assertion below looks at that user's isComplete and not at the
  // status of the check.
  await stockCheck.markStockCheckDone(open._id)
  const { data = [] } = await stockCheck.getStockCheckByTenantId(query)
  const { _id: userId } = await user.getUser()
  expect(data.find(({ _id }) => _id === open._id)?.users).toContainEqual({ user: { _id: userId }, isComplete: true })
})

test('printing and kits', async () => {
  const [printer] = await items.getPrinters()
  expect(await items.getTemplates()).not.toEqual([])
  expect((await items.getLocalTemplates()).files?.[0]).toEqual({
    fileName: expect.any(String),
    fileContent: expect.any(String),
  })
  const job = { printerName: printer!.PrinterName, FilePath: 'Box', Quantity: 1, tag: 'A' }
  // No reply is compared here. A refused print job rejects, as the offline printer shows below, so
  // getting past this line is the test.
  await items.printTemplate(job)
  await items.printProducts({ ...job, productIds: ['V'] })
  const refused = await errorOf(items.printTemplate({ ...job, printerName: 'Offline' }))
  expect(isErrorNamed(refused, ErrorTypes.USER_ERROR)).toBe(true)
  const plain = (await inventory.createNewInventoryItem({ tag: 'NO-KIT' }))!
  expect(await kits.getKitComponentForKit(plain._id)).toMatchObject({ isKit: false })
})

test('sales and custody orders', async () => {
  const eventId = (await pos.getPosEvents({ limit: 25, search: 'open day' })).data[0]!._id
  await pos.joinPos(eventId)
  const [first, second] = (await pos.getOrders(0, '', 'orderCode', 1, '1', eventId)).data
  const [line] = await pos.getPosOrderDetails(first!._id)
  await pos.deleteSpecificItemInPosOrder(eventId, first!._id, line!._id)
  // One line was deleted and one is left, so the order has to start out with exactly two.
  expect((await pos.getPosProductItem(first!._id)).metadata.total).toBe(1)
  expect(await pos.deleteSpecificPosOrder(eventId, second!._id)).toEqual({ success: true })
  expect(await pos.postSignature(first!._id, new FormData())).toEqual({ success: true })

  const [exit] = (await orders.exitProcessGetOrders(0, '701', '', 1, { status: { in: ['0'] } }, 'exit')).data
  expect((await orders.getExitProcessOrderDetails(exit!._id)).data.isComplex).toBe(true)
  // An unknown place is answered with status false and not with a rejection.
  expect(await orders.exitProcessDepartureOrder(exit!._id, 'nowhere')).toMatchObject({ status: false })
})
