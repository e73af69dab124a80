/*
 * Drives the scan screen of a flow step through the rendered interface, with the flow service and
 * the alerts mocked. The cases centre on scans whose fate is still open: waiting for a location,
 * on their way to the service, or without a reply. They check that such scans neither hold the
 * user back nor vanish silently when the step is left or the session ends. In the larger group
 * each service call stays pending until the test settles it through answer or fail, so the order
 * of events is in the hands of the test.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { addFlowOrderItem, fetchFlowOrderDetails, fulfillOrderStep } from '@/api/flows'
import { beginSession } from '@/api/session'
import { getExitWarning } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import type { store as appStore } from '@/store'
import { forceLogout } from '@/store/auth'
import { renderScreen } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { FlowScanScreen } from './FlowScanScreen'

jest.mock('@/api/flows')
jest.mock('@/platform/alert')

/**
 * The cast drops the props from the type, so that the screen can be rendered as a bare element;
 * its route is given to renderScreen instead.
 */
const Screen = FlowScanScreen as unknown as () => null

// A reset also removes the implementations of the mocks, so each test has to set the replies it
// needs.
beforeEach(() => jest.resetAllMocks())

// An 'increase' step needs a location, so the scans cannot be sent yet and the Location screen
// opens. Before the scans the exit warning is empty; afterwards it has to tell of the loss.
test('"Logout" asks while a scan waits for its location', async () => {
  const order = { _id: 'order', orderItems: [{ _id: 'line', quantity: 2, inventoryDetails: { tag: 'BOLT' } }] }
  const step = { key: 'receive', settings: { inventoryOperation: 'increase' } }
  const { getRoute } = renderScreen(<Screen />, { name: 'FlowScanScreen', params: { order, step, flowId: 'flow' } })
  await settle()
  expect(getExitWarning(true)).toBe('')
  await scan('BOLT', 'BOLT')
  expect(getRoute()?.name).toBe('Location')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
})

// The typed quantity is 4 and the call gets no reply, so the freshly fetched order has to tell
// whether it was booked. A filled quantity of 1 cannot include the 4, so the sheet stays open; a
// filled quantity of 4 does, so it closes.
test.each([
  ['stays when only another device has filled the line', 1, true],
  ['closes when it was booked', 4, false],
])('a quantity typed for a line, after a call without a reply, %s', async (_case, filledQuantity, isShown) => {
  const line = { _id: 'line', quantity: 9, inventoryDetails: { tag: 'BOLT' } }
  const order = { _id: 'order', orderItems: [line] }
  const step = { key: 'pick', settings: { inventoryOperation: 'none', isLocationRequired: false } }
  const flowSettings = { allowManualCompletion: true }
  renderScreen(<Screen />, { name: 'FlowScanScreen', params: { order, step, flowId: 'flow', flowSettings } })
  await settle()
  fireEvent.press(screen.getByTestId('flowscan-row'))
  fireEvent.changeText(screen.getByTestId('manual-complete-quantity'), '4')
  // The error is no answer from the service, which leaves open whether the booking went through.
  jest.mocked(addFlowOrderItem).mockRejectedValueOnce(new TypeError('No connection'))
  const stepStatus = [{ stepKey: 'pick', filledQuantity }]
  jest.mocked(fetchFlowOrderDetails).mockResolvedValue({ ...order, orderItems: [{ ...line, stepStatus }] } as never)
  await settle(() => fireEvent.press(screen.getByTestId('manual-complete-submit')))
  await settle()
  expect(!!screen.queryByTestId('manual-complete-quantity')).toBe(isShown)
})

describe('a scan on its way to the service', () => {
  const order = {
    _id: 'order-7',
    orderCode: 'P-7',
    orderItems: [{ _id: 'line', quantity: 2, inventoryDetails: { tag: 'BOLT' } }],
  }
  const step = { key: 'pick', settings: { inventoryOperation: 'none', isLocationRequired: false } }
  const params = { order, step, flowId: 'flow', flowSettings: {} }
  const add = jest.mocked(addFlowOrderItem)
  // The second argument of an alert is its text; the titles are not compared.
  const tellings = () => jest.mocked(alert).mock.calls.map(([, text]) => text)
  // Both are replaced on each call of the service, so they settle the latest call. A test with two
  // calls has to answer the first before the second one is made.
  let answer: (reply: object) => void
  let fail: (error: Error) => void

  beforeEach(beginSession)

  async function open(given: object = params) {
    // The promise stays pending until answer or fail is called. That keeps a scan on its way for
    // as long as a test needs it.
    add.mockImplementation(() => new Promise((resolve, reject) => ([answer, fail] = [resolve as never, reject])))
    jest.mocked(fetchFlowOrderDetails).mockResolvedValue(order as never)
    // With a chunk size of 1 the tags BOLT and NUT go out in two calls, one after the other, while
    // BOLT scanned twice needs one call.
    const state = { auth: { user: { _id: 'ana' } as never }, userSettings: { appSettings: { chunkSize: 1 } as never } }
    const view = renderScreen(<Screen />, { name: 'FlowScanScreen', params: given, state })
    await settle()
    return view
  }

  // Back does not leave at once: it opens the exit sheet, where "Leave" has to be pressed.
  async function leave() {
    await press('back')
    await press(/^Leave/)
  }

  async function scanTwo() {
    const view = await open()
    await scan('BOLT', 'BOLT')
    return view
  }

  test('does not hold up "Leave", still counts when the step is opened again, and is named when it fails', async () => {
    const { getRoute } = await scanTwo()
    await leave()
    expect(getRoute()?.name).toBe('Home')
    expect(add).toHaveBeenCalledTimes(1)

    // The line orders 2 and both are still on their way. If the reopened step forgot them, the
    // third BOLT would be taken as the first; instead it is met with "Quantity reached".
    await settle(() => navigateTo('FlowScanScreen', params as object))
    await scan('BOLT')
    expect(screen.getByText('Quantity reached')).toBeTruthy()
    await press(/^ok$/i)
    await press('Done')
    await press('Yes')
    // "Done" was confirmed, but a booking is still open, so the step must not be completed yet.
    expect(fulfillOrderStep).not.toHaveBeenCalled()
    await settle(() => fail(new TypeError('No connection')))
    expect(tellings()).toEqual([
      expect.stringMatching(/^P-7 \/ PICK\n\nBOLT ×2\n\nNo connection\n\n.*may have been booked/),
    ])
    expect(fetchFlowOrderDetails).toHaveBeenCalledTimes(3)
  })

  // The two errors differ in what is known. After a plain error the booking may have happened, so
  // the user is told and nothing is parked. A 401 means the scan was turned away, so it is parked
  // once and no alert appears.
  test.each([
    [
      'is named when the end of the session leaves its booking open',
      new Error('Ended'),
      [/whether .*\nP-7 \/ PICK: BOLT ×2$/],
      0,
    ],
    ['waits for its user when it was turned away', new GenericError(401, 'Session expired'), [], 1],
  ])('%s', async (_case, error, told, queued) => {
    const { store } = await scanTwo()
    await new Promise((sent) => setTimeout(sent, 600))
    await settle(() => store.dispatch(forceLogout()))
    await settle(() => fail(error))
    expect(tellings()).toEqual(told.map((text) => expect.stringMatching(text)))
    expect(store.getState().backgroundSync.parked).toHaveLength(queued)
  })

  // The first refusal lets the second call go out. The alert comes when both are answered and
  // names BOLT and NUT together, so that a burst does not end in a row of alerts.
  test('is told of once with all others of its burst when the step has been left, and not doubted when refused', async () => {
    await open()
    await scan('BOLT', 'NUT')
    await leave()
    // A refusal is a clear answer. The text therefore gives the service's message without the
    // remark that the scans may have been booked.
    const refusal = { success: false, message: 'The step is locked' }
    await settle(() => answer(refusal))
    expect(add).toHaveBeenCalledTimes(2)
    await settle(() => answer(refusal))
    expect(tellings()).toEqual(['P-7 / PICK\n\nBOLT, NUT\n\nThe step is locked'])
  })

  // Leaving withdraws the confirmed "Done": the reply for the pending scan arrives afterwards, and
  // the step must still not be completed.
  test('does not hold up "Leave" after "Done" either, which then completes nothing', async () => {
    const { getRoute } = await scanTwo()
    await leave()
    await settle(() => navigateTo('FlowScanScreen', params as object))
    await press('Done')
    await press('Yes')
    await leave()
    expect(getRoute()?.name).toBe('Home')
    await settle(() => answer({ order, responses: [] }))
    expect(fulfillOrderStep).not.toHaveBeenCalled()
  })

  test('does not hold up "Leave" when it came after "Done", and still goes out', async () => {
    const { getRoute } = await open()
    // The completion never settles, so the scan and the leaving both happen while it is under way.
    jest.mocked(fulfillOrderStep).mockReturnValue(new Promise(() => {}))
    await press('Done')
    await press('Yes')
    await scan('BOLT')
    await leave()
    expect(getRoute()?.name).toBe('Home')
    expect(add).toHaveBeenCalledTimes(1)
  })

  // Each case lists the alerts expected after one way of ending: a session that ends by itself, a
  // deliberate "Logout" that has already warned, and the navigation home.
  test.each<[string, RegExp[], (store: typeof appStore) => unknown]>([
    [
      'is named when the session ends by itself',
      [/Scan them again:\nP-7 \/ PICK: BOLT ×2$/],
      (store) => store.dispatch(forceLogout()),
    ],
    ['is not named again after a "Logout" that told of it', [], (store) => store.dispatch(forceLogout(true))],
    ['is not told to lack one after the way home', [], () => navigateTo('Home')],
  ])('that waits for its location %s', async (_case, told, go) => {
    // This setting makes the step ask for a location, so the two scans stay on the device and no
    // call is pending.
    const settings = { inventoryOperation: 'increase' }
    const { getRoute, store } = await open({ ...params, step: { ...step, settings } })
    await scan('BOLT', 'BOLT')
    expect(getRoute()?.name).toBe('Location')
    await settle(() => go(store))
    expect(tellings()).toEqual(told.map((text) => expect.stringMatching(text)))
  })
})
