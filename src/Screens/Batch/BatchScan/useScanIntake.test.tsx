import { act } from '@testing-library/react-native'
import { MultipleBarcodeHandler, type MultipleBarcodeRequest } from '@/dialogs'
import { openQuestion } from '@/platform/alert/questions'
import { renderScreen } from '@/testing/renderScreen'
import { scan } from '@/testing/steps'
import { wait } from '@/utils/wait'
import type { BatchProcess } from './batchProcess'
import { createScanGate } from './scanGate'
import { useScanIntake } from './useScanIntake'
import { type ScanList, useScanList } from './useScanList'

const process = { record: { enableBoxMode: true }, fields: [] } as unknown as BatchProcess
const gate = createScanGate()
const identification = {
  queueScan: () => {},
  identifySingleScan: async (tag: string) => ({ _id: tag, tag, defaultQuantity: 10, defaultSecondaryQuantity: 100 }),
} as never
let list: ScanList
let intake: ReturnType<typeof useScanIntake>

function Intake() {
  list = useScanList()
  intake = useScanIntake({
    list,
    gate,
    process,
    identification,
    locationName: 'A1',
    isActive: true,
    askIfOutOfTolerance: () => false,
  })
  return null
}

test('boxes scanned in a row are asked about one after the other, each once', async () => {
  renderScreen(<Intake />)
  act(() => intake.toggleBoxMode())
  await act(async () => {
    for (const code of ['BOX-1', 'BOX-1', 'BOX-2']) void intake.handleScannedCode(code)
  })
  for (const [barcode, count] of [
    ['BOX-1', 2],
    ['BOX-2', 3],
  ] as const) {
    expect(intake.boxModeInfo).toMatchObject({ barcode })
    await act(async () => intake.submitBoxes({ value: 10 } as never, count))
  }
  expect(intake.boxModeInfo).toBeNull()
  expect(list.getList().items.map(({ tag, quantityChange }) => [tag, quantityChange])).toEqual([
    ['BOX-1', 20],
    ['BOX-2', 30],
  ])
})

test('codes with several values that were scanned beneath an alert are asked about one after the other', async () => {
  let request: MultipleBarcodeRequest | undefined
  MultipleBarcodeHandler.setRef({ showSelection: (next) => (request = next) })
  renderScreen(<Intake />)
  const end = openQuestion()
  await scan('A1,B1', 'A2,B2')
  end()
  await act(() => wait(150))
  await act(async () => request?.onSelect('B1'))
  await act(async () => request?.onSelect('A2'))
  expect(list.getList().items.map(({ tag }) => tag)).toEqual(['B1', 'A2'])
  expect(gate.hasScans()).toBe(false)
})
