/*
 * Drives the put-away screen through scans, presses and alert answers, then checks the route, the
 * alerts and the service calls. The mocks ask, create and mark stand for the steps in the order a
 * put-away takes them: pallet content, booking, mark. Pallet and location live in the route
 * params, so progress is read from there. Unfinished and running put-aways are kept outside the
 * screen, which is why hold can leave and come back within one test.
 */
import { screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { DeviceEventEmitter } from 'react-native'
import { GenericError } from '@/api/errors'
import { createProduct } from '@/api/inventory'
import type { Application } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { askBackListeners } from '@/platform/hardwareBack/backListeners'
import { getPalletContent, markPalletPutAway } from '@/Screens/Orders/ordersInApi'
import { renderScreen, type StateParts } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { PutAwayScreen } from './PutAwayScreen'

jest.mock('@/api/inventory')
jest.mock('@/Screens/Orders/ordersInApi')
jest.mock('@/platform/alert')
jest.mock('@/store/saveNow')
const [ask, create, mark] = [jest.mocked(getPalletContent), jest.mocked(createProduct), jest.mocked(markPalletPutAway)]
const Screen = PutAwayScreen as ComponentType

const lastAlert = () => jest.mocked(alert).mock.lastCall
/**
 * Runs a button's handler in the newest alert; the buttons are its third argument, with 0 to
 * confirm and 1 to decline.
 */
const answerAlert = (index: number) => settle(() => lastAlert()?.[2]?.[index]?.onPress?.())
const confirmAlert = () => answerAlert(0)
const open = (params: object, state?: StateParts) => renderScreen(<Screen />, { name: 'PutAwayScreen', params, state })
const openReady = (scannedBarcode = 'P1') => open({ scannedBarcode, locationName: 'A1', locationId: 'a1' })
/** Comes to the screen anew, on the same device. */
async function hold(scannedBarcode: string) {
  await settle(() => navigateTo('Home'))
  await settle(() => navigateTo('PutAwayScreen', { scannedBarcode, locationName: 'A2', locationId: 'a2' }))
}

beforeEach(() => {
  // The reset also drops the answers set below, so they must follow it. The mark gets none, and
  // its undefined reply counts as success.
  jest.resetAllMocks()
  ask.mockResolvedValue({ success: true })
  create.mockResolvedValue({ success: true })
})

test('of two quick scans the first is the pallet, decoded, and the second its location, as it is', async () => {
  const data = { supportedBarcodes: { gs1: true } } as Application
  const { getRoute } = open({}, { application: { data } })
  // The pallet loses the leading 01 and is held as 09506000134352, while the location keeps all 16
  // digits.
  await scan('0109506000134352', '0109506000134369')
  expect(getRoute()).toMatchObject({
    name: 'LocationRead',
    params: { title: 'Put Away', name: 'put-away', locationName: '0109506000134369' },
  })
  // Going back from the location screen must not raise the exit question of the put-away screen
  // beneath it.
  await settle(() => DeviceEventEmitter.emit('hardwareBackPress'))
  expect(alert).not.toHaveBeenCalled()
  expect(getRoute()).toMatchObject({ name: 'PutAwayScreen', params: { scannedBarcode: '09506000134352' } })
})

test.each([
  ['the pallet is refused', () => ask.mockResolvedValue({ success: false, message: 'Gone' }), 'Gone', 'Scan Pallet'],
  ['nothing is said of the pallet', () => ask.mockResolvedValue(null), 'Something went Wrong!', 'Put Away'],
  ['the booking answers a text', () => create.mockResolvedValue('Full'), 'Full', 'Scan Pallet'],
  ['the booking says no', () => create.mockResolvedValue({ success: false, message: 'No' }), 'No', 'Scan Pallet'],
  ['the booking fails', () => create.mockRejectedValue(new GenericError(500, 'Down')), 'Down', 'Put Away'],
])('the pallet is not marked when %s', async (_case, plan, message, step) => {
  plan()
  const { getRoute } = openReady()
  await press('next')
  expect(lastAlert()?.slice(0, 2)).toEqual(['Attention', message])
  await confirmAlert()
  // A refusal with a message clears the pallet, so the title asks for one again. Without a
  // message, or after a thrown error, the pallet stays for another try.
  expect(screen.getByRole('heading', { name: step })).toBeTruthy()
  expect(getRoute()?.params).toMatchObject({ locationId: 'a1' })
  expect(mark).not.toHaveBeenCalled()
})

test('scans count neither while the put-away runs nor before its failure is read, and "back" asks nothing', async () => {
  let fail = (_error: Error) => {}
  ask.mockReturnValue(new Promise((_resolve, reject) => (fail = reject)))
  const { getRoute } = openReady()
  await press('next')
  await scan('P2')
  // The put-away is still running, so the back handler returns before it opens the exit question.
  await settle(askBackListeners)
  expect(alert).not.toHaveBeenCalled()
  await settle(() => fail(new Error('Down')))
  // The failure alert is still open, so this scan is dropped; A2, scanned after the answer, is
  // taken as the location.
  await scan('P2')
  expect(getRoute()?.name).toBe('PutAwayScreen')
  await confirmAlert()
  await scan('A2')
  expect(getRoute()).toMatchObject({ name: 'LocationRead', params: { locationName: 'A2' } })
})

test('a pallet that is booked but not marked keeps no other from being booked, nor its own next load', async () => {
  mark.mockResolvedValueOnce({ success: false, message: 'Locked' })
  openReady()
  // The first P7 is booked but its mark is refused, and P8 goes through. The second P7 only
  // repeats the mark, which ends the first load, so the last P7 is booked as a new one: three
  // bookings, four marks.
  for (const palletId of ['P7', 'P8', 'P7', 'P7']) {
    await hold(palletId)
    await press('next')
  }
  expect(jest.mocked(alert).mock.calls.map(([, message]) => message)).toEqual(['Locked'])
  expect(create.mock.calls.map(([body]) => body.palletId)).toEqual(['P7', 'P8', 'P7'])
  expect(mark.mock.calls.flat()).toEqual(['P7', 'P8', 'P7', 'P7'])
})

test("the pallet's own label becomes its location only when the user says so", async () => {
  const data = { supportedBarcodes: { gs1: true } } as Application
  const { getRoute } = open({}, { application: { data } })
  await scan('0109506000134352', '0109506000134352')
  expect(lastAlert()?.[1]).toContain('own label')
  await answerAlert(1)
  expect(getRoute()?.name).toBe('PutAwayScreen')
  // Declining left the pallet held and the location empty, so the same label raises the question
  // again.
  await scan('0109506000134352')
  await confirmAlert()
  expect(getRoute()).toMatchObject({ name: 'LocationRead', params: { locationName: '0109506000134352' } })
})

test('the camera, which still sees the pallet, takes its label for no location', async () => {
  const { getRoute } = open({ scannedBarcode: 'P1' })
  await press(/camera/i)
  const { isItemTag } = getRoute()!.params as { isItemTag: (tag: string) => boolean }
  expect(['P1', 'A1'].map(isItemTag)).toEqual([true, false])
})

test('a pallet whose put-away still runs behind a screen that was left is not booked again', async () => {
  let answer = (_reply: { success: boolean }) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  openReady()
  await press('next')
  await hold('P1')
  // The new screen has its own isSending flag, so only the set of running keys in orderInPutAway
  // can stop this second press.
  await press('next')
  expect(lastAlert()?.[1]).toContain('still under way')
  await settle(() => answer({ success: true }))
  // One booking, at the first screen's a1, although the pallet was held again with a2.
  expect(create.mock.calls).toMatchObject([[{ locationId: 'a1' }]])
})

test('a refused booking leaves no doubt, but a refused repeat ends none; the question takes no scans', async () => {
  // The 500 is an answer, so no doubt is kept and the next press sends at once. The TypeError
  // counts as unanswered, so the goods may be in stock and the note stays.
  create.mockRejectedValueOnce(new GenericError(500, 'Down')).mockRejectedValueOnce(new TypeError('Cut'))
  create.mockResolvedValueOnce('Full')
  const { getRoute } = openReady()
  for (const failure of ['Down', 'may have been booked']) {
    await press('next')
    expect(lastAlert()?.[1]).toContain(failure)
    await confirmAlert()
  }
  await hold('P1')
  await press('next')
  // The repeat question is open, so A3 must not replace the location.
  await scan('A3')
  expect(getRoute()?.name).toBe('PutAwayScreen')
  await confirmAlert()
  expect(lastAlert()?.[1]).toBe('Full')
  await hold('P1')
  await press('next')
  // The refusal "Full" put back the note of the unanswered try, so A1 is named although the screen
  // now holds A2. This press only asks, which leaves the bookings at three.
  expect(lastAlert()?.[1]).toContain('may already be in stock at A1')
  expect(create).toHaveBeenCalledTimes(3)
})
