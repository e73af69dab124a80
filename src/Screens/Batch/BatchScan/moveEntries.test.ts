/*
 * Drives moveEntries through mocked inventory calls, while the session, the store and the notes of
 * unfinished moves stay real. The cases follow an entry through its two bookings, out of A and
 * into B, and break the road at different points: before the first, between the two, and before
 * the entry's turn has come. What a failed move gives back is fed into the next, which shows that
 * a retry resumes where the last one stopped. The last case measures simulated time and checks
 * that each booking finds its note stored already.
 */
import { createProduct, removeProduct } from '@/api/inventory'
import { getInventoryVariants } from '@/api/items'
import { beginSession } from '@/api/session'
import type { User } from '@/constants'
import { bulkStorage } from '@/platform/keyValue'
import { persistor, store } from '@/store'
import { LOGIN } from '@/store/auth'
import type { UnfinishedMove } from '@/store/halfDone'
import { wait } from '@/utils/wait'
import { moveEntries } from './moveEntries'
import type { ScanEntry } from './scanEntry'

// Jest lifts these calls above the imports, so moveEntries gets the mocks too.
jest.mock('@/api/inventory')
jest.mock('@/api/items')
const getVariants = getInventoryVariants as jest.Mock

/**
 * One scan but two units: the bookings have to take quantityChange, not the number of scans. No
 * variant is given, so it has to be looked up by location.
 */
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
  // Entries without the mark are filtered out. The outcomes are keyed by the object itself, so the
  // same one must serve for the look-up below.
  const moving = { ...moved, isMoving: true }
  const outcomes = await moveEntries([moving], road)
  return outcomes.get(moving)![0]!
}

beforeEach(() => {
  // A reset also drops implementations and unused one-time answers, so the defaults have to be set
  // after it.
  jest.resetAllMocks()
  jest.mocked(removeProduct).mockResolvedValue(0)
  jest.mocked(createProduct).mockResolvedValue(2)
})

// None of the three replies carries a data list. Taking one for "no such variant" would book the
// removal without a variant id.
test.each(['Try later', { success: false }, {}])(
  'nothing is booked while the variant look-up answers %j, and the next try moves that very variant',
  async (reply) => {
    getVariants.mockResolvedValueOnce(reply)
    const failed = await move(entry)
    // The error comes before any booking, so no doubt remains. toEqual ignores undefined fields
    // but would reject a moveId or movedFrom, which only a loose end keeps.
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
  // The session changes while the removal is under way. Its reply still counts as takenOut, but
  // the check before the second booking then throws.
  jest.mocked(removeProduct).mockImplementationOnce(async () => {
    beginSession()
    return 0
  })
  const halfMoved = await move(entry)
  expect(createProduct).not.toHaveBeenCalled()
  expect(halfMoved).toMatchObject({ takenOut: { locationId: 'a' }, isUnanswered: false })
  // The new call remembers the new session, and takenOut makes it skip the removal: one removal in
  // all, over both tries.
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
  // The last of 20 is still waiting when the session changes, so it comes back untouched. Had its
  // move been tried and failed, it would carry isUnanswered: false and not be equal.
  expect(outcomes.get(list[19]!)).toEqual([entry])
})

test('a long list moves quickly on a slow device: no half leaves before its note is stored, but many notes share a write', async () => {
  // With these times the limit below is 5 rounds × 2 halves × (60 + 50) + 60 = 1160 ms. A separate
  // write for each of the 80 notes, one after another, would take 2400 ms by itself.
  const [requestMs, writeMs] = [50, 30]
  // Notes are kept only for a signed-in owner; without one there would be nothing to find in the
  // storage.
  store.dispatch(LOGIN({ _id: 'ana' } as User))
  await persistor.flush()
  jest.useFakeTimers()
  let stored = ''
  // The text counts as stored only once the write has ended, so a booking that leaves during the
  // write does not find its note.
  jest.spyOn(bulkStorage, 'setItem').mockImplementation(async (_key, text) => {
    await wait(writeMs)
    stored = text
  })
  const areNoted: boolean[] = []
  // Looks into the storage at the moment a booking leaves. The note is found by its tag, which
  // equals the inventory id in this list.
  const bookNoted = (isNoted: (entry: object) => boolean) => async (booking: object) => {
    const { inventoryId } = booking as { inventoryId: string }
    const notes = Object.values<UnfinishedMove>(JSON.parse(stored).state.moves)
    areNoted.push(notes.some(({ entry }) => entry.tag === inventoryId && isNoted(entry)))
    await wait(requestMs)
    return 0
  }
  // A removal needs a note without takenOut, the second half one that has it: a note left from the
  // first half is not enough.
  jest.mocked(removeProduct).mockImplementation(bookNoted((note) => !('takenOut' in note)))
  jest.mocked(createProduct).mockImplementation(bookNoted((note) => 'takenOut' in note))

  const list = Array.from({ length: 40 }, (_, n) => {
    return { ...entry, _id: `bolt-${n}`, tag: `bolt-${n}`, variantId: 'in-a', isMoving: true }
  })
  const start = Date.now()
  // Time and storage are read as soon as the move resolves; after the ten seconds below, a late
  // write would go unnoticed.
  const moving = moveEntries(list, road).then(() => ({ ms: Date.now() - start, stored }))
  await jest.advanceTimersByTimeAsync(10_000)
  const end = await moving
  expect(areNoted).toEqual(Array(80).fill(true))
  // Every note must be gone from the device itself by then, or a finished move would come back as
  // a loose end at the next start.
  expect(JSON.parse(end.stored).state.moves).toEqual({})
  // Eight go side by side. Each half waits for the write under way and for its own, and so does the end.
  expect(end.ms).toBeLessThanOrEqual((40 / 8) * 2 * (2 * writeMs + requestMs) + 2 * writeMs)
})
