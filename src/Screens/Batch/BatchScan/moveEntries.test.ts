import { createProduct, removeProduct } from '@/api/inventory'
import { getInventoryVariants } from '@/api/items'
import { beginSession } from '@/api/session'
import { moveEntries } from './moveEntries'
import type { ScanEntry } from './scanEntry'

jest.mock('@/api/inventory')
jest.mock('@/api/items')
const getVariants = getInventoryVariants as jest.Mock

const entry: ScanEntry = {
  _id: 'bolt',
  tag: 'BOLT',
  items: [{}],
  quantityChange: 2,
  isUniqueItems: false,
  scanTime: '',
  isFetched: true,
}

const road = { from: { locationId: 'a', locationName: 'A' }, to: { locationId: 'b', locationName: 'B' } }

async function move(moved: ScanEntry) {
  const moving = { ...moved, isMoving: true }
  const outcomes = await moveEntries([moving], road)
  return outcomes.get(moving)![0]!
}

beforeEach(() => {
  jest.resetAllMocks()
  jest.mocked(removeProduct).mockResolvedValue(0)
  jest.mocked(createProduct).mockResolvedValue(2)
})

test.each(['Try later', { success: false }, {}])(
  'nothing is booked while the variant look-up answers %j, and the next try moves that very variant',
  async (reply) => {
    getVariants.mockResolvedValueOnce(reply)
    const failed = await move(entry)
    expect(failed).toEqual({ ...entry, isUnanswered: false })
    expect(removeProduct).not.toHaveBeenCalled()
    expect(createProduct).not.toHaveBeenCalled()

    getVariants.mockResolvedValueOnce({ data: [{ _id: 'at-a', locationName: 'A' }] })
    expect(await move(failed)).toMatchObject({ success: true })
    expect(removeProduct).toHaveBeenCalledWith(expect.objectContaining({ variantId: 'at-a', quantity: 2 }), true)
  },
)

test('goods that were taken out under one user are not put in under the next', async () => {
  getVariants.mockResolvedValue({ data: [] })
  jest.mocked(removeProduct).mockImplementationOnce(async () => {
    beginSession()
    return 0
  })
  const halfMoved = await move(entry)
  expect(createProduct).not.toHaveBeenCalled()
  expect(halfMoved).toMatchObject({ takenOut: { locationId: 'a' }, isUnanswered: false })
  expect(await move(halfMoved)).toMatchObject({ success: true })
  expect(removeProduct).toHaveBeenCalledTimes(1)
})

test('what waits its turn in a long list is not moved under the next user', async () => {
  getVariants.mockResolvedValue({ data: [] })
  jest.mocked(removeProduct).mockImplementationOnce(async () => {
    beginSession()
    return 0
  })
  const list = Array.from({ length: 20 }, () => ({ ...entry, isMoving: true }))
  const outcomes = await moveEntries(list, road)
  expect(createProduct).not.toHaveBeenCalled()
  expect(outcomes.get(list[19]!)).toEqual([entry])
})
