// biome-ignore lint/correctness/useReactNativePlatformComponents: a test of the Android side
import { Alert, NativeModules, PermissionsAndroid, Platform } from 'react-native'
import { request } from '.'

const FINE = 'android.permission.ACCESS_FINE_LOCATION'
const COARSE = 'android.permission.ACCESS_COARSE_LOCATION'
const askForBoth = jest.spyOn(PermissionsAndroid, 'requestMultiple')
beforeEach(() => askForBoth.mockClear())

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
  ['Proceed', 'granted', 1],
  ['No', 'denied', 0],
])('after a refusal the reason comes first: %s', async (pressed, result, requests) => {
  jest.spyOn(NativeModules.PermissionsAndroid, 'shouldShowRequestPermissionRationale').mockResolvedValueOnce(true)
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _message, buttons) => buttons?.find(({ text }) => text === pressed)?.onPress?.())
  const rationale = { title: 'Attention', message: 'For printers', buttonPositive: 'Proceed', buttonNegative: 'No' }
  expect(await request('location', rationale)).toBe(result)
  expect(askForBoth).toHaveBeenCalledTimes(requests)
})

test.each([
  ['bluetoothScan', 30, 'unavailable'],
  ['bluetoothScan', 31, 'granted'],
  ['notifications', 32, 'unavailable'],
  ['notifications', 33, 'granted'],
] as const)('%s at API level %d is %s', async (name, level, result) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level)
  expect(await request(name)).toBe(result)
})
