import type { FlowOrderItem } from '@/constants'
import { isRfidRead, type Scan } from './payloads'
import type { StepLedger } from './StepLedger'

export interface ScanRules {
  isOfflineProcessing: boolean
  skuMatchMode: boolean
  ignoreExtraItems?: boolean
  allowGreaterQuantityScans?: boolean
  shouldCheckAllowedPlaces?: boolean
  /** the name of the chosen to-location */
  toLocation?: string
}

/** Why a scan is not taken: the name of its message, with that message's values. */
export type Refusal =
  | { reason: 'itemNotOnList' | 'itemNotAllowedInLocation'; values: { barcode: string } }
  | { reason: 'locationMaxCapacity'; values: { location: string; maxCount: number } }
  | { reason: 'quantityReached'; values?: undefined }

type Places = NonNullable<NonNullable<FlowOrderItem['settings']>['allowedPlaces']>

/** The named place while it has room, else the one that stands for any place. */
export const findAllowedPlace = (places: Places = [], location?: string) =>
  places.find((place) => place.locationName === location && place.currentCount < place.totalCount) ??
  places.find((place) => !place.locationName)

/** Why a scan may not go to this location. It can be asked only once that is known, which may be after all else. */
export function checkPlace(
  { tag: barcode, parsedGs1Fields }: Scan,
  ledger: StepLedger,
  rules: ScanRules,
  location: string,
): Refusal | undefined {
  const line = ledger.findLine(barcode, rules.skuMatchMode && rules.isOfflineProcessing)
  if (!line || line.item.isExtra || isRfidRead(parsedGs1Fields)) return undefined
  const { item, waiting } = line
  const isChecked = rules.shouldCheckAllowedPlaces && item.settings?.checkAllowedPlacedNames
  if (!isChecked || rules.allowGreaterQuantityScans) return undefined
  const place = findAllowedPlace(item.settings?.allowedPlaces, location)
  if (!place) return { reason: 'itemNotAllowedInLocation', values: { barcode } }
  if (place.currentCount + waiting < place.totalCount) return undefined
  return { reason: 'locationMaxCapacity', values: { location, maxCount: place.totalCount } }
}

/** Holds a scan against its line. */
export function checkScan(scan: Scan, ledger: StepLedger, rules: ScanRules): Refusal | undefined {
  const { tag, parsedGs1Fields: fields } = scan
  // Only the service knows which item a chip's own number belongs to.
  if (fields.tid) return undefined
  const line = ledger.findLine(tag, rules.skuMatchMode && rules.isOfflineProcessing)
  if (!line) {
    const isRefused = rules.ignoreExtraItems && !rules.skuMatchMode
    return isRefused ? { reason: 'itemNotOnList', values: { barcode: tag } } : undefined
  }
  const { item, booked, waiting } = line
  if (item.isExtra || rules.allowGreaterQuantityScans) return undefined

  const refusal = rules.toLocation && checkPlace(scan, ledger, rules, rules.toLocation)
  if (refusal) return refusal
  const isLeftToService = isRfidRead(fields) && !rules.isOfflineProcessing
  return booked + waiting < item.quantity || isLeftToService ? undefined : { reason: 'quantityReached' }
}
