/*
 * Plays the picklist screen through as a user would: it scans, answers alerts and location
 * screens, and then checks what was sent to `addItem` and what was said. The API, the alerts and
 * the live updates are mocked, while the store and the navigation are the app's own. A test starts
 * with `open`, which mounts the screen with given lines and settings; `lastAlert`, `press`,
 * `pickElsewhere` and `enterLocation` then act for the user or for another device. `settle` and
 * `scan` are awaited so that the screen has caught up before the next step.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { GenericError } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { addItem, getOrderDetails } from '@/api/orders'
import type { Application, CustomerOrderItem, InventoryRecord, Process } from '@/constants'
import { getExitWarning } from '@/dialogs'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { UnsentError } from '@/platform/http/types'
import { noteLocation } from '@/scanning/locationLabel'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'
import { store } from '@/store'
import { forceLogout } from '@/store/auth'
import { renderScreen } from '@/testing/renderScreen'
import { scan, settle } from '@/testing/steps'
import { OrderDetails } from './OrderDetails'

jest.mock('@/api/inventory')
jest.mock('@/api/orders')
jest.mock('@/platform/alert')
jest.mock('@/services/liveUpdates/useOrderUpdates')
const add = jest.mocked(addItem)
const load = jest.mocked(getOrderDetails)
/**
 * The cast allows rendering without props; the order reaches the screen through the parameters
 * given to `renderScreen`.
 */
const Picklist = OrderDetails as ComponentType

/**
 * An untouched line of 30 with no pack size. The spread comes last, so a test's own values win.
 */
const lineOf = (line: Partial<CustomerOrderItem>): CustomerOrderItem => ({
  _id: 'L1',
  tag: 'BOX',
  productName: 'Gloves',
  category: 'product',
  quantity: 30,
  ...line,
})
/**
 * The arguments of the latest alert: title at 0, text at 1, buttons at 2.
 */
const lastAlert = () => jest.mocked(alert).mock.lastCall
/**
 * Does nothing if there is no alert or no such button, so the test has to check the alert or the
 * outcome itself.
 */
const press = (index: number) => settle(() => lastAlert()?.[2]?.[index]?.onPress?.())
/**
 * Calls the listener the screen last gave to `useOrderUpdates`. The number is the line's new
 * total, not an increase: 27 on a line of 30 leaves 3.
 */
const pickElsewhere = (filledQuantity: number) =>
  settle(() => jest.mocked(useOrderUpdates).mock.lastCall?.[1]?.({ type: 'add', itemId: 'L1', filledQuantity }))
/**
 * Counts every call, including those that were rejected. `toEqual` skips undefined properties, so
 * a pick without a location can be expected without naming one.
 */
const sent = () => add.mock.calls.map(([, lineId, location, extra]) => ({ lineId, location, ...extra }))

async function open(
  lines: CustomerOrderItem[],
  options: Partial<Process> = {},
  item: Partial<InventoryRecord> = {},
  orderStatus = '1',
) {
  // The answers must be in place before the screen is rendered, because it loads as it mounts.
  load.mockResolvedValue(lines)
  jest.mocked(getInventoryItem).mockResolvedValue({ _id: 'I', ...item } as InventoryRecord)
  const data = { processes: [{ name: 'orders', ...options }] } as Application
  renderScreen(<Picklist />, {
    state: { application: { data } },
    params: { orderId: 'O', orderName: 'SO-1', orderStatus },
  })
  await settle()
}

/** Answers as the location screen in front does. */
async function enterLocation(name: string, variant?: object) {
  // Reads the route in front, so the location screen has to be open by then. The answer is given
  // before the screen goes back, and both are settled together.
  const { onEnter } = navigationRef.getCurrentRoute()!.params as { onEnter: (...given: unknown[]) => void }
  await settle(() => {
    onEnter({ name }, variant)
    navigationRef.goBack()
  })
}

beforeEach(() => {
  // Resetting removes the mocks' answers as well as their calls, so the default success has to be
  // set anew for each test.
  jest.resetAllMocks()
  add.mockResolvedValue({ success: true, filledQuantity: 1 })
})

test.each([
  ['the line is ordered in packs', { defaultQuantity: 12 }, {}],
  ['only the item knows of packs', {}, { defaultQuantity: 12 }],
])('more than is left is asked about when %s', async (_case, line, item) => {
  // 30 ordered less 25 filled leaves 5, which is less than a pack of 12, hence the question.
  // Button 1 declines for the first scan; button 0 accepts for the second.
  await open([lineOf({ ...line, filledQuantity: 25 })], {}, item)
  await scan('BOX', 'BOX')
  expect(lastAlert()?.[1]).toBe('BOX\n\nDo you want to set scanned quantity as 5?')
  await press(1)
  expect(sent()).toEqual([])
  await press(0) // the second scan has waited
  expect(sent()).toEqual([{ lineId: 'L1', quantity: 5 }])
})

test('a load from before a pick does not open its line again; an overfilled line takes nothing', async () => {
  // L1 takes two picks. L2 already holds 3 of 1, so it must not count as having room when the
  // third scan comes.
  const lines = [lineOf({ quantity: 2 }), lineOf({ _id: 'L2', quantity: 1, filledQuantity: 3 })]
  await open(lines)
  const answers: ((lines: CustomerOrderItem[]) => void)[] = []
  load.mockImplementation(() => new Promise((answer) => answers.push(answer)))
  await scan('BOX')
  add.mockResolvedValue({ success: true, filledQuantity: 2 })
  await scan('BOX')
  // Answers the first load by hand with 1 of 2, although the second pick has already returned 2.
  // Were the older count to win, the next scan would be sent as a third pick.
  await settle(() => answers[0]!([lineOf({ quantity: 2, filledQuantity: 1 }), lines[1]!]))
  await scan('BOX')
  expect(sent()).toHaveLength(2)
  expect(lastAlert()?.slice(0, 2)).toEqual(['Required quantity already reached', 'BOX\n\nPlease replace item.'])
  expect(answers).toHaveLength(2)
})

test('a line that another device fills while the picker is open is not picked', async () => {
  await open([lineOf({})], { shouldReduceInventory: true })
  await scan('BOX')
  // The callback is taken before the other device's update, so the test proves that the remaining
  // quantity is checked on confirming and not only on opening the picker.
  const { onConfirm } = navigationRef.getCurrentRoute()!.params as { onConfirm: (name: string) => void }
  await pickElsewhere(30)
  await settle(() => {
    navigationRef.goBack()
    onConfirm('A1')
  })
  expect(lastAlert()?.[0]).toBe('Required quantity already reached')
  expect(sent()).toEqual([])
})

test('a gap in the live updates ends with a load, and a new pallet takes a number that no device uses', async () => {
  await open([lineOf({})], { processByPallet: true })
  load.mockResolvedValue([lineOf({ filledQuantity: 12 })])
  // The third argument of `useOrderUpdates` is called to play the gap; the 12 on screen can only
  // come from the load that follows.
  await settle(() => jest.mocked(useOrderUpdates).mock.lastCall?.[2]?.(true))
  expect(screen.getByText(/^12 PARTS/)).toBeTruthy()

  fireEvent.press(screen.getByText('PLT. #1'))
  // Another device has made pallet 2 in the meantime. The load on adding brings it in, so the new
  // pallet becomes 3 and the sheet shows three choices.
  load.mockResolvedValue([lineOf({ pallets: [{ _id: 'P', palletId: 'SO-1-2', qty: 1 }] })])
  await settle(() => fireEvent.press(screen.getByText('+ ADD NEW')))
  expect(screen.getAllByRole('radio')).toHaveLength(3)
})

test("a linked order sends the line's own location and what lies there, then asks for the held one again", async () => {
  await open([lineOf({})], { captureLocation: true, doLinkOrderToLocation: true }, { defaultQuantity: 12 })
  // Drawn together with the navigation, the screen asks for its location only when it next comes to the front.
  await settle(() => navigateTo('CameraScan'))
  await settle(() => navigationRef.goBack())
  await enterLocation('HELD')
  // The item's pack of 12 is what the location screen is told, but the 7 that lies at the shelf is
  // what gets sent, and from SHELF rather than HELD.
  await scan('BOX')
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ itemScannedInfo: { requiredQuantity: 12 } })
  await enterLocation('SHELF', { quantity: 7 })
  expect(sent()).toEqual([{ lineId: 'L1', location: 'SHELF', quantity: 7 }])
  expect(navigationRef.getCurrentRoute()?.name).toBe('LocationCapture')
})

test('the label of the shelf, scanned again, is no item of a linked order, however late that is', async () => {
  await open([lineOf({})], { doLinkOrderToLocation: true })
  await scan('BOX')
  await enterLocation('SHELF')
  noteLocation('SHELF') // as the location screen does
  // The clock stands 5 seconds ahead during both scans, so a rule that ignores repeats only for a
  // shorter time would fail here.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000)
  await scan('SHELF', 'SHELF')
  clock.mockRestore()
  expect(lastAlert()).toBeUndefined()
  expect(sent()).toHaveLength(1)
})

test('the picker is told the item, and asked for what will be picked: the rest of a line that is ordered in larger packs', async () => {
  // 30 less 25 leaves 5, so the picker must be told 5 and not the pack of 12.
  await open([lineOf({ defaultQuantity: 12, filledQuantity: 25 })], { shouldReduceInventory: true })
  await scan('BOX')
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ item: { quantity: 5 }, itemName: 'Gloves\nBOX' })
})

test('what another device picks while the location is scanned is not picked again', async () => {
  await open([lineOf({})], { doLinkOrderToLocation: true }, { defaultQuantity: 12 })
  await scan('BOX')
  // A pack of 12 still fitted when it was scanned. With 27 filled only 3 are left, so the question
  // has to come after the location is known and before anything is sent.
  await pickElsewhere(27)
  await enterLocation('SHELF')
  expect(lastAlert()?.[1]).toMatch('Do you want to set scanned quantity as 3?')
  await press(0)
  expect(sent()).toEqual([{ lineId: 'L1', location: 'SHELF', quantity: 3 }])
})

// Two boxes of 12 make 24 pieces. If the line's box also holds 12, they are sent as 2 boxes; if it
// holds 6 or no size is set, the pieces are sent.
test.each([
  [12, { quantity: 2, defaultQuantity: 'defaultQuantity' }],
  [6, { quantity: 24 }],
  [undefined, { quantity: 24 }],
])('two boxes of 12, on a line whose box holds %s, are booked as the sheet adds them up', async (size, body) => {
  await open([lineOf({ defaultQuantity: size })], { useBoxInput: true }, { defaultQuantity: 12 })
  await scan('BOX')
  fireEvent.press(screen.getByTestId('box-mode-plus'))
  await settle(() => fireEvent.press(screen.getByTestId('box-mode-submit')))
  expect(sent()).toEqual([{ lineId: 'L1', ...body }])
})

// Neither a lost connection nor a 504 tells whether the server booked the pick, so both must lead
// to the same careful wording.
describe.each([new TypeError('No connection'), new GenericError(504, 'No connection')])(
  'a pick fails with %s',
  (error) => {
    beforeEach(async () => {
      await open([lineOf({})])
      // Only the first pick fails and later ones get the default success, while loads keep failing
      // until a test gives them another answer.
      add.mockRejectedValueOnce(error)
      load.mockRejectedValue(error)
      await scan('BOX')
      expect(lastAlert()?.slice(0, 2)).toEqual([
        'Unknown error',
        expect.stringMatching(/^BOX\n\nNo connection.*may have/s),
      ])
      await press(0)
    })

    test('and was booked: scanning the item again books nothing unasked', async () => {
      await scan('BOX') // the lines cannot tell yet
      await press(0)
      // The line now shows 1 filled, a sign that the failed pick did arrive. The next scan asks,
      // button 1 declines, and the count stays at the one failed call; the scan after that is
      // picked without a question.
      load.mockResolvedValue([lineOf({ filledQuantity: 1 })])
      await scan('BOX')
      expect(lastAlert()?.[1]).toMatch(/^The last pick of BOX/)
      await press(1)
      expect(sent()).toHaveLength(1)
      await scan('BOX')
      expect(sent()).toHaveLength(2)
    })

    test('and was not booked: the next scan is simply picked', async () => {
      // The fresh load still shows nothing filled, which settles the doubt. The two calls are the
      // failed one and the new one.
      load.mockResolvedValue([lineOf({})])
      await scan('BOX')
      expect(sent()).toHaveLength(2)
    })
  },
)

test('a pick that never left the device is a plain failure', async () => {
  await open([lineOf({})])
  // The cause marks the request as unsent; the exact match proves that the doubt about a booking
  // is left out.
  add.mockRejectedValueOnce(new TypeError('No connection', { cause: new UnsentError() }))
  await scan('BOX')
  expect(lastAlert()?.[1]).toBe('BOX\n\nNo connection')
})

test('a closed order says that it takes no scan', async () => {
  await open([lineOf({})], {}, {}, '2')
  await scan('BOX')
  expect(lastAlert()?.[1]).toBe('BOX\n\nThis order is closed.')
  expect(sent()).toEqual([])
})

test('a scan that needs a question after the picklist was left is told of, with its order', async () => {
  await open([lineOf({})], { useBoxInput: true })
  // Holds back the item's answer until the user has left, when the box sheet can no longer be
  // shown.
  let answer = (_item: InventoryRecord) => {}
  jest.mocked(getInventoryItem).mockImplementation(() => new Promise((resolve) => (answer = resolve)))
  await scan('BOX')
  await settle(() => navigationRef.goBack())
  await settle(() => answer({ _id: 'I' } as InventoryRecord))
  expect(lastAlert()?.[1]).toMatch(/^Order No. SO-1\n\nBOX\n\nNot picked/)
})

test.each([
  [
    'the server ends it',
    {},
    new GenericError(401, 'Session expired'),
    /^[^\n]* were booked.*\nOrder No. SO-1: BOX ×2, JAR$/,
  ],
  ['the user signs out', {}, new Error('Ended'), /: BOX, JAR\n\n.* whether these are booked.*\nOrder No. SO-1: BOX$/],
  ['the picker is open', { shouldReduceInventory: true }, new Error('Ended'), /^[^\n]*\nOrder No. SO-1: BOX ×2, JAR$/],
])('one message names what the end of the session cut off when %s', async (_case, options, error, message) => {
  await open([lineOf({}), lineOf({ _id: 'L2', tag: 'JAR' })], options)
  // Stays a no-op if `addItem` is never called, as with the picker open. Otherwise it rejects the
  // first BOX after the sign-out, while the second BOX and JAR still wait. A 401 settles that
  // nothing was booked, so all three are listed together; another error leaves the first BOX in
  // doubt, and it is named apart.
  let fail = () => {}
  add.mockImplementation(() => new Promise((_answer, reject) => (fail = () => reject(error))))
  await scan('BOX', 'BOX', 'JAR')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
  await act(() => store.dispatch(forceLogout()))
  await settle(fail)
  expect(jest.mocked(alert).mock.calls.map(([, text]) => text)).toEqual([expect.stringMatching(message)])
  expect(sent().length).toBeLessThan(2)
})
