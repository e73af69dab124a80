import { CommonActions, type NavigationState } from '@react-navigation/native'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { RouteName, ScreenProps } from '@/navigation/routes'
import { noteLocation } from './locationLabel'
import type { LocationStepParams } from './locationStep'

export interface LocationHandOff extends Partial<LocationStepParams> {
  /** of the calling screen, on the main stack */
  navigation: ScreenProps['navigation']
  /** normalised and checked by the caller */
  locationName: string
}

const LOCATION_SCREENS = ['Location', 'LocationCameraScan', 'LocationManualScan']
const SCAN_SCREENS = ['Home', 'RFIDScanner', 'BatchScan', 'PosBatchScan']
const PRUNE_DELAY_MS = 1000

/** The batch list that asked. */
export const getBatchList = (returnScreen?: RouteName) => (returnScreen === 'PosBatchScan' ? returnScreen : 'BatchScan')

/** The stack with only these of its routes, the last one in front; nothing when none is left. */
function keepRoutes({ routes }: NavigationState, isKept: (route: { name: string; key: string }) => boolean) {
  const kept = routes.filter(isKept)
  const stack = { index: kept.length - 1, routes: kept } as Parameters<typeof CommonActions.reset>[0]
  return kept.length ? CommonActions.reset(stack) : undefined
}

/** Says where the app goes once a location was scanned or typed. Its receivers find the location by name. */
export function forwardAfterLocation(handOff: LocationHandOff) {
  const { navigation, locationName, title, name, processId, returnScreen, isBatch, isRFID } = handOff
  const location = { locationName, locationId: '' }
  noteLocation(locationName)
  const listScreen = isBatch ? getBatchList(returnScreen) : isRFID ? 'RFIDScanner' : undefined

  if (handOff.onLocationConfirm) {
    handOff.onLocationConfirm({ id: '', name: locationName })
    if (handOff.popAfterConfirm) {
      const action = keepRoutes(navigation.getState(), ({ name }) => !LOCATION_SCREENS.includes(name))
      if (action) navigation.dispatch(action)
      else navigation.goBack()
    } else if (listScreen) navigateTo(listScreen)
    else navigateTo(returnScreen ?? 'KitsProcessNavigator')
  } else if (listScreen) {
    const before = new Set(navigation.getState().routes.map(({ key }) => key))
    navigateTo(listScreen, { title, name, captureLocation: true, ...location, processId })
    // The location screens go once the list has slid over them; what the user opens meanwhile stays.
    setTimeout(() => {
      const isKept = (route: { name: string; key: string }) =>
        SCAN_SCREENS.includes(route.name) || !before.has(route.key)
      const action = keepRoutes(navigation.getState(), isKept)
      if (action) navigation.dispatch(action)
    }, PRUNE_DELAY_MS)
  } else if (name === ProcessName.PutAway) {
    // A put-away is booked by the location's id, which is looked up first.
    navigation.replace('LocationRead', { name, returnScreen, locationName })
  } else {
    navigateTo('ProductInfo', {
      title,
      barcode: handOff.barcode,
      gs1Fields: handOff.gs1Fields,
      productData: handOff.productData,
      name,
      captureLocation: !!handOff.captureLocation,
      returnScreen,
      processId,
      isKit: handOff.isKit,
      ...location,
    })
  }
}
