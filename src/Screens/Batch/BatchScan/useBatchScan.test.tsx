/*
 * Runs the batch scan hook in a bare component, with the inventory API mocked and the clock faked,
 * and checks what scans, failed look-ups, edits and moves make of the list. Small helpers open the
 * screen, feed it codes or tag reads and let time pass until the answers are in. The mocked
 * service answers from `item` and `stock`, which are reset before each test, so a test sets them
 * before it scans. Results are read from the hook's latest value, the current route, the store's
 * queue and the calls that the mocks recorded.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { GenericError } from '@/api/errors'
import * as api from '@/api/inventory'
import { type Application, type Gs1Fields, ProcessName, type User, type Variant } from '@/constants'
import { showProcessExitConfirmation } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { openQuestion } from '@/platform/alert/questions'
import { isLocationCode } from '@/scanning/locationStep'
import { store } from '@/store'
import { LOGOUT } from '@/store/auth'
import { renderScreen, type StateParts } from '@/testing/renderScreen'
import type { BatchScanParams } from './BatchScan'
import { isReadyToEnd } from './footer'
import { useBatchScan } from './useBatchScan'
import { toVariantCards } from './variantCards'

// Jest hoists these calls above the imports, so the hook gets the mocks as well. The functions of
// this module return undefined until beforeEach gives some of them an answer.
jest.mock('@/api/inventory')
// A plain function rather than a jest.fn, so the reset before each test leaves its answer in
// place.
jest.mock('@/api/items', () => ({ getInventoryVariants: async () => ({ data: [] }) }))
// Shows nothing. Tests read the text from the recorded arguments and answer by calling onPress of
// the first button.
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
const { identifyProducts, getItemDetailsByTags, removeProduct, createProduct } = jest.mocked(api)

/**
 * A disposal date still to come is the one that warns in these tests, because such goods should
 * not go out yet.
 */
const PAST = '2001-01-01T00:00:00.000Z'
const FUTURE = '2060-01-01T00:00:00.000Z'
const pump = { _id: 'pump', tag: 'PUMP', name: 'Pump' }
/**
 * What the mocked service knows: one item, which it returns for whatever tag is asked, and the
 * variants in stock.
 */
let item: Record<string, unknown>
let stock: Partial<Variant>[]

/** The service: the first variant that has every field asked for. */
const identify = async (asked: api.IdentifyRequestItem[]): Promise<any> => ({
  results: asked.map((request) => {
    // A request names the place `location` while a variant has it as `locationName`, so it is
    // renamed before the two are compared. Asked for serial number 2 at A1, the service skips a
    // variant with serial number 1; when none fits, the response is undefined.
    const { location, ...fields } = request.filters
    const wanted = Object.entries({ ...fields, locationName: location })
    const response = stock.find((variant) => wanted.every(([name, value]) => variant[name] === value))
    return { tag: request.tag, inventoryItem: item, products: [{ request, response }] }
  }),
})

/**
 * Set anew at each render. Tests have to read `batch` again after an action, since a value kept
 * from before shows the old list.
 */
let batch: ReturnType<typeof useBatchScan>
function Batch(props: Partial<ScreenProps<BatchScanParams>>) {
  batch = useBatchScan(props.navigation!, props.route!.params ?? {})
  return null
}

/**
 * Opens the screen at location A1, online and signed in. `halfDone` carries over the moves that an
 * earlier list left unfinished.
 */
function open(name: ProcessName, application: Partial<Application> = {}, halfDone: StateParts['halfDone'] = {}) {
  const params = { name, title: name === ProcessName.GoodsIn ? 'Goods In' : name, captureLocation: true }
  renderScreen(<Batch />, {
    name: 'BatchScan',
    params: { ...params, locationName: 'A1', locationId: 'a1' },
    state: {
      auth: { user: { _id: 'ana' } as User },
      halfDone,
      application: { connectivity: true, data: application as Application },
    },
  })
}
const checkingDisposal = { warningAlertConfig: { disposalAlertEnabled: true } }

/**
 * The promise that the work returns is not awaited, so a handler that waits for a timer or for an
 * answer held back does not block the test.
 */
const run = (work: () => unknown) => act(async () => void work())
/** Long enough for the look-up to go out and the list to be drawn. */
async function settle() {
  // The async variant also lets promises resolve between the timers, which a look-up followed by a
  // drawing needs.
  await act(() => jest.advanceTimersByTimeAsync(500))
}
async function scan(gs1: Gs1Fields = {}, quantity?: number) {
  await run(() => batch.intake.handleScannedCode('PUMP', gs1, quantity))
  await settle()
}
const EPC = '50554D50' // "PUMP"
/**
 * The tags share one EPC and differ in their TID, so they are several units in one row. They
 * arrive in a single event.
 */
async function read(...tids: string[]) {
  await run(() =>
    DeviceEventEmitter.emit(
      'onRfidRead',
      tids.map((tid) => ({ data: EPC, tid })),
    ),
  )
  await settle()
}
const quantities = () => batch.getList().items.map(({ quantityChange }) => quantityChange)
const route = () => navigationRef.getCurrentRoute() as { name: string; params: any }
/**
 * The queue as JSON text, which tests search for pieces such as "itemTag":"PUMP", written without
 * spaces.
 */
const queued = () => JSON.stringify(store.getState().backgroundSync)
const cards = () =>
  toVariantCards(batch.getList().items, { ...batch, isMove: false, variantNotFoundText: '', onLocate: () => {} })

/** A second plain scan opens the step that asks for the batch. */
async function confirmFields(result: object) {
  await scan()
  await scan()
  // Has to be read before going back, because afterwards the current route is the list, which has
  // other params.
  const { onConfirm } = route().params
  await run(() => navigationRef.goBack())
  await run(() => onConfirm(result))
  await settle()
}
const asksForBatch = { ...pump, mandatoryFields: [{ name: 'batchNumber', mandatoryField: true }] }

beforeEach(() => {
  jest.useFakeTimers()
  // Also drops the one-time answers that a test left unused, so it has to come before the default
  // answers are set below.
  jest.resetAllMocks()
  item = pump
  stock = []
  for (const call of [removeProduct, createProduct]) call.mockResolvedValue({} as never)
  identifyProducts.mockImplementation(identify)
  getItemDetailsByTags.mockImplementation(async (tags) => tags.map(() => item as never))
})
afterEach(() => jest.useRealTimers())

describe('an answer settles only what it was asked about', () => {
  // The first look-up is held open while serial number 2 is scanned. Whether it then succeeds or
  // fails, the second unit has to get its own variant, `new`, and not be settled by an answer that
  // was about serial number 1.
  test.each(['answered', 'failed'])('a unit scanned during a look-up that is then %s has its own', async (outcome) => {
    stock = [
      { _id: 'old', serialNumber: '1', locationName: 'A1', disposalDate: PAST },
      { _id: 'new', serialNumber: '2', locationName: 'A1', disposalDate: FUTURE },
    ]
    // Replaced once the look-up starts, so it may only be passed on after the first scan; before
    // that it would release nothing.
    let answer = () => {}
    identifyProducts.mockImplementationOnce(async (asked) => {
      await new Promise<void>((resolve) => (answer = resolve))
      if (outcome === 'failed') throw new Error('Down')
      return identify(asked)
    })
    open(ProcessName.GoodsOut, checkingDisposal)
    await scan({ serialNumber: '1' })
    await run(() => batch.intake.handleScannedCode('PUMP', { serialNumber: '2' }))
    await run(answer)
    await settle()
    expect(batch.getList().items[1]?.variantData?._id).toBe('new')
    expect(isReadyToEnd(batch.counts, batch.process)).toBe(false)
  })

  // That the item is an asset is known only from the answer. Both scans come before it, so the
  // quantity has to drop from 2 to 1 afterwards.
  test('an asset scanned again before it is known for one counts once', async () => {
    item = { ...pump, isAsset: true }
    open(ProcessName.GoodsIn)
    await run(() => batch.intake.handleScannedCode('PUMP'))
    await scan()
    expect(quantities()).toEqual([1])
  })

  test('the variant that the user picked is the one that is checked', async () => {
    item = asksForBatch
    const picked = { _id: 'b2', batchNumber: 'B2', locationName: 'A1', disposalDate: FUTURE }
    // The variant b1 stands first, so a look-up by location alone would find it. Only b2 has a
    // date still to come, so one warning shows that b2 was checked.
    stock = [{ _id: 'b1', batchNumber: 'B1', locationName: 'A1', disposalDate: PAST }, picked]
    open(ProcessName.GoodsOut, checkingDisposal)
    await confirmFields({ gs1Fields: { batchNumber: 'B2' }, variantId: 'b2', variant: picked })
    expect(batch.counts.disposalWarningCount).toBe(1)
  })
})

test('a variant picked at one location is not debited from another', async () => {
  item = asksForBatch
  // The same batch lies at both places under different ids. After the change to A2 the picked id
  // at-A1 no longer fits, and the booking has to name at-A2.
  stock = ['A1', 'A2'].map((locationName) => ({ _id: `at-${locationName}`, batchNumber: 'B1', locationName }))
  open(ProcessName.GoodsOut)
  await confirmFields({ gs1Fields: { batchNumber: 'B1' }, variantId: 'at-A1' })
  await run(() => navigateTo('BatchScan', { locationName: 'A2', locationId: 'a2' }))
  await settle()
  await run(batch.submission.handleBatchEnter)
  expect(queued()).toContain('"variantId":"at-A2"')
})

describe('a look-up that failed is made again', () => {
  test('before details are added: an item that exists is not made twice', async () => {
    // The scan uses up the first failure and the first attempt to add details the second, so the
    // name is still undefined then. The second attempt finds the pump, and no step for a new item
    // opens either time.
    getItemDetailsByTags.mockRejectedValueOnce(new Error('Down')).mockRejectedValueOnce(new Error('Still down'))
    open(ProcessName.GoodsIn)
    await scan()
    for (const name of [undefined, 'Pump']) {
      await run(() => batch.openAddNewItem('PUMP'))
      expect([route().name, batch.getList().items[0]?.name]).toEqual(['BatchScan', name])
    }
  })

  test('before goods in are booked where items need their details; while it fails, the list stays', async () => {
    // The second answer is a text instead of a list, as a Wi-Fi sign-in page would give, and has
    // to count as a failure. Only the third look-up succeeds, and with it the booking is queued.
    getItemDetailsByTags.mockRejectedValueOnce(new Error('Down')).mockResolvedValueOnce('Sign in to the Wi-Fi' as never)
    open(ProcessName.GoodsIn, { itemDetailsRequired: true })
    await scan()
    await run(batch.submission.handleBatchEnter)
    expect([!!batch.submission.failure, quantities()]).toEqual([true, [1]])
    await run(batch.submission.handleBatchEnter)
    expect(queued()).toContain('"itemTag":"PUMP"')
    expect(api.createNewInventoryItem).not.toHaveBeenCalled()
  })

  // Three forms of failure that have to be treated alike: a rejected call, a reply that is no
  // object and a reply that says success is false.
  test.each([
    ['an error', () => identifyProducts.mockRejectedValueOnce(new Error('Down'))],
    ['a text', () => identifyProducts.mockResolvedValueOnce('Sign in to the Wi-Fi' as never)],
    ['a refusal', () => identifyProducts.mockResolvedValueOnce({ success: false } as never)],
  ])('before goods go out, with the disposal check: %s', async (_case, fail) => {
    stock = [{ _id: 'new', locationName: 'A1', disposalDate: FUTURE }]
    fail()
    open(ProcessName.GoodsOut, checkingDisposal)
    await scan()
    // Submitting repeats the look-up first. It now finds a date still to come, so nothing is
    // queued and the screen stays open with the warning.
    await run(batch.submission.submitBatch)
    await settle()
    expect(queued()).not.toContain('pump')
    expect([route().name, batch.counts.disposalWarningCount]).toEqual(['BatchScan', 1])
  })

  test('or named as left out, when the session ends over it', async () => {
    // The second look-up ends the session while it is under way. The goods can no longer be
    // booked, so the last alert has to name them.
    identifyProducts.mockRejectedValueOnce(new Error('Down')).mockImplementationOnce(async () => {
      store.dispatch(LOGOUT())
      throw new Error('Session expired')
    })
    open(ProcessName.GoodsOut, { itemDetailsRequired: true })
    await scan()
    await run(batch.submission.handleBatchEnter)
    expect(jest.mocked(alert).mock.lastCall?.[1]).toContain('PUMP')
  })

  test('when its row is opened, which also finds that the variant is not there', async () => {
    identifyProducts.mockRejectedValueOnce(new Error('Down'))
    // The error comes with the item, so the item exists and only its variant is missing at A1. It
    // counts as a variant not found, not as an item not found.
    identifyProducts.mockResolvedValueOnce({
      errors: [{ tag: 'PUMP', filters: { location: 'A1' }, inventoryItem: pump, error: 'No stock here' }],
    } as never)
    open(ProcessName.MoveAB)
    await scan()
    await run(batch.identifyLeftovers)
    await settle()
    expect(batch.counts).toMatchObject({ notFoundCount: 0, variantNotFoundCount: 1 })
  })
})

test('boxes past their date are accepted or rejected whole, each by itself', async () => {
  item = { ...pump, '_tolerance(days)': 5 }
  jest.mocked(api.getInventoryItem).mockResolvedValue(item as never)
  // The date is in the GS1 form YYMMDD, 1 January 2001, far beyond the tolerance of 5 days. A box
  // holds 24 units, which are decided on together.
  const scanBox = () => scan({ expirationDate: '010101' }, 24)
  open(ProcessName.GoodsIn)
  await scanBox()
  await run(batch.tolerance.cancelAction)
  expect([quantities(), batch.tolerance.decision]).toEqual([[], undefined])

  await scanBox()
  // The item is refused once while the box is accepted, so the entry stays unidentified until the
  // leftovers are looked up.
  jest.mocked(api.getInventoryItem).mockResolvedValueOnce({ success: false, message: 'Try later' } as never)
  await run(batch.tolerance.acceptAction)
  expect(batch.counts.unidentifiedCount).toBe(1) // its item is still to be asked for
  await run(batch.identifyLeftovers)
  await run(batch.tolerance.acceptAction)
  // Three boxes wait for a decision at once and are answered in turn. With the box accepted
  // before, 24 + 24 + 24 = 72 units remain, as the middle one is rejected.
  for (let box = 0; box < 3; box++) await scanBox()
  for (const answer of ['acceptAction', 'cancelAction', 'acceptAction'] as const) await run(batch.tolerance[answer])
  expect([quantities(), batch.tolerance.decision]).toEqual([[72], undefined])
})

describe('entries', () => {
  test('the same batch confirmed twice is one entry', async () => {
    item = asksForBatch
    open(ProcessName.GoodsIn)
    await confirmFields({ gs1Fields: { batchNumber: 'B1' } })
    await confirmFields({ gs1Fields: { batchNumber: 'B1' } })
    expect(quantities()).toEqual([2])
  })

  // The batch number is the same and only `condition` differs, so an edit that matched entries by
  // GS1 fields alone would change both.
  test("two that differ in a field of the tenant's own are edited and removed apart", async () => {
    item = asksForBatch
    open(ProcessName.GoodsIn)
    for (const condition of ['new', 'used']) await confirmFields({ gs1Fields: { batchNumber: 'B1', condition } })
    await run(() => cards()[0]?.onQuantityChange?.(5))
    expect(quantities()).toEqual([5, 1])
    await run(() => cards()[1]?.onRemove?.())
    expect(quantities()).toEqual([5])
  })

  test('each tag of a move is held against its own stock, and can be read again once removed', async () => {
    // One unit in stock for each tag. Held against a single variant, the two units would exceed
    // its quantity of 1; STRAY has no stock at all and blocks the end.
    stock = ['T1', 'T2'].map((tid) => ({ _id: tid, tid, epc: EPC, quantity: 1, locationName: 'A1' }))
    open(ProcessName.MoveAB)
    await read('T1', 'T2')
    expect(isReadyToEnd(batch.counts, batch.process)).toBe(true)
    await read('STRAY')
    expect(isReadyToEnd(batch.counts, batch.process)).toBe(false)

    await run(() => cards()[1]?.onRemove?.())
    await read('T1', 'T2')
    // One known tag was removed, which leaves two units. Reading T1 and T2 again brings back only
    // the missing one, so there are 3 and not 4.
    expect(batch.counts.totalQty).toBe(3)
    // Removing the whole row also has to forget its TIDs, or the next read would be ignored as a
    // repetition.
    await run(() => batch.confirmRemoveTag('PUMP'))
    await run(() => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
    await read('T1', 'T2')
    expect(batch.counts.totalQty).toBe(2)
  })
})

test.each([
  ['a tag', 'onRfidRead', [{ data: EPC }]],
  ['a barcode', 'onScan', 'PUMP'],
])('%s that is read restarts the inactivity timer', async (_case, event, payload) => {
  // Still false right after the read and true once time has passed, so the restart is delayed and
  // not part of handling the read.
  const getFlag = () => store.getState().application.resetAppInactivityTimeout
  open(ProcessName.GoodsIn)
  await run(() => DeviceEventEmitter.emit(event, payload))
  const atTheRead = getFlag()
  await settle()
  expect([atTheRead, getFlag()]).toEqual([false, true])
})

test('goods of the list are no place, neither the one they go to nor the one they come from', async () => {
  open(ProcessName.MoveAB)
  await scan()
  // Both questions get the tags of the list in their params, by which PUMP is refused as a place
  // while the unknown code B1 is accepted.
  for (const ask of [batch.move.handleMoveToLocation, batch.promptForLocation]) {
    await run(ask)
    expect(['PUMP', 'B1'].map((code) => isLocationCode(code, route().params))).toEqual([false, true])
    await run(() => navigationRef.goBack())
  }
})

async function moveTo(target: { id: string; name: string }) {
  await run(batch.move.handleMoveToLocation)
  const { onLocationConfirm } = route().params
  await run(() => navigationRef.goBack())
  await run(() => onLocationConfirm(target))
  await settle()
}

test('an item scanned beneath "successfully moved" begins the next list; without one the screen closes', async () => {
  async function moveAll(...scannedMeanwhile: string[]) {
    await moveTo({ id: 'b1', name: 'B1' })
    // The mocked alert opens no question of its own, so the test opens one for the scans to arrive
    // beneath. It ends before the button is pressed.
    const end = openQuestion()
    for (const code of scannedMeanwhile) await run(() => DeviceEventEmitter.emit('onScan', code))
    await run(end)
    await run(() => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
    await settle()
  }
  stock = [{ _id: 'v', quantity: 9, locationName: 'A1' }]
  open(ProcessName.MoveAB)
  await scan({}, 3)
  await moveAll('PUMP')
  // The 3 moved units stay in the list and the unit scanned meanwhile is an entry of its own, not
  // added to them.
  expect([route().name, quantities()]).toEqual(['BatchScan', [3, 1]])
  await moveAll()
  expect(route().name).toBe('Home')
})

describe('a move that fails', () => {
  // Without a reply nobody knows whether the booking was made, so repeating it could book twice.
  // An error reply settles that it was not.
  const noReply = new TypeError('The server could not be reached.')
  const errorReply = new GenericError(500, 'Out of order')

  // Only one call fails, so a repetition succeeds. When `createProduct` is the one, the 3 units
  // are already taken out of A1 but not yet put in anywhere.
  async function failOnce(call: typeof removeProduct | typeof createProduct, error: Error) {
    stock = [{ _id: 'v', quantity: 9, locationName: 'A1' }]
    call.mockRejectedValueOnce(error)
    open(ProcessName.MoveAB)
    await scan({}, 3)
    await moveTo({ id: 'b1', name: 'B1' })
  }

  // A move from A1 to A1 is refused before anything is sent. Once the units are taken out, A1 is a
  // valid target like others, and the second `createProduct` call puts them back.
  test('to the place where the items are sends nothing; what is taken out already can go back there', async () => {
    const toStart = { id: 'a1', name: 'A1' }
    stock = [{ _id: 'v', quantity: 9, locationName: 'A1' }]
    open(ProcessName.MoveAB)
    await scan({}, 3)
    await moveTo(toStart)
    expect(jest.mocked(alert).mock.lastCall?.[1]).toMatch(/at A1 already/)
    expect(removeProduct).not.toHaveBeenCalled()
    createProduct.mockRejectedValueOnce(errorReply)
    await moveTo({ id: 'b1', name: 'B1' })
    await moveTo(toStart)
    expect(createProduct.mock.calls.map(([{ locationId }]) => locationId)).toEqual(['b1', 'a1'])
  })

  test.each([
    ['out', removeProduct],
    ['in', createProduct],
  ])('without a reply to the way %s says that it may be booked, and asks before it is repeated', async (_way, call) => {
    await failOnce(call, noReply)
    expect(batch.groups[0]?.moveError).toMatch(/may have been booked/)
    await run(batch.move.handleMoveToLocation)
    expect(route().name).toBe('BatchScan')
    fireEvent.press(screen.getByRole('button', { name: 'Repeat' }))
    await waitFor(() => expect(route().name).toBe('Location'))
  })

  test('without a reply can be taken off the list by whoever finds that it was booked', async () => {
    await failOnce(createProduct, noReply)
    await run(() => cards()[0]?.onRemove?.())
    expect(quantities()).toEqual([])
  })

  test('over the end of the session names what it has not moved, once', async () => {
    // The session ends in the middle of the booking. The exact list of two alerts below also shows
    // that closing the screen adds no third.
    removeProduct.mockImplementationOnce(async () => {
      store.dispatch(LOGOUT())
      throw new GenericError(401, 'Session expired')
    })
    stock = [{ _id: 'v', quantity: 9, locationName: 'A1' }]
    open(ProcessName.MoveAB)
    await scan({}, 3)
    await moveTo({ id: 'b1', name: 'B1' })
    screen.unmount()
    const told = jest.mocked(alert).mock.calls.map(([, text]) => text)
    expect(told).toEqual(['Failed to move items to B1', expect.stringMatching(/ended before.*\n.*, A1: PUMP ×3$/)])
  })

  // Closes the list and opens a new one that gets only the unfinished moves from the store; scans
  // and finished moves do not come along.
  const reopen = async () => {
    screen.unmount()
    open(ProcessName.MoveAB, {}, store.getState().halfDone)
    await settle()
  }

  // The unfinished unit is already in the new list, so reading it again has to find that row
  // instead of counting a second unit.
  test.each([
    ['a serial number', () => scan({ serialNumber: '7' })],
    ['an RFID tag', () => read('T1')],
  ])('leaves a unit with %s in one row, also when that is read again', async (_case, take) => {
    open(ProcessName.MoveAB)
    await take()
    createProduct.mockRejectedValueOnce(errorReply)
    await moveTo({ id: 'b1', name: 'B1' })
    await reopen()
    await take()
    expect(quantities()).toEqual([1])
  })

  test('alone in the next list is finished without asking where to; refused there, it can go elsewhere', async () => {
    await failOnce(createProduct, errorReply)
    await reopen()
    createProduct.mockRejectedValueOnce(errorReply)
    await run(batch.move.handleMoveToLocation)
    await settle()
    expect(route().name).toBe('BatchScan')
    await moveTo({ id: 'c1', name: 'C1' })
    // The first b1 is the failed move and the second the repetition without a question; c1 is
    // chosen after that is refused too. The units were taken out once, so `removeProduct` must not
    // run again.
    expect(createProduct.mock.calls.map(([{ locationId }]) => locationId)).toEqual(['b1', 'b1', 'c1'])
    expect(removeProduct).toHaveBeenCalledTimes(1)
  })

  test('goes on to its own target from the next list, and can be taken off it', async () => {
    await failOnce(createProduct, errorReply)
    await reopen()
    expect(cards()[0]?.onRemove).toBeDefined()
    await scan({}, 1)
    expect(quantities()).toEqual([3, 1])
    // Forgets the failed call from before but keeps the answer, so only the calls of this move are
    // compared.
    jest.mocked(createProduct).mockClear()
    await moveTo({ id: 'c1', name: 'C1' })
    const booked = jest.mocked(createProduct).mock.calls.map(([{ locationId, quantity }]) => [quantity, locationId])
    // The target asked for applies to the new unit alone. The 3 units from the earlier list go on
    // to b1.
    expect(booked).toEqual([
      [3, 'b1'],
      [1, 'c1'],
    ])
    await reopen()
    expect(quantities()).toEqual([])
  })

  // There are two ways to leave, the screen's own and the general exit question, and both have to
  // give the warning.
  test('with an error reply is repeated unasked; leaving says what is taken out, by either way', async () => {
    await failOnce(createProduct, errorReply)
    const warning = /3 unit\(s\) were taken out but not put in/
    await run(batch.confirmExitProcess)
    expect(screen.getByText(warning)).toBeOnTheScreen()
    showProcessExitConfirmation(globalIntl.formatMessage)
    expect(jest.mocked(alert).mock.lastCall?.[1]).toMatch(warning)
    await run(batch.move.handleMoveToLocation)
    expect(route().name).toBe('Location')

    // With the screen closed, the general question is back to its plain text.
    screen.unmount()
    showProcessExitConfirmation(globalIntl.formatMessage)
    expect(jest.mocked(alert).mock.lastCall?.[1]).toBe('Are you sure you want to exit?')
  })
})
