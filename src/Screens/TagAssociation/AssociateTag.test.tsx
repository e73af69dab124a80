/*
 * Tests which reads lead to an association, by rendering the screen with the API, the barcode
 * scanner and the reader mocked. The helpers call the handlers that the hooks were last given, so
 * codes, answers and reads can be sent in any order.
 */
import { act, screen } from '@testing-library/react-native'
import { associateTidToItem, getVestikoItem } from '@/api/items'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { renderScreen } from '@/testing/renderScreen'
import { AssociateTag } from './AssociateTag'
import { useAssociationReader } from './useAssociationReader'

jest.mock('@/api/items')
jest.mock('@/platform/toast')
jest.mock('@/scanning/barcodeInput', () => ({ useBarcodeScanner: jest.fn() }))
// One reader object serves all renders. A new handleClearTags on each would rerun the hook's
// effect, whose cleanup forgets the current lookup.
jest.mock('./useAssociationReader', () => {
  const reader = { handleClearTags: jest.fn(), returnToBarcodes: jest.fn() }
  return { useAssociationReader: jest.fn(() => reader) }
})
const associate = jest.mocked(associateTidToItem)

/**
 * Takes the handler of the last render, because each one closes over the item shown then. The EPCs
 * differ on purpose: only the TIDs may decide.
 */
const read = (...tids: (string | undefined)[]) =>
  act(async () =>
    jest.mocked(useAssociationReader).mock.lastCall?.[0](tids.map((tid, at) => ({ data: `EPC${at}`, tid }))),
  )

/** Scans an IMEI, and gives the function that lets its answer through. */
function scan(imei: string) {
  let answer = () => {}
  const data = { description: 'Phone', itemNumber: '7', gtin: 'G', imei }
  jest
    .mocked(getVestikoItem)
    .mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve({ success: true, data }))))
  act(() => void jest.mocked(useBarcodeScanner).mock.lastCall?.[0](imei))
  return () => act(async () => answer())
}

beforeEach(() => {
  associate.mockReset().mockResolvedValue({ success: true })
  renderScreen(<AssociateTag {...({} as any)} />)
})

test('a tag goes to the item scanned last, and to none while that is looked up', async () => {
  await scan('111')()
  const answerSecond = scan('222')
  const answerThird = scan('333')
  await read('TID')
  await answerThird()
  await answerSecond()
  expect(associate).not.toHaveBeenCalled()
  await read('TID')
  expect(associate.mock.calls).toEqual([['TID', { imei: '333', gtin: 'G' }]])
})

// A lone undefined agrees with itself but gives no TID to associate, and A beside undefined does
// not agree.
test.each([
  [['A', 'A', 'A'], 1],
  [['A', 'B'], 0],
  [['A', undefined], 0],
  [[undefined], 0],
])('the reads %j are associated %i times', async (tids, times) => {
  await scan('111')()
  await read(...tids)
  expect(associate).toHaveBeenCalledTimes(times)
})

// B arrives while A is still being sent and is dropped; the end of A's association must then leave
// 222 on the screen.
test('an association under way takes no second tag, and keeps the item scanned meanwhile', async () => {
  let finish = () => {}
  associate.mockReturnValue(new Promise((resolve) => (finish = () => resolve({ success: true }))))
  await scan('111')()
  await read('A')
  await scan('222')()
  await read('B')
  await act(async () => finish())
  expect(associate).toHaveBeenCalledTimes(1)
  expect(screen.getByText('222')).toBeOnTheScreen()
})
