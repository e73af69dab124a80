/*
 * Sends 1200 codes at once through a fresh finder over a mocked inventory and checks requests and
 * outcomes, with good bulk replies and with bad ones.
 */
import { getInventoryItem, getItemDetailsByTags } from '@/api/inventory'
import type { InventoryRecord } from '@/constants'
import { createItemFinder } from './createItemFinder'

jest.mock('@/api/inventory')
const lookUp = jest.mocked(getInventoryItem)
const lookUpAll = jest.mocked(getItemDetailsByTags)
const itemOf = (tag: string) => ({ _id: `id-${tag}`, tag }) as InventoryRecord

/**
 * C0 to C99 come twice, at 0 to 99 and again at 1100 to 1199.
 */
const codes = Array.from({ length: 1200 }, (_, n) => `C${n % 1100}`)
const findAll = () => {
  const find = createItemFinder((ask) => ask())
  return Promise.allSettled(codes.map(find))
}

beforeEach(() => {
  lookUp.mockReset().mockImplementation(async (tag) => itemOf(tag))
  lookUpAll.mockReset().mockImplementation(async (tags) => tags.map((tag) => (tag === 'C99' ? null : itemOf(tag))))
})

test('a burst is looked up in a few requests, and each code gets its own answer', async () => {
  // Keeps a failed lookup apart from an unknown code, which gives undefined.
  const found = (await findAll()).map((outcome) => (outcome.status === 'fulfilled' ? outcome.value?.tag : 'failed'))
  expect(found).toEqual(codes.map((code) => (code === 'C99' ? undefined : code)))
  // The first 8 codes go singly; the other 1192 wait and leave as 500, 500 and 192.
  expect(lookUp).toHaveBeenCalledTimes(8)
  expect(lookUpAll.mock.calls.length).toBeLessThan(5)
})

test.each<[string, () => Promise<never>]>([
  ['fails', () => Promise.reject(new Error('Busy'))],
  ['is refused', async () => ({ success: false, message: 'Busy' }) as never],
  ['is too short', async () => [] as never],
])(
  'when such a request %s, it is sent once more; after that its codes fail, and are not taken for unknown',
  async (_case, reply) => {
    const countFailed = async () => (await findAll()).filter(({ status }) => status === 'rejected').length
    // Spoils one bulk reply only; the retry gets the good one set in `beforeEach`.
    lookUpAll.mockImplementationOnce(reply)
    expect(await countFailed()).toBe(0)
    lookUpAll.mockImplementation(reply)
    // The 8 asked singly use the other mock and still succeed.
    expect(await countFailed()).toBe(codes.length - 8)
  },
)
