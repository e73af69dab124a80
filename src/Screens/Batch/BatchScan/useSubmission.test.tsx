import { act } from '@testing-library/react-native'
import { createNewInventoryItem, getItemDetailsByTags } from '@/api/inventory'
import { ProcessName } from '@/constants'
import { renderScreen } from '@/testing/renderScreen'
import type { BatchProcess } from './batchProcess'
import { createScanGate } from './scanGate'
import { pairKeyOf } from './scanList'
import { useIdentification } from './useIdentification'
import { type ScanList, useScanList } from './useScanList'
import { useSubmission } from './useSubmission'

jest.mock('@/api/inventory', () => ({ createNewInventoryItem: jest.fn(), getItemDetailsByTags: jest.fn() }))
const create = jest.mocked(createNewInventoryItem)
const lookUp = jest.mocked(getItemDetailsByTags)

const process = {
  name: ProcessName.GoodsIn,
  isGoodsIn: true,
  application: {},
  fields: [],
} as unknown as BatchProcess
const goHome = jest.fn()
const gate = createScanGate()
let list: ScanList
let submission: ReturnType<typeof useSubmission>

function Ending() {
  list = useScanList()
  const { identifyFailed } = useIdentification({
    list,
    process,
    locationName: 'A1',
    askIfOutOfTolerance: () => false,
    goToNewItem: () => {},
  })
  submission = useSubmission({
    list,
    gate,
    process,
    rules: {},
    identifyFailed,
    location: { name: 'A1', id: 'a' },
    getDefaultLocationId: async () => undefined,
    openedAt: new Date(),
    forgetProductData: () => {},
    goBack: () => {},
    goHome,
  })
  return null
}

/** A list of tags whose look-up failed. */
function open(tags: string[]) {
  const { store } = renderScreen(<Ending />)
  for (const tag of tags) list.dispatch({ type: 'ADD_PLACEHOLDER', tag, gs1: {} })
  const asked = { tags: new Set(tags), pairs: new Set(tags.map((tag) => pairKeyOf(tag))) }
  list.dispatch({ type: 'MARK_NOT_FOUND_BY_TAGS', asked })
  return () => store.getState().backgroundSync
}

beforeEach(() => jest.clearAllMocks())

test('a pallet of unknown tags becomes items a few at a time; those that exist are not made again', async () => {
  const tags = Array.from({ length: 40 }, (_, index) => `BOX-${index}`)
  lookUp.mockResolvedValue(tags.map((tag, index) => (index ? null : ({ _id: 'known', tag } as never))))
  let running = 0
  let most = 0
  create.mockImplementation(async ({ tag }) => {
    most = Math.max(most, ++running)
    await new Promise((done) => setTimeout(done))
    running--
    return { _id: `new-${tag}`, tag } as never
  })
  const getQueue = open(tags)
  await act(async () => submission.submitBatch())
  expect(submission.warningSummary).toMatchObject({ notFoundCount: 39 })
  await act(async () => submission.submitBatch())
  expect(create).toHaveBeenCalledTimes(39)
  expect(most).toBeLessThan(10)
  expect(JSON.stringify(getQueue()).match(/"itemTag"/g)).toHaveLength(40)
  expect(goHome).toHaveBeenCalled()
})

test('an answer that says nothing about the tags creates nothing, and the batch stays', async () => {
  lookUp.mockResolvedValue('Busy' as never)
  open(['BOX-1'])
  await act(async () => submission.submitBatch())
  expect(submission.failure).toMatch(/Something went wrong/i)
  expect(create).not.toHaveBeenCalled()
  expect(goHome).not.toHaveBeenCalled()
})

test('a scan that is still being looked up keeps the screen open, with an empty list', async () => {
  lookUp.mockResolvedValue([{ _id: 'known', tag: 'BOX-1' } as never])
  const getQueue = open(['BOX-1'])
  let answer = () => {}
  const scan = gate.lookUp(new Promise<void>((resolve) => (answer = resolve)))
  await act(async () => submission.submitBatch())
  expect(JSON.stringify(getQueue())).toContain('"itemTag":"BOX-1"')
  expect(goHome).not.toHaveBeenCalled()
  expect(list.getList().items).toEqual([])
  answer()
  await scan
})

test('a scan that came in beneath a question holds the booking back until it is known', async () => {
  const getQueue = open([])
  list.dispatch({ type: 'ADD_PLACEHOLDER', tag: 'BOX-1', gs1: {} })
  await act(async () => submission.submitBatch(true))
  expect(goHome).not.toHaveBeenCalled()
  const item = { _id: 'known', tag: 'BOX-1' } as never
  list.dispatch({ type: 'MARK_FETCHED_BATCH_GOODSIN', tagToResult: new Map([['BOX-1', item]]) })
  await act(async () => submission.submitBatch(true))
  // One more press, before the screen has gone.
  await act(async () => submission.submitBatch(true))
  expect(goHome).toHaveBeenCalledTimes(1)
  expect(JSON.stringify(getQueue()).match(/"itemTag":"BOX-1"/g)).toHaveLength(1)
})
