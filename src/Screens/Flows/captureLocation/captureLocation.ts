import type { FlowOrderItem, FlowStep, InventoryDetails, Location } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'

/** The order line for which a location is asked. */
interface ItemScannedInfo {
  orderItem: InventoryDetails & { locations?: FlowOrderItem['productDetails'] }
  currentStepSettings: FlowStep['settings']
  requiredQuantity: number
}

interface RouteTree {
  routes?: readonly { name: string; state?: RouteTree }[]
}

const containsLocationScan = (state?: RouteTree): boolean =>
  !!state?.routes?.some((route) => route.name === 'Location' || containsLocationScan(route.state))

/** Opens the location screen over the caller. Gives what the user confirmed there, or null once they have left it. */
export function captureLocation(
  navigation: Pick<ScreenNavigation, 'addListener'>,
  title: string,
  itemScannedInfo?: ItemScannedInfo,
  secondTitle?: string,
  skipScanValidation?: boolean,
  skipEnterConfirmation?: boolean,
  isAllowGoBack = false,
  /** whether the caller's order or job has a line of this item, whose code is then no location */
  isItemTag?: (tag: string) => boolean,
) {
  return new Promise<Location | null>((resolve) => {
    const settle = (location: Location | null) => {
      stopListening()
      resolve(location)
    }
    let wasShown = false
    // The screen reports a confirmation before it leaves the stack, so a location always wins over the null.
    const stopListening = navigation.addListener('state', ({ data }) => {
      if (containsLocationScan(data.state)) wasShown = true
      else if (wasShown) settle(null)
    })
    const params = {
      title,
      isLocation: true,
      onLocationConfirm: ({ id = '', name = '' }) => settle({ _id: id, name }),
      popAfterConfirm: true,
      processTitle: title,
      itemScannedInfo,
      secondTitle,
      skipScanValidation,
      skipEnterConfirmation,
      isAllowGoBack,
      isItemTag,
      shouldVerifyLocationOnServer: false,
      onCancel: () => settle(null),
    }
    navigateTo('Location', params)
  })
}
