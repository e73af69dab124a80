import { type Process, ProcessName } from '@/constants'
import { messages } from './messages'
import type { ScanHubParams } from './ScanProduct'

type Params = Partial<ScanHubParams>

/** Whether the hub takes a location: its opener wants one, or the process books at one and has none yet. */
export function asksForLocation({ isLocation }: Params, process?: Process, locationName?: string) {
  if (isLocation) return true
  if (!process || process.name === ProcessName.Search || process.guidedPutAway) return false
  return !!process.captureLocation && !locationName
}

/** What the user is asked to scan. */
export function getHeading({ name, isLocation, onLocationConfirm, headerTitle }: Params, isLocationMode: boolean) {
  if (name === ProcessName.MoveAB) {
    if (!isLocation) return messages.title
    return onLocationConfirm ? messages.locationB : messages.locationA
  }
  if (name === ProcessName.Search) return messages.scanTagTittle
  return headerTitle || (isLocationMode ? messages.titleLocation : messages.title)
}
