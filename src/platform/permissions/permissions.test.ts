// biome-ignore lint/correctness/useReactNativePlatformComponents: a test of the Android side
import { NativeModules, PermissionsAndroid, Platform } from 'react-native'
import { playedAlerts } from '../testing/androidAlerts'
import { request } from '.'

const FINE = 'android.permission.ACCESS_FINE_LOCATION'
const COARSE = 'android.permission.ACCESS_COARSE_LOCATION'
const askForBoth = jest.spyOn(PermissionsAndroid, 'requestMultiple')
jest.useFakeTimers()
// The module remembers a `blocked` answer for 3 s, and all tests share it. A minute on the fake
// clock forgets it, so the third row below does not answer for the next test.
beforeEach(() => {
  askForBoth.mockClear()
  jest.advanceTimersByTime(60_000)
})

// In the second row only the coarse location is granted, which gives `limited` before the table of
// results is consulted. In the third nothing is granted, and `never_ask_again` is looked up there
// as `blocked`.
test.each([
  ['granted', 'granted', 'granted'],
  ['denied', 'granted', 'limited'],
  ['never_ask_again', 'never_ask_again', 'blocked'],
])('location is asked fine and coarse at once: %s and %s are %s', async (fine, coarse, result) => {
  askForBoth.mockResolvedValueOnce({ [FINE]: fine, [COARSE]: coarse } as never)
  expect(await request('location')).toBe(result)
  expect(askForBoth).toHaveBeenCalledWith([FINE, COARSE])
})

test.each([
  ['location', 'Proceed', 'granted'],
  ['location', 'No', 'denied'],
  ['camera', 'Proceed', 'granted'],
  ['camera', 'Later', 'denied'],
] as const)(
  'after a refusal the reason comes first, also when the screen was going off: %s, %s',
  async (name, pressed, result) => {
    // The location goes through `requestMultiple`, the camera through `request`. Clearing the
    // latter drops the calls counted for earlier rows.
    const askSystem = name === 'location' ? askForBoth : jest.spyOn(PermissionsAndroid, 'request').mockClear()
    jest.spyOn(NativeModules.PermissionsAndroid, 'shouldShowRequestPermissionRationale').mockResolvedValueOnce(true)
    const tellApp = playedAlerts.switchScreen(false)
    const rationale = { title: 'Attention', message: 'For printers', buttonPositive: 'Proceed', buttonNegative: 'No' }
    const answer = request(name, { ...rationale, buttonNeutral: 'Later' })
    // Runs the pending promises, so that the request gets as far as its alert before `tellApp` is
    // called.
    await jest.advanceTimersByTimeAsync(0)
    tellApp()
    playedAlerts.switchScreen(true)()
    playedAlerts.press(pressed)()
    expect(await answer).toBe(result)
    expect(askSystem).toHaveBeenCalledTimes(result === 'granted' ? 1 : 0)
  },
)

// The rows lie on both sides of each limit: 30 is below 31 and gives `unavailable`, while at 31
// itself the system is asked.
test.each([
  ['bluetoothScan', 30, 'unavailable'],
  ['bluetoothScan', 31, 'granted'],
  ['notifications', 32, 'unavailable'],
  ['notifications', 33, 'granted'],
] as const)('%s at API level %d is %s', async (name, level, result) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level)
  expect(await request(name)).toBe(result)
})

test('a second question waits for the answer to the first, also when that fails', async () => {
  let failFirst!: (error: Error) => void
  // The executor runs at once, so `failFirst` is set long before it is called.
  jest.spyOn(PermissionsAndroid, 'request').mockReturnValueOnce(new Promise((_, reject) => (failFirst = reject)))
  const [camera, location] = [request('camera'), request('location')]
  await jest.advanceTimersByTimeAsync(1000)
  expect(askForBoth).not.toHaveBeenCalled()
  failFirst(new Error('No activity'))
  await expect(camera).rejects.toThrow('No activity')
  // The turn has to pass on after a failure too, or this would wait for ever.
  expect(await location).toBe('granted')
})

test('what was just refused for good is not asked again at once', async () => {
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValueOnce('never_ask_again')
  // The prepared answer serves the first call only; the second is answered from memory, without
  // the system. 5 s later the 3 s of that memory are over.
  expect([await request('camera'), await request('camera')]).toEqual(['blocked', 'blocked'])
  jest.advanceTimersByTime(5000) // allowed in the system's settings meanwhile
  expect(await request('camera')).toBe('granted')
})
