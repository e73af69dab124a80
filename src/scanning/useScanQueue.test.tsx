import { act } from '@testing-library/react-native'
import { useState } from 'react'
import type { User } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { renderScreen, setState } from '@/testing/renderScreen'
import { useReturnedCode } from './useReturnedCode'
import { useScanQueue } from './useScanQueue'

let scans: ReturnType<typeof useScanQueue<string>>
let closeSheet: () => void
let answer: () => void
let taken: string[]

/** Each scan builds on the state that the one before left. */
function Picklist() {
  const [lines, setLines] = useState<string[]>([])
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  closeSheet = () => setIsSheetOpen(false)
  scans = useScanQueue(
    async (code) => {
      if (code === 'BROKEN') throw new Error('No such line')
      if (code === 'SLOW') await new Promise<void>((resolve) => (answer = resolve))
      if (code === 'BOX') setIsSheetOpen(true)
      taken = [...lines, code]
      setLines(taken)
    },
    { isHeld: isSheetOpen },
  )
  useReturnedCode(scans.add)
  return null
}

const open = (params?: object) =>
  renderScreen(<Picklist />, { name: 'ScanProduct', params, state: { auth: { user: { _id: 'ana' } as User } } })
const scan = (...codes: string[]) => act(async () => codes.forEach(scans.add))

test('scans wait for a slow answer and behind a sheet, outlive a failure, and keep their order', async () => {
  open()
  await scan('A', 'SLOW', 'BROKEN', 'BOX', 'B', 'B')
  const onIdle = jest.fn()
  void scans.whenIdle().then(onIdle)
  expect(taken).toEqual(['A'])
  await act(async () => answer())
  expect(taken).toEqual(['A', 'SLOW', 'BOX'])
  expect(onIdle).not.toHaveBeenCalled()
  await act(async () => closeSheet())
  expect(taken).toEqual(['A', 'SLOW', 'BOX', 'B', 'B'])
  expect([onIdle.mock.calls.length, scans.hasScans()]).toEqual([1, false])
})

test.each([
  ['ana', 'B'],
  ['ben', 'SLOW'],
])("ana's scans outlive her screen only under her own name: %s", async (_id, last) => {
  const { unmount } = open()
  await scan('SLOW', 'B')
  unmount()
  setState({ auth: { user: { _id } as User } })
  await act(async () => answer())
  expect(taken.at(-1)).toBe(last)
})

test('a code handed back is taken once, and the same code can come again', async () => {
  open({ scannedBarcode: 'A' })
  await act(async () => navigateTo('CameraScan', {}))
  await act(async () => navigateTo('ScanProduct', {}))
  expect(taken).toEqual(['A'])
  await act(async () => navigateTo('ScanProduct', { scannedBarcode: 'A' } as object))
  expect(taken).toEqual(['A', 'A'])
})
