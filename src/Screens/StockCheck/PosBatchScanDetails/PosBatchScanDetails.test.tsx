/*
 * Drives the point-of-sale count screen with the API modules, the alert and the scanner mocked,
 * and checks what is drawn, told and posted. A scan is handed to the screen's own scanner handler,
 * so it passes through look-up, list and Enter as it would in use. Mocks are reset before each
 * test, after which a look-up finds any code that does not begin with NEW.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { NotFoundError, UserError } from '@/api/errors'
import { createNewInventoryItem, getInventoryItem } from '@/api/inventory'
import { getPosProductItem } from '@/api/pos'
import { saveStockCheckReadings } from '@/api/stockCheck'
import type { Application, InventoryRecord } from '@/constants'
import { alert } from '@/platform/alert'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { renderScreen } from '@/testing/renderScreen'
import { PosBatchScanDetails } from './PosBatchScanDetails'

jest.mock('@/api/inventory')
jest.mock('@/api/pos')
jest.mock('@/api/stockCheck')
jest.mock('@/platform/alert')
jest.mock('@/scanning/barcodeInput')
const lookUp = jest.mocked(getInventoryItem)
const create = jest.mocked(createNewInventoryItem)
const post = jest.mocked(saveStockCheckReadings)

const itemOf = (tag = ''): InventoryRecord => ({ _id: `id-${tag}`, tag, name: `Item ${tag}`, quantity: 0 })
/**
 * The hook runs again with each render, so its last call holds the newest handler. The async `act`
 * lets look-ups that are answered at once finish before the next step.
 */
const scan = (code: string) => act(async () => void jest.mocked(useBarcodeScanner).mock.lastCall![0](code))
const press = (label: string) => act(async () => void fireEvent.press(screen.getByText(label)))
const told = () => jest.mocked(alert).mock.lastCall?.[1]
/**
 * One inner array for each call, refused calls included: a post that was tried and failed is
 * listed too.
 */
const posted = () => post.mock.calls.map(([, { stockCheckItems }]) => stockCheckItems.map(({ itemId }) => itemId))

/**
 * Missing items are made only when `itemDetailsRequired` is exactly false; left out, it is
 * undefined and none are made.
 */
function open(itemDetailsRequired?: boolean, orderId?: string) {
  const Screen = PosBatchScanDetails as unknown as () => null
  const application = { data: { itemDetailsRequired } as Application, settings: [] }
  renderScreen(<Screen />, { state: { application }, params: { stockCheckId: 'check', orderId } })
}

beforeEach(() => {
  jest.resetAllMocks()
  lookUp.mockImplementation(async (tag) => {
    if (tag.startsWith('NEW')) throw new NotFoundError()
    return itemOf(tag)
  })
})

test("the footer shows the order's lines and value; unknown codes are not posted", async () => {
  // In floating point these add up to 10.299999999999999, so the 10.3 below also proves that the
  // sum is rounded.
  const data = [10, 0.1, 0.2].map((value) => ({ orderItems: { value } }))
  jest.mocked(getPosProductItem).mockResolvedValue({ data, metadata: { total: 3 } })
  open(undefined, 'order')
  await scan('A')
  await scan('NEW')
  expect(screen.getByText('3 PARTS / 10.3')).toBeTruthy()
  await press('Enter')
  expect(posted()).toEqual([['id-A']])
  expect(screen.getByText('Done')).toBeTruthy()
})

test('a look-up that fails while Enter waits for it is told, and nothing is posted short of it', async () => {
  open()
  await scan('A')
  // Keeps the look-up of B-17 open until `fail` is called, so that Enter is pressed while the list
  // still waits for it.
  let fail = (_error: Error) => {}
  lookUp.mockReturnValueOnce(
    new Promise((_, reject) => {
      fail = reject
    }),
  )
  await scan('B-17')
  await press('Enter')
  await act(async () => fail(new Error('Busy')))
  expect(told()).toContain('B-17')
  expect(posted()).toEqual([])
  // Only one look-up was set to fail, so this one succeeds, and A is still in its row from before.
  await scan('B-17')
  await press('Enter')
  expect(posted()).toEqual([['id-A', 'id-B-17']])
})

test('scans that fail while an alert stands are named together in the next one', async () => {
  lookUp.mockRejectedValue(new Error('Busy'))
  open()
  for (const code of ['A', 'B', 'C']) await scan(code)
  expect(alert).toHaveBeenCalledTimes(1)
  // The first press closes the alert for A and brings up the one for B and C. The second finds
  // nothing left to tell, so there is no third alert.
  for (let read = 0; read < 2; read++) act(() => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
  expect(jest.mocked(alert).mock.calls.map(([, message]) => message)).toEqual([
    'Busy\n\nNot counted. Please scan again:\nA',
    'Busy\n\nNot counted. Please scan again:\nB\nC',
  ])
})

test('items made before a failure stay in their rows; a refused post is not done', async () => {
  open(false)
  create.mockImplementation(async ({ tag }) => itemOf(tag))
  // This answer is used up by the first call: NEW-1 is refused, and NEW-2 then gets its item from
  // the general answer above.
  create.mockResolvedValueOnce({ ...itemOf('NEW-1'), success: false })
  await scan('NEW-1')
  await scan('NEW-2')
  await press('Enter')
  expect(told()).toContain('NEW-1')
  expect(screen.getByText('Item NEW-2')).toBeTruthy()
  expect(posted()).toEqual([])

  post.mockRejectedValueOnce(new UserError('Closed'))
  await press('Enter')
  expect(told()).toBe('Closed')
  expect(screen.queryByText('Done')).toBeNull()
  expect(posted()).toEqual([['id-NEW-1', 'id-NEW-2']])
  // NEW-2 kept its item after the first Enter, so the second one asks for NEW-1 alone: three
  // calls, not four.
  expect(create.mock.calls.map(([{ tag }]) => tag)).toEqual(['NEW-1', 'NEW-2', 'NEW-1'])
})

test('a list that is cleared after a lost reply and counted anew goes under the same key, and says what may stay', async () => {
  open()
  await scan('A')
  await scan('B')
  // A lost connection leaves open whether the service booked A and B. The key is therefore kept
  // through Clear, and only a count that went through is followed by a new one.
  post.mockRejectedValueOnce(new TypeError('No connection'))
  await press('Enter')
  await press('Clear')
  await scan('A')
  await press('Enter')
  expect(told()).toContain('are still counted')
  await press('Repeat')
  await scan('A')
  await press('Enter')
  expect(posted()).toEqual([['id-A', 'id-B'], ['id-A'], ['id-A']])
  const [first, again, next] = post.mock.calls.map(([, , headers]) => headers?.['idempotency-key'])
  expect(again).toBe(first)
  expect(next).not.toBe(first)
})
