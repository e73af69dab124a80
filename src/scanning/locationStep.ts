import type { ProcessRouteParams } from '@/constants'
import { type Location, ProcessName } from '@/constants'
import type { EnteredProductData, OnLocationConfirm, ReturnParams, ScannedCode } from '@/navigation/routeParams'
import { store } from '@/store'
import { isBarcodeValid } from './codes/isBarcodeValid'
import { isItemScan } from './codes/isItemScan'
import { findProcess } from './findProcess'
import { listLocations } from './resolveLocation'

/** What the screens that ask for a location are opened with; most of it goes on with the location. */
export interface LocationStepParams
  extends Omit<ProcessRouteParams, 'scanType'>,
    ScannedCode,
    EnteredProductData,
    ReturnParams {
  isLocation: boolean
  /** a move asks where its goods go, not where they come from */
  toLocation: boolean
  /** a list of scans asked, and gets the location in its route */
  isBatch: boolean
  isRFID: boolean
  isKit: boolean
  inventoryId: string
  quantity: number
  confirmScreenProps: { productName?: string }
  /** of a move: the places that goods can come from; asked for when absent */
  presentLocations: Location[]
  onLocationNotFound: (isNotFound: boolean) => void
  /** a caller waits for the location */
  onLocationConfirm: OnLocationConfirm
  /** drop the location screens once the location is handed back */
  popAfterConfirm: boolean
  /** whether the caller has met this item, whose code is then no location */
  isItemTag: (tag: string) => boolean
}

/** Goods can only be moved from a location that exists, while they may go to a new one. */
export const isMoveSource = ({ name, toLocation }: Partial<LocationStepParams>) =>
  name === ProcessName.MoveAB && !toLocation

/** Whether a code looks like a location of the process, or of the tenant, and is not that of an item at hand. */
export function isLocationCode(code: string, params: Partial<LocationStepParams>) {
  const { scanSettings, processes } = store.getState().application.data ?? {}
  // A second pull of the trigger reads the item again, and an unknown code would be made a location.
  const isItemTag = (tag: string) => tag === params.barcode || !!params.isItemTag?.(tag)
  return isBarcodeValid(code, true, scanSettings, findProcess(processes, params)) && !isItemScan(code, isItemTag)
}

/** Whether there is a location of exactly that name. Throws when that could not be asked. */
const isPresentLocation = async (name: string, locations?: Location[]) =>
  (locations ?? (await listLocations())).some((location) => location.name === name)

/** Whether a code may go on as the location: it has to exist, or to look like one. */
export async function checkLocation(
  code: string,
  params: Partial<LocationStepParams>,
): Promise<'valid' | 'invalid' | 'unknown'> {
  if (isMoveSource(params)) return (await isPresentLocation(code, params.presentLocations)) ? 'valid' : 'unknown'
  return isLocationCode(code, params) ? 'valid' : 'invalid'
}
