import { createIntl } from 'react-intl'
import type {
  FlowOrder,
  FlowOrderEntry,
  FlowOrderItem,
  FlowScanPayload,
  Gs1Fields,
  IdentifyResponse,
} from '@/constants'
import type { BackgroundSyncState } from '@/store/backgroundSync'
import { addAttention, NO_ATTENTION, toAlertSections } from './attention'
import { checkScan, type ScanRules } from './checkScan'
import { consolidatePayloads, toPayload } from './payloads'
import { getQueuedScans, hasUnfinishedTask } from './queuedWork'
import { StepLedger } from './StepLedger'
import { buildSections, collectPrintItems, createAlertCounter, isOutOfReach, sortByLocation } from './sections'
import { canUseRfid, getDefaultLocations, getMissingSides, getTriggerSide, type StepSettings } from './stepRules'
import { findFailures, toQuestions } from './verification'

const line = (tag: string, quantity: number, filled = 0, more: Partial<FlowOrderItem> = {}): FlowOrderItem => ({
  _id: `line-${tag}`,
  quantity,
  inventoryDetails: { tag },
  stepStatus: [
    { stepKey: 'pick', filledQuantity: filled },
    { stepKey: 'pack', filledQuantity: 99 },
  ],
  ...more,
})
const orderOf = (...orderItems: FlowOrderItem[]) => ({ _id: 'o1', orderCode: 'A1', orderItems }) as FlowOrder
const entry = (tag: string, more: Partial<FlowOrderEntry> = {}): FlowOrderEntry => ({
  _id: `entry-${JSON.stringify(more)}`,
  orderItemId: `line-${tag}`,
  stepKey: 'pick',
  quantity: 1,
  ...more,
})
const payload = (tag: string, fields: Gs1Fields = {}, more: Partial<FlowScanPayload> = {}) => ({
  ...toPayload({ tag, parsedGs1Fields: fields }, 'pick', {}),
  ...more,
})
function ledgerOf(...lines: FlowOrderItem[]) {
  let ids = 0
  return new StepLedger(orderOf(...lines), 'pick', () => String(++ids))
}
const keep = (ledger: StepLedger, tag: string, fields: Gs1Fields = {}) => ledger.addLocal(payload(tag, fields), fields)
const linesOf = (ledger: StepLedger) => ledger.items.map(({ _id }) => ledger.getLine(_id)!)
const fills = (ledger: StepLedger) =>
  linesOf(ledger).map(({ item, filled }) => `${item.inventoryDetails?.tag} ${filled}`)

describe('the ledger', () => {
  test('scans on the device lie over every fresh order, once', () => {
    const ledger = ledgerOf(line('A', 5, 1), line('B', 1))
    for (const tag of ['A', 'A', 'B', 'B', 'X', 'X']) keep(ledger, tag)
    expect(fills(ledger)).toEqual(['A 3', 'B 1', 'X 2'])
    const extraId = ledger.items[2]!._id

    ledger.load({ order: orderOf(line('A', 5, 2), line('B', 1)), entries: [entry('A')] })
    expect(fills(ledger)).toEqual(['A 4', 'B 1', 'X 2'])
    expect(ledger.items[2]!._id).toBe(extraId)
    expect(ledger.getLine('line-A')!.entries).toMatchObject([{ isLocal: true, quantity: 2 }, entry('A')])

    // Somebody else has booked the same extra item meanwhile.
    ledger.load({ order: orderOf(line('A', 5, 2), line('B', 1), line('X', 0, 1, { isExtra: true })) })
    expect(fills(ledger)).toEqual(['A 4', 'B 1', 'X 3'])
  })

  test('a scan leaves the other lines as they were', () => {
    const ledger = ledgerOf(line('A', 5), line('B', 5))
    const [a, b] = linesOf(ledger)
    const { items } = ledger
    keep(ledger, 'A')
    expect(ledger.getLine('line-A')).not.toBe(a)
    expect(ledger.getLine('line-B')).toBe(b)
    expect(ledger.items).toBe(items)
  })

  test('removing an entry takes back its scans, its serial numbers and an extra line made for it', () => {
    const ledger = ledgerOf(line('A', 2, 1))
    for (const epc of ['1', '2', '3']) keep(ledger, 'A', { epc, tid: epc })
    keep(ledger, 'X', { serialNumber: 'S1' })
    expect([ledger.entryCount, ledger.pendingCount]).toEqual([2, 4])
    ledger.removeLocal(linesOf(ledger).flatMap(({ entries }) => entries.flatMap((one) => ledger.getScansOf(one))))
    expect(fills(ledger)).toEqual(['A 1'])
    expect([ledger.pendingCount, ledger.hasSerial('X', 'S1')]).toEqual([0, false])
  })

  test('scans handed to the queue go on counting', () => {
    const ledger = ledgerOf(line('A', 5))
    keep(ledger, 'A')
    keep(ledger, 'A')
    expect(ledger.handOverLocal()).toEqual([payload('A', {}, { quantity: 2 })])
    expect([fills(ledger), ledger.pendingCount]).toEqual([['A 2'], 0])
  })

  test('a queued unit that the service lists already counts once', () => {
    const ledger = ledgerOf(line('A', 5, 1))
    const queued = ['1', '2'].map((serialNumber) => payload('A', { serialNumber }))
    ledger.load({ queued, entries: [entry('A', { serialNumber: '1' })] })
    expect(fills(ledger)).toEqual(['A 2'])
  })

  test('a sent scan counts until its answer, which keeps what the lines knew of their product', () => {
    const productDetails = [{ location: [], count: 3 }]
    const ledger = ledgerOf(line('A', 5, 0, { productDetails }))
    ledger.addUnsent(payload('A', { serialNumber: 'S1' }))
    const sent = ledger.takeUnsent()
    ledger.load({ entries: [] })
    expect(ledger.findLine('A', false)).toMatchObject({ booked: 0, waiting: 1 })
    expect(ledger.hasSerial('A', 'S1')).toBe(true)

    const answer = orderOf(line('A', 5, 1, { inventoryDetails: undefined }))
    ledger.settle(sent, answer, [entry('A', { product: { serialNumber: 'S1' } })])
    expect(ledger.findLine('A', false)).toMatchObject({ booked: 1, waiting: 0, item: { productDetails } })
    expect([ledger.hasSerial('A', 'S1'), ledger.hasSerial('B', 'S1')]).toEqual([true, false])
  })

  test('a tag of a failed call is known again once the service lists it', () => {
    const ledger = ledgerOf(line('A', 5))
    const reads = [payload('A', { epc: 'E1' }), payload('A', { epc: 'E2' })]
    ledger.fail(reads)
    ledger.load({ entries: [entry('A', { extraScanData: { epc: 'E1' } }), entry('A', { quantity: 2 })] })
    expect(ledger.findBooked([...reads, payload('A')])).toEqual([reads[0]])
  })

  test('a line that names only a SKU takes the products that bear it', () => {
    const ledger = ledgerOf(line('any', 2, 0, { inventoryDetails: {}, originalInventoryDetails: { sku: 'SYR' } }))
    keep(ledger, 'P1')
    ledger.addProducts([{ tag: 'P1', _sku: 'SYR' }])
    expect(linesOf(ledger)).toMatchObject([{ filled: 1, entries: [{ inventoryDetails: { tag: 'P1' } }] }])
  })
})

test('equal payloads merge; a serial number goes once for its tag, and last', () => {
  const payloads = [
    payload('A', { serialNumber: '1' }),
    payload('A'),
    payload('B', { serialNumber: '1' }),
    payload('A', { serialNumber: '1' }),
    payload('A', {}, { extraInfo: { reason: 'torn' } }),
    payload('A'),
  ]
  expect(consolidatePayloads(payloads)).toEqual([
    { ...payloads[1], quantity: 2 },
    payloads[4],
    payloads[0],
    payloads[2],
  ])
  expect(payloads[1]!.quantity).toBe(1)
})

describe('a scan is checked', () => {
  const places = (...list: [string, number, number][]) => ({
    settings: {
      checkAllowedPlacedNames: true,
      allowedPlaces: list.map(([locationName, currentCount, totalCount]) => ({
        locationName,
        currentCount,
        totalCount,
      })),
    },
  })
  const atA = { shouldCheckAllowedPlaces: true, toLocation: 'SHELF' }
  const read = { epc: '30' }
  // One scan of "A" waits already.
  test.each<[string, FlowOrderItem, Partial<ScanRules>, Gs1Fields, string?]>([
    ['room left', line('A', 3, 1), {}, {}, undefined],
    ['the waiting scan fills the line', line('A', 2, 1), {}, {}, 'quantityReached'],
    ['more is allowed', line('A', 2, 1, places()), { ...atA, allowGreaterQuantityScans: true }, {}, undefined],
    ['an extra line has no limit', line('A', 0, 4, { isExtra: true }), {}, {}, undefined],
    ['a read of a full line is left to the service', line('A', 1, 1), {}, read, undefined],
    ['but not on the device', line('A', 1, 1), { isOfflineProcessing: true }, read, 'quantityReached'],
    ['an extra item', line('B', 1), {}, {}, undefined],
    ['no extra items', line('B', 1), { ignoreExtraItems: true }, {}, 'itemNotOnList'],
    ['unless it may bear a SKU', line('B', 1), { ignoreExtraItems: true, skuMatchMode: true }, {}, undefined],
    ['a TID passes unseen', line('B', 1), { ignoreExtraItems: true }, { tid: 'E2' }, undefined],
    ['another place', line('A', 9, 0, places(['BIN', 0, 5])), atA, {}, 'itemNotAllowedInLocation'],
    ['a read at another place', line('A', 9, 0, places(['BIN', 0, 5])), atA, read, undefined],
    ['the place fills up', line('A', 9, 0, places(['SHELF', 4, 5], ['', 0, 9])), atA, {}, 'locationMaxCapacity'],
    ['any place, once it is full', line('A', 9, 0, places(['SHELF', 5, 5], ['', 0, 9])), atA, {}, undefined],
  ])('%s', (_case, item, rules, parsedGs1Fields, reason) => {
    const ledger = ledgerOf(item)
    ledger.addUnsent(payload('A'))
    const all = { isOfflineProcessing: false, skuMatchMode: false, ...rules }
    expect(checkScan({ tag: 'A', parsedGs1Fields }, ledger, all)?.reason).toBe(reason)
  })
})

describe('the tabs', () => {
  const now = Date.parse('2026-03-01T00:00:00Z')
  const inDays = (days: number) => new Date(now + days * 86_400_000).toISOString()
  function sectionsOf(filter = { critical: false, warning: false }) {
    const ledger = ledgerOf(line('A', 5, 2), line('B', 1, 4), line('C', 3), line('X', 0, 1, { isExtra: true }))
    const entries = [
      entry('A', { quantity: 2, extraScanData: { expirationDate: inDays(45) }, expirationDate: inDays(1) }),
      entry('B', { quantity: 4, productDetails: { expirationDate: inDays(91) } }),
      entry('X', { quantity: 0, expirationDate: inDays(0.8) }),
    ]
    ledger.load({ entries })
    return buildSections(
      linesOf(ledger),
      filter,
      createAlertCounter({ expiryAlertEnabled: true }, () => now),
    )
  }
  const tab = (count: number, ...tags: string[]) => ({ count, items: tags.map((tag) => ({ _id: `line-${tag}` })) })

  test('a partly filled line stands in two, and is printed once; surplus and extras are no progress', () => {
    expect(sectionsOf()).toMatchObject({
      completed: tab(6, 'A', 'B'),
      incomplete: tab(6, 'A', 'C'),
      extras: tab(1, 'X'),
      alerts: { critical: 1, warning: 2 },
      percent: 33,
    })
    expect(collectPrintItems(sectionsOf()).map(({ tag }) => tag)).toEqual(['A', 'C', 'B', 'X'])
  })

  test('a filter leaves only what expires', () => {
    const sections = sectionsOf({ critical: true, warning: false })
    expect(sections).toMatchObject({ completed: tab(0), incomplete: tab(0), extras: tab(1, 'X'), percent: 33 })
  })

  test.each([
    ['asc', 'CADB'],
    ['desc', 'ADCB'],
    [null, 'ABCD'],
  ] as const)('sorted %s', (order, tags) => {
    const lines = Object.entries({ A: 'b-1', B: undefined, C: 'A-2', D: 'B-1' }).map(
      ([tag, preferredStorageLocation]) => line(tag, 1, 0, { inventoryDetails: { tag, preferredStorageLocation } }),
    )
    const sorted = sortByLocation(lines, order).map(({ inventoryDetails }) => inventoryDetails?.tag)
    expect(sorted.join('')).toBe(tags)
  })

  test('a line is dimmed without stock at the source or room at the target', () => {
    const item = line('A', 2, 0, {
      productDetails: [{ location: [{ _id: '', name: 'BIN' }], count: 1 }],
      settings: {
        checkAllowedPlacedNames: true,
        allowedPlaces: [{ locationName: 'UP', currentCount: 0, totalCount: 1 }],
      },
    })
    const between = (from: string, to: string) =>
      isOutOfReach(item, { shouldCheckAllowedPlaces: true }, { from: { name: from }, to: { name: to } })
    expect([between('BIN', 'UP'), between('BOX', 'UP'), between('BIN', 'DOWN')]).toEqual([false, true, true])
  })
})

describe('locations', () => {
  test.each<[StepSettings, string[], boolean]>([
    [{ inventoryOperation: 'move' }, ['from'], false],
    [{ inventoryOperation: 'move', isLocationRequired: false }, [], true],
    [{ inventoryOperation: 'increase' }, [], false],
    [{ inventoryOperation: 'increase', isToBatchLocation: true }, [], true],
    [{ inventoryOperation: 'none' }, [], true],
    [{}, [], false],
  ])('with only the target chosen: %j', (settings, missing, isRfidUsable) => {
    const chosen = { to: { name: 'UP' } }
    expect([getMissingSides(settings, chosen), canUseRfid(settings, chosen)]).toEqual([missing, isRfidUsable])
  })

  test.each<[StepSettings, string | undefined]>([
    [{}, 'from'],
    [{ isFromBatchLocation: false }, 'to'],
    [{ isFromBatchLocation: false, isToBatchLocation: false }, undefined],
  ])('the trigger asks only for a location that holds for later scans: %j', (settings, side) => {
    expect(getTriggerSide({ inventoryOperation: 'move', ...settings }, {})).toBe(side)
  })

  test('a template wins over what a line names, and its values are taken literally', () => {
    const settings: StepSettings = {
      inventoryOperation: 'move',
      isFromBatchLocation: true,
      fromBatchLocation: '{{orderCode}}-{{userDefaultLocation}}',
      toBatchLocation: 'UNUSED',
    }
    const lines = [line('A', 1), line('B', 1, 0, { fromLocation: 'B2', toLocation: 'C3' })]
    const source = { order: orderOf(), step: { key: 'pick', settings }, lines, userDefaultLocation: '$&' }
    expect(getDefaultLocations(source)).toEqual({ from: { name: 'A1-$&' }, to: { name: 'C3' } })
  })
})

test('verification takes back just the scans that the stock denies, and the alert lists each once', () => {
  const ledger = ledgerOf()
  const at = (tag: string, fields: Gs1Fields = {}) =>
    ledger.addLocal(payload(tag, fields, { fromLocationBarCode: 'BIN', toLocationBarCode: 'UP' }), fields)
  const scans = [
    at('A', { epc: '1' }),
    at('A', { epc: '2' }),
    at('B', { batchNumber: 'L7' }),
    at('B', { batchNumber: 'L7' }),
  ]
  const questions = toQuestions(scans)
  expect(questions).toHaveLength(3)
  const answer = {
    results: [{ tag: 'A', products: [0, 1].map((n) => ({ request: questions[n], response: n ? null : {} })) }],
    errors: [{ tag: 'B', filters: {}, error: 'No stock here' }],
  } as IdentifyResponse
  const { failures, refuted } = findFailures(questions, answer, scans)
  expect(refuted).toEqual(scans.slice(1))

  const attention = addAttention(NO_ATTENTION, { failures, messages: ['Stop', '', 'Stop'] })
  expect(addAttention(attention, { failures, messages: ['Stop'] })).toBe(attention)
  expect(toAlertSections(attention, createIntl({ locale: 'en' }).formatMessage)).toEqual([
    { lines: ['Stop'] },
    {
      heading: 'Variant not found at location BIN for the following scans (reverted):',
      lines: ['A', 'B (batchNumber - L7) - No stock here'],
    },
  ])
})

test('of the queue, only what has not reached the service counts for the step', () => {
  const step = { flowId: 'f', orderId: 'o1', stepKey: 'pick' }
  const task = (index: number, status: string, more = {}) => ({
    index,
    status,
    processName: 'flow-orders',
    dataToSend: { ...step, items: [payload(`T${index}`)], ...more },
  })
  const chunks = ['success', 'queued', 'error'].map((status) => ({ status, items: [payload(status)] }))
  const queue = {
    data: [task(0, 'success'), task(1, 'loading'), task(2, 'init'), task(3, 'init', { stepKey: 'pack' })],
    chunks: [undefined, chunks],
  } as unknown as BackgroundSyncState
  expect(getQueuedScans(queue, step).map(({ productBarCode }) => productBarCode)).toEqual(['error', 'T2'])
  expect(hasUnfinishedTask(queue, step)).toBe(true)
  expect(hasUnfinishedTask({ ...queue, data: queue.data.slice(0, 1) }, step)).toBe(false)
})
