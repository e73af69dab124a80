/*
 * Drives the whole order screen against a small in-memory service: `held` keeps quantities by tag,
 * the mocked add changes it, and the mocked reads report from it. The tests type, scan and press
 * as a user would, then compare what was sent, what the service holds and what the screen shows.
 * `open` must come first in each test, since it sets `held` and waits for the first load. Failures
 * and delays are queued with the `Once` mocks, so their place relative to the screen's own calls
 * matters.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { GenericError, NotFoundError } from '@/api/errors'
import { addPosProduct, getInventoryItem } from '@/api/inventory'
import { deleteSpecificItemInPosOrder, getPosOrderDetails, getPosProductItem } from '@/api/pos'
import type { Application, CustomerOrderItem, InventoryRecord } from '@/constants'
import { getExitWarning } from '@/dialogs'
import { navigationRef } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { openQuestion } from '@/platform/alert/questions'
import { toast } from '@/platform/toast'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'
import { renderScreen } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { wait } from '@/utils/wait'
import { PosOrderDetails } from './PosOrderDetails'

// Jest lifts these calls above the imports, so the screen gets the mocks as well. They give
// undefined until `beforeEach` sets them up.
jest.mock('@/api/inventory')
jest.mock('@/api/pos')
jest.mock('@/platform/alert')
jest.mock('@/platform/toast')
jest.mock('@/services/liveUpdates/useOrderUpdates')
const add = jest.mocked(addPosProduct)
const readLines = jest.mocked(getPosOrderDetails)
const readTotals = jest.mocked(getPosProductItem)
const Details = PosOrderDetails as ComponentType
const serverDown = new GenericError(500, 'Server down')

/** The order at the service: quantities by tag, each unit worth 2.50. */
let held: Record<string, number>
/**
 * Adds a difference, as the screen sends it: -2 on a held 5 leaves 3, and an unknown tag starts
 * from 0. It resolves without a value, which the screen takes as success.
 */
const book = async (_orderId: string, tag: string, quantity: number) => {
  held[tag] = (held[tag] ?? 0) + quantity
}
/**
 * The id follows from the tag, so a line keeps it across reads and the tests can name it, as in
 * `line-A`.
 */
const toLine = ([tag, quantity]: [string, number]): CustomerOrderItem => ({
  _id: `line-${tag}`,
  tag,
  productCode: `code-${tag}`,
  productName: tag,
  category: 'product',
  quantity,
  filledQuantity: quantity,
})

/**
 * Looks at `held` when called, so a read after an add shows the new quantity.
 */
const showLines = async () => Object.entries(held).map(toLine)

const field = (tag: string) => screen.getByLabelText(`quantity, ${tag}`)
const type = (tag: string, text: string) => fireEvent.changeText(field(tag), text)
/**
 * The blur is what ends the edit here. The result has to be awaited, or the checks run before the
 * calls have settled.
 */
const edit = (tag: string, text: string) => {
  type(tag, text)
  return settle(() => fireEvent(field(tag), 'blur'))
}
/**
 * Tag and difference of each add, in the order of sending: 5 corrected to 7 gives `['A', 2]`.
 */
const sent = () => add.mock.calls.map(([, tag, quantity]) => [tag, quantity])
const alerts = () => jest.mocked(alert).mock.calls.map(([title, message]) => `${title}: ${message}`)
const route = () => navigationRef.getCurrentRoute()

/** The next add is carried out when the function given back is called. */
function holdAdd() {
  let release = () => {}
  // The booking itself happens on release, so until then `held` is unchanged and reads show the
  // old quantity. Later adds are booked at once again.
  add.mockImplementationOnce(
    (id, tag, quantity) => new Promise((done) => (release = () => done(book(id, tag, quantity)))),
  )
  // `release` is looked up when this function is called. Handing it to `settle` any earlier would
  // pass the empty function that stands there before the add is made.
  return () => settle(release)
}

/**
 * `order` is kept and not copied, so opening again with `held` continues with the same goods.
 * `settings` goes into the tenant's `pos` process.
 */
async function open(order: Record<string, number>, params = {}, settings = {}) {
  held = order
  const data = { processes: [{ name: 'pos', ...settings }] } as Application
  renderScreen(<Details />, { state: { application: { data } }, params: { orderId: 'O', eventId: 'E', ...params } })
  await settle()
}

// The reset also drops `Once` answers that a test left unused, and the default behaviour with
// them, so it is set again for each test.
beforeEach(() => {
  jest.resetAllMocks()
  add.mockImplementation(book)
  jest.mocked(getInventoryItem).mockResolvedValue({ _id: 'I' } as InventoryRecord)
  readLines.mockImplementation(showLines)
  // One entry per tag: `{ A: 7, B: 1 }` gives 17.5 and 2.5, a price of 20. `total` counts the
  // lines, 2 here, and not the units.
  readTotals.mockImplementation(async () => ({
    data: Object.values(held).map((quantity) => ({
      customer: { name: 'Ward' },
      orderItems: { value: quantity * 2.5 },
    })),
    metadata: { total: Object.keys(held).length },
  }))
})

describe('a typed quantity', () => {
  // Columns: the quantity at the start, the text typed, the adds expected, and what the field
  // shows afterwards.
  test.each([
    ['goes out as the difference', 5, '7', [['A', 2]], '7'],
    ['of a return too', -3, '-5', [['A', -2]], '-5'],
    ['that is the old one sends 0', 5, '5', [['A', 0]], '5'],
    ['of 0 is given up', 5, '0', [], '5'],
    ['that is empty is given up', 5, '', [], '5'],
    ['of a minus alone is given up', -3, '-', [], '-3'],
    ['cannot turn a return into a sale', -3, '3', [], '-3'],
  ])('%s', async (_case, quantity, text, adds, shown) => {
    await open({ A: quantity }, { isReturn: quantity < 0 })
    await edit('A', text)
    expect([sent(), field('A').props.value]).toEqual([adds, shown])
  })

  // The last column is what the order holds after the spoiled attempt: 5 if nothing was booked, 7
  // if it was. Typing 7 again must therefore add 2 in the first case and nothing in the second.
  test.each([
    ['fails', () => add.mockRejectedValueOnce(serverDown), 'Server down', 5],
    ['is refused', () => add.mockResolvedValueOnce({ success: false, message: 'Sold out' }), 'Sold out', 5],
    [
      'is booked but not read again',
      () => readLines.mockImplementationOnce(showLines).mockRejectedValueOnce(serverDown),
      'The order was changed',
      7,
    ],
    [
      'is booked without a reply',
      () => add.mockImplementationOnce((id, tag, by) => book(id, tag, by).then(() => Promise.reject(new TypeError()))),
      'may have been booked',
      7,
    ],
  ])('that %s is told, and typing it again books it once', async (_case, spoil, words, quantity) => {
    await open({ A: 5 })
    // Comes after `open`, or the first load would use up the queued answers. A correction reads
    // the lines before its add and again after it, so the third case lets one read through and
    // fails the next.
    spoil()
    await edit('A', '7')
    expect(alerts()).toEqual([expect.stringContaining(words)])
    expect([field('A').props.value, held.A]).toEqual([String(quantity), quantity])
    await edit('A', '7')
    expect(held.A).toBe(7)
  })

  test('waits for the one before it, on the same line or another', async () => {
    await open({ A: 5, B: 1 })
    const release = holdAdd()
    await edit('A', '7')
    await edit('B', '4')
    await edit('A', '6')
    // Only the first add has gone out, yet the field already shows the latest text.
    expect([sent(), field('A').props.value]).toEqual([[['A', 2]], '6'])
    await release()
    // A went to 7 first, so it has to lose 1 again to end on 6.
    expect(held).toEqual({ A: 6, B: 4 })
  })

  test('that waits to be sent stands in the field again when the next one is given up', async () => {
    await open({ A: 5, B: 1 })
    // B's add blocks the queue, so the 7 for A is still unsent when the field is emptied. The
    // field then falls back to that 7, and not to the 5 that the order holds.
    const release = holdAdd()
    await edit('B', '2')
    await edit('A', '7')
    await edit('A', '')
    const shown = field('A').props.value
    await edit('A', '6')
    await release()
    expect([shown, held.A]).toEqual(['7', 6])
  })

  test('still on its way when the order is left is warned of, and in what the order shows next', async () => {
    await open({ A: 5 })
    const release = holdAdd()
    await edit('A', '7')
    screen.unmount()
    expect(getExitWarning(true)).toMatch(/still under way/)
    await open(held)
    // The reopened order shows no lines while the earlier add is still on its way, as they would
    // lack it.
    expect(screen.queryByLabelText('quantity, A')).toBeNull()
    await release()
    expect([field('A').props.value, getExitWarning(true)]).toEqual(['7', ''])
  })

  test('is the difference to what stood in the field when it was touched', async () => {
    await open({ A: 5, B: 1 })
    const release = holdAdd()
    await edit('B', '2')
    // The touch fixes 5 as the number being corrected. The later 6 therefore sends 1, although the
    // order is read as 8 by then, and ends on 9.
    fireEvent(field('A'), 'focus')
    held.A = 8 // sold on another device, and read with what follows from B
    await release()
    await edit('A', '6')
    expect([sent(), field('A').props.value]).toEqual([
      [
        ['B', 1],
        ['A', 1],
      ],
      '9',
    ])
    // Touching the field without typing sends nothing, unlike typing the same number, which sends
    // 0.
    fireEvent(field('A'), 'focus')
    await settle(() => fireEvent(field('A'), 'blur'))
    expect(sent()).toHaveLength(2)
  })

  test('adds to what another device has sold meanwhile', async () => {
    await open({ A: 5 })
    held.A = 9
    // The second argument of the last `useOrderUpdates` call is the screen's current handler for
    // updates. After the message the difference is still taken from 5, so 2 goes on top of 9.
    const tell = jest.mocked(useOrderUpdates).mock.lastCall?.[1]
    await settle(() => tell?.({ type: 'add', itemId: 'line-A', filledQuantity: 9 }))
    await edit('A', '7')
    expect([sent(), field('A').props.value]).toEqual([[['A', 2]], '11'])
  })

  test('goes out before a scan, and when the screen is left', async () => {
    await open({ A: 5 })
    // No blur follows: the scan itself has to send the 7 first, and its own unit then makes 8.
    // BACK does the same for the 2.
    type('A', '7')
    await scan('A')
    expect(field('A').props.value).toBe('8')
    type('A', '2')
    await press('BACK')
    expect(held.A).toBe(2)
  })
})

describe('Done', () => {
  test('waits for an unsent quantity and hands on the total that follows from it', async () => {
    await open({ A: 5, B: 1 })
    const release = holdAdd()
    type('A', '7')
    await press('Done')
    // The field loses focus after Done has already taken its text; that must not send the 2 again.
    await settle(() => fireEvent(field('A'), 'blur'))
    expect(route()?.name).toBe('Screen')
    await release()
    expect(sent()).toEqual([['A', 2]])
    // Seven of A and one of B at 2.50 each make 20, in 2 lines.
    expect(route()).toMatchObject({ name: 'PosOrderComplete', params: { parts: 2, price: 20, customerName: 'Ward' } })
  })

  test('goes on after a refused quantity with the alert, and with the total that the order has', async () => {
    await open({ A: 5 })
    add.mockResolvedValueOnce({ success: false, message: 'Sold out' })
    type('A', '7')
    await press('Done')
    expect(alerts()).toEqual(['Scan Product: A\n\nSold out'])
    expect(route()).toMatchObject({ name: 'PosOrderComplete', params: { price: 12.5 } })
  })

  test('stays while the total cannot be read', async () => {
    await open({ A: 5 })
    // The first failure meets the read after the correction, which stays silent because the lines
    // were read. The second meets Done, which needs the total and so tells the user and stays.
    readTotals.mockRejectedValueOnce(serverDown).mockRejectedValueOnce(serverDown)
    await edit('A', '8')
    expect(alerts()).toEqual([])
    await press('Done')
    expect([alerts(), route()?.name]).toEqual([['Attention!: Server down'], 'Screen'])
    await press('Done')
    expect(route()?.params).toMatchObject({ price: 20 })
  })

  test('hands on what other devices sold while live updates were cut off', async () => {
    await open({ A: 5 })
    held.A = 8
    // The third argument reports a gap in the live updates. It changes no line but puts the copy
    // in doubt, so Done reads again and finds 8 units, 20.
    await settle(() => jest.mocked(useOrderUpdates).mock.lastCall?.[2]?.(false))
    await press('Done')
    expect(route()?.params).toMatchObject({ price: 20 })
  })

  test('goes on from an empty order without another call', async () => {
    await open({}, { customerCode: 'Clinic' })
    await press('Done')
    expect(route()?.params).toMatchObject({ parts: 0, price: 0, customerName: 'Clinic' })
    // The one call is that of the first load: nothing has changed since, so Done uses its figures.
    expect(readTotals).toHaveBeenCalledTimes(1)
  })
})

test('a scan takes one unit back on a return; one during it, or of an unknown code, adds nothing and says so', async () => {
  await open({}, { isReturn: true })
  // B arrives while A is still being added and is turned away with a toast.
  await scan('A', 'B')
  expect(jest.mocked(toast.error).mock.calls).toEqual([[expect.stringContaining('B was not added')]])
  jest.mocked(getInventoryItem).mockRejectedValueOnce(new NotFoundError('Item not found'))
  await scan('C')
  expect([held, alerts()]).toEqual([{ A: -1 }, ['Scan Product: Item not found']])
  expect(screen.getByText('1 PARTS / -2.50')).toBeTruthy()
})

describe('goods scanned beneath an alert', () => {
  // Opens a question, scans under it, and gives back the function that closes it, with the user's
  // answer if there is one.
  const scanBeneath = async (...codes: string[]) => {
    const end = openQuestion()
    await scan(...codes)
    return async (answer?: () => unknown) => {
      end()
      await settle(answer)
      await act(() => wait(150)) // they are handed on a moment after the answer
    }
  }

  test('are sold one after the other, also behind a removal that it asked about, and before later ones', async () => {
    await open({ OLD: 1 })
    jest.mocked(getInventoryItem).mockImplementation(async (tag) => {
      if (tag === 'B') throw new NotFoundError('Item not found')
      return { _id: tag } as InventoryRecord
    })
    // The promise sets `remove` as soon as it is made, so it is ready before Delete is pressed.
    // OLD leaves `held` only when `remove` is called.
    let remove = () => {}
    jest
      .mocked(deleteSpecificItemInPosOrder)
      .mockReturnValueOnce(new Promise<void>((done) => (remove = done)).then(() => void delete held.OLD))
    await press('Delete OLD')
    const end = await scanBeneath('A', 'B', 'A', 'C')
    // The third argument of `alert` is its buttons; the first one confirms the removal.
    await end(jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress)
    await scan('D')
    expect(sent()).toEqual([])
    await settle(remove)
    await waitFor(() => expect(sent().map(([tag]) => tag)).toEqual(['A', 'A', 'C', 'D']))
    expect([held, jest.mocked(toast.error).mock.calls]).toEqual([{ A: 2, C: 1, D: 1 }, []])
    // The first alert is the question about the removal. B's failure is told without stopping C
    // and D behind it.
    expect(alerts().slice(1)).toEqual(['Scan Product: B\n\nItem not found'])
  })

  test('are named, all in one message, when Done, pressed before, goes on with the total', async () => {
    await open({ A: 5 })
    const release = holdAdd()
    type('A', '7')
    await press('Done')
    const end = await scanBeneath('B', 'C', 'B')
    await end()
    await release()
    // None of the scanned goods was booked, so the total is that of 7 units, 17.5.
    expect([held, route()?.params]).toEqual([{ A: 7 }, expect.objectContaining({ price: 17.5 })])
    expect(jest.mocked(toast.error).mock.calls).toEqual([[expect.stringContaining('not taken: B, C, B')]])
  })
})

test('a line stays until the service has removed it', async () => {
  await open({ A: 5 })
  const remove = async () => {
    await press('Delete A')
    await settle(jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress)
  }
  jest.mocked(deleteSpecificItemInPosOrder).mockRejectedValueOnce(serverDown)
  await remove()
  expect([alerts().at(-1), field('A').props.value]).toEqual(['Attention!: Server down', '5'])
  // This time the removal succeeds and only the read after it fails, so the line has to go from
  // the device's own copy.
  readLines.mockRejectedValueOnce(serverDown)
  await remove()
  expect(deleteSpecificItemInPosOrder).toHaveBeenLastCalledWith('E', 'O', 'line-A')
  expect(screen.queryByText('code-A')).toBeNull()
})

test('a product without a price leaves a number in the footer', async () => {
  // The entry without `orderItems` counts as 0; added as it is, it would turn the sum into NaN.
  readTotals.mockResolvedValue({ data: [{}, { orderItems: { value: 5 } }], metadata: { total: 2 } } as never)
  await open({ A: 1, B: 1 })
  expect(screen.getByText('2 PARTS / 5.00')).toBeTruthy()
})

test('a closed order takes nothing', async () => {
  await open({ A: 5 }, { orderStatus: '4' })
  await scan('A')
  expect([sent(), field('A').props.editable]).toEqual([[], false])
  expect(screen.queryByRole('button', { name: /Done|Delete/ })).toBeNull()
  expect(screen.getByRole('button', { name: 'camera' })).toBeDisabled()
})

test('the tenant can switch the quantity fields off', async () => {
  await open({ A: 5 }, {}, { enableQuantity: false })
  expect(field('A').props.editable).toBe(false)
})

test('a load that hangs holds up nobody who opens the order again', async () => {
  // The first load never ends; the second `open` must not wait for it.
  readLines.mockReturnValueOnce(new Promise(() => {}))
  await open({ A: 5 })
  screen.unmount()
  await open({ A: 5 })
  expect(field('A').props.value).toBe('5')
})

test('an order that could not be loaded does not look empty', async () => {
  readLines.mockRejectedValueOnce(serverDown)
  await open({ A: 5 })
  // The hint to start scanning would suggest an order without goods, when its lines are merely
  // unknown.
  expect(screen.queryByText(/Press the scan button/)).toBeNull()
  await press('Retry')
  expect(field('A').props.value).toBe('5')
})
