import { type Gs1Fields, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { CodeScreenParams } from '@/navigation/routeParams'
import type { RouteName } from '@/navigation/routes'
import { isBarcodeValid } from '@/scanning/codes/isBarcodeValid'
import { findProcess } from '@/scanning/findProcess'
import { getBatchList } from '@/scanning/forwardAfterLocation'
import { store } from '@/store'

/** Their screens look the code up themselves, so it goes back to them unchecked. */
const ORDER_LIKE_PROCESSES: string[] = [
  ProcessName.Orders,
  ProcessName.OrdersIn,
  ProcessName.PutAway,
  ProcessName.ChangeBagOwner,
  ProcessName.WristBandPicklist,
  ProcessName.PropertyPicklist,
  ProcessName.DepatureProcess,
  ProcessName.KitSettings,
  ProcessName.ConfirmProperty,
]

/**
 * Hands a code on to where its process wants it: the screen that asked, the batch list, or the product step, which
 * also gets the rest of the parameters. False when the process refuses the code; then nothing happens.
 */
export function forwardCode(
  { code, gs1Fields }: { code: string; gs1Fields: Gs1Fields },
  from: RouteName,
  params: CodeScreenParams,
) {
  const { title, name, returnScreen, orderDetails, isBatch, captureLocation: isCaptured, ...rest } = params
  const captureLocation = !!isCaptured
  if (!name) return true
  if (returnScreen && ORDER_LIKE_PROCESSES.includes(name)) {
    navigateTo(returnScreen, { title, scannedBarcode: code, ...orderDetails })
    return true
  }
  const isChecked = isBatch || name !== ProcessName.Search
  const { scanSettings, processes } = store.getState().application.data ?? {}
  if (isChecked && !isBarcodeValid(code, false, scanSettings, findProcess(processes, params))) return false
  if (isBatch)
    navigateTo(getBatchList(returnScreen), {
      title,
      barcode: code,
      name,
      processId: params.processId,
      gs1Fields,
      captureLocation,
    })
  else
    navigateTo('ProductInfo', { title, barcode: code, gs1Fields, returnScreen: from, captureLocation, name, ...rest })
  return true
}
