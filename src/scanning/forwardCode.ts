import { type Gs1Fields, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { RouteName } from '@/navigation/routes'
import { store } from '@/store'
import { isBarcodeValid } from './codes/isBarcodeValid'
import { findProcess } from './findProcess'

/** What a screen that opens the camera or the manual entry passes on its way. */
export interface CodeScreenParams {
  title?: string
  name?: string
  processId?: string
  returnScreen?: RouteName
  orderDetails?: object
  isBatch?: boolean
  captureLocation?: boolean
  productData?: Record<string, unknown>
}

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

/** The batch list that asked. */
export const getBatchList = (returnScreen?: RouteName) => (returnScreen === 'PosBatchScan' ? returnScreen : 'BatchScan')

/**
 * Hands a code on to where its process wants it: the screen that asked, the batch list, or the product step, which
 * also gets the `rest` of the parameters. False when the process refuses the code; then nothing happens.
 */
export function forwardCode(
  { code, gs1Fields }: { code: string; gs1Fields: Gs1Fields },
  from: RouteName,
  params: CodeScreenParams,
  rest: object = {},
) {
  const { title, name, returnScreen, orderDetails, isBatch } = params
  const captureLocation = !!params.captureLocation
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
