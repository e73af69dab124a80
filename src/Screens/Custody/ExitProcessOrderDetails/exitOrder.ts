import { isOrderClosed, toCounter } from '@/Components/OrderLines/orderLines'
import {
  type ExitOrderDetails,
  type ExitOrderItem,
  OrderStatus,
  ProcessName,
  type PropertyTag,
  type WristbandEntry,
} from '@/constants'

/** Location codes with a meaning of their own. */
export const EXIT_PROCESS_LOCATIONS = {
  ARCHIVED: 'DC022',
  LOST: 'PC-8888',
  /** where lost property goes when it is found again */
  INITIAL: 'PC-0077',
}

/** Empty until it is loaded. */
export type ExitOrder = Partial<ExitOrderDetails>
export type ExitEntry = ExitOrderItem | WristbandEntry | PropertyTag

const NONE: never[] = []

/** The wristbands of a complex order, the lines of a plain one. */
export const getEntries = (order: ExitOrder): ExitEntry[] => (order.isComplex ? order.data : order.orderItems) ?? NONE

export const getPropertyTags = (wristband: WristbandEntry): PropertyTag[] => wristband.propertyTags ?? NONE

export const findWristband = (order: ExitOrder, id?: string) =>
  id === undefined ? undefined : order.data?.find(({ wristband_id }) => wristband_id === id)

/** A property tag names one location as a text, the other entries a list of them. */
export const getLocations = ({ location }: ExitEntry) => [location || []].flat()

export const getLocation = (entry: ExitEntry) => getLocations(entry)[0] ?? ''

const isArchived = (entry: ExitEntry) => getLocation(entry) === EXIT_PROCESS_LOCATIONS.ARCHIVED

const isSettled = (entry: ExitEntry) => !!entry.fulfilled || isArchived(entry)

/** Where an entry is recorded when it is in hand. */
export const getHandOverLocation = (entry: ExitEntry) =>
  entry.isLost ? EXIT_PROCESS_LOCATIONS.INITIAL : getLocation(entry)

/** Whether the order shows the entry of this tag as a recording at that location leaves it. */
export function showsRecording(order: ExitOrder, tag: string, location: string) {
  const entries = [...getEntries(order), ...(order.data?.flatMap(getPropertyTags) ?? [])]
  const entry = entries.find((one) => one.tag === tag)
  return location === EXIT_PROCESS_LOCATIONS.LOST ? !!entry?.isLost : !!entry?.fulfilled && !entry.isLost
}

/** All its property is dealt with, and only the wristband itself is left to record. */
export function isWristbandDue(wristband: WristbandEntry) {
  const property = getPropertyTags(wristband)
  return !wristband.fulfilled && property.length > 0 && property.every(isSettled)
}

/** Whether its property has left with a vehicle. */
export const hasDeparted = ({ isComplex, status }: ExitOrder, processName: string) =>
  !!isComplex && processName === ProcessName.DepatureProcess && isOrderClosed(status)

/** Whether a load closes the order. A plain property pick list waits for "Submit". */
export function closesByItself({ isComplex, data, orderItems }: ExitOrder, processName: string) {
  if (isComplex) return Array.isArray(data) && data.every(isSettled)
  return processName !== ProcessName.PropertyPicklist && !!orderItems?.length && orderItems.every(isSettled)
}

export const getFooterData = (entries: ExitEntry[]) =>
  toCounter(entries.filter(({ fulfilled }) => fulfilled).length, entries.length)

export type FooterAction = 'departure' | 'next' | 'submit' | 'done'

export function getFooterAction(order: ExitOrder, processName: string, wristband?: WristbandEntry): FooterAction {
  if (order.isComplex && processName === ProcessName.DepatureProcess) {
    if (order.fulfilledStatus) return hasDeparted(order, processName) ? 'done' : 'departure'
    if (wristband?.tag && getPropertyTags(wristband).every((tag) => tag.isLost || isSettled(tag))) return 'next'
  }
  // A load records such a wristband by itself. Where that failed, or the property was done before, the user does it.
  if (order.isComplex && wristband && isWristbandDue(wristband) && !isOrderClosed(order.status)) return 'next'
  const isOpenPicklist =
    processName === ProcessName.PropertyPicklist && order.orderDetails?.status !== OrderStatus.fulfilled
  return isOpenPicklist && order.orderItems?.every(({ fulfilled }) => fulfilled) ? 'submit' : 'done'
}

type ScanOutcome =
  | { refusal: 'notOnList' | 'invalidLocation' | 'propertyAlreadyScanned' | 'alreadyArchived' }
  | { line: ExitOrderItem }
  | { wristband: WristbandEntry }
  | { property: PropertyTag }

/** What a code stands for in the order or, while a wristband is chosen, among that one's property. */
export function matchScan(code: string, order: ExitOrder, chosen?: WristbandEntry): ScanOutcome {
  const entry = (chosen ? getPropertyTags(chosen) : getEntries(order)).find(({ tag }) => tag === code)
  if (!entry) return { refusal: 'notOnList' }
  if (!getLocation(entry)) return { refusal: 'invalidLocation' }
  if (!order.isComplex) return { line: entry as ExitOrderItem }
  if (!chosen) return { wristband: entry as WristbandEntry }
  if (!entry.isLost && entry.fulfilled) return { refusal: 'propertyAlreadyScanned' }
  if (!entry.isLost && isArchived(entry)) return { refusal: 'alreadyArchived' }
  return { property: entry as PropertyTag }
}
