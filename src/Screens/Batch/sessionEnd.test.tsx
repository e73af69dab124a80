import { act, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { getItemDetailsByTags, identifyProducts } from '@/api/inventory'
import { beginSession } from '@/api/session'
import { ProcessName, type User } from '@/constants'
import { alert } from '@/platform/alert'
import { browserReader } from '@/platform/rfid/browserReader'
import { toast } from '@/platform/toast'
import { store } from '@/store'
import { forceLogout } from '@/store/auth'
import { connectSaving } from '@/store/saveNow'
import { renderScreen } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { BatchScan } from './BatchScan/BatchScan'
import { PosBatchScan } from './PosBatchScan/PosBatchScan'
import { RFIDScanner } from './RFIDScanner/RFIDScanner'

jest.mock('@/api/inventory')
jest.mock('@/platform/alert')
jest.mock('@/platform/rfid', () => jest.requireActual('@/platform/rfid/index.web'))

const { bench, module: reader } = browserReader
const READER = 'Pellumo R1'

async function open(Screen: unknown, name: string, title: string) {
  const List = Screen as ComponentType
  renderScreen(<List />, {
    params: { name, title, stockCheckId: 'c1', captureLocation: true, locationName: 'A-01', locationId: 'a' },
    state: { auth: { user: { _id: 'ana' } as User }, rfid: { connectedDevice: READER } },
  })
  await settle()
}

/** The screens go with the session, as they do in the app. */
async function endSession(givesUpWork = false) {
  await act(() => store.dispatch(forceLogout(givesUpWork)))
  await settle(() => screen.unmount())
  beginSession()
}
const told = () => jest.mocked(alert).mock.calls.map(([, text]) => text)

beforeEach(() => {
  jest.resetAllMocks()
  jest.mocked(getItemDetailsByTags).mockImplementation(async (tags) => tags.map((tag) => ({ _id: tag, tag }) as never))
  jest.mocked(identifyProducts).mockResolvedValue({ results: [] } as never)
})

const wasLost = (list: string) => `The session ended before these were booked. Scan them again:\n${list}`

test.each([
  ['Goods In', ProcessName.GoodsIn, BatchScan],
  ['Goods Out', ProcessName.GoodsOut, BatchScan],
  ['Move', ProcessName.MoveAB, BatchScan],
  ['Generic list', ProcessName.GoodsIn, PosBatchScan],
])('%s: a list that was not entered is named when the session ends by itself', async (title, name, Screen) => {
  await open(Screen, name, title)
  await scan('BOLT', 'BOLT')
  await endSession()
  expect(told()).toEqual([wasLost(`${title}, A-01: BOLT ×2`)])
})

test('so is a list of RFID tags', async () => {
  await reader.connect(READER, 'epc')
  await open(RFIDScanner, ProcessName.StockCheck, 'Stock Check')
  await press('Activate')
  await settle(() => bench.readTags([{ data: '4131' }]))
  await endSession()
  expect(told()).toEqual([wasLost('Stock Check, A-01: A1')])
})

test('a list that is being submitted is kept for its owner, and only what was scanned meanwhile is named', async () => {
  await open(BatchScan, ProcessName.GoodsIn, 'Goods In')
  await scan('BOLT')
  await screen.findByRole('button', { name: 'Enter' })
  const tellSuccess = jest.spyOn(toast, 'success')
  let finishSaving = () => {}
  connectSaving(() => new Promise((resolve) => (finishSaving = () => resolve([]))))
  await press('Enter')
  await scan('NUT', 'NUT')
  await endSession()
  await settle(finishSaving)
  expect(JSON.stringify(store.getState().backgroundSync)).toContain('"itemTag":"BOLT"')
  expect(told()).toEqual([wasLost('Goods In, A-01: NUT ×2')])
  expect(tellSuccess).not.toHaveBeenCalled()
})

test('nothing is told of a list that "Logout" has asked about', async () => {
  await open(BatchScan, ProcessName.GoodsIn, 'Goods In')
  await scan('BOLT')
  await endSession(true)
  expect(told()).toEqual([])
})
