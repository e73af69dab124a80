import type { FlowOrderItem, WarningAlertConfig } from '@/constants'
import { type ExpiryClass, getExpiryClass } from '@/database/expiryClass'
import { getEntryExpiry } from '../OrderItemEntriesModal/entryFields'
import { findAllowedPlace } from './checkScan'
import type { StepLine } from './StepLedger'
import type { StepLocations, StepSettings } from './stepRules'

export type SortOrder = 'asc' | 'desc'

export type AlertFilter = Record<ExpiryClass, boolean>

/** A line of Completed or Extras, with how much of it is about to expire. */
type AlertedItem = FlowOrderItem & { warningQuantity: number; criticalQuantity: number }

interface Section {
  items: FlowOrderItem[]
  /** the units that the tab's badge shows */
  count: number
}

const emptySection = (): Section => ({ items: [], count: 0 })

/** Lines without a preferred storage location come last, either way. */
export function sortByLocation(items: FlowOrderItem[], order?: SortOrder | null) {
  if (!order) return items
  const { compare } = new Intl.Collator()
  const sign = order === 'asc' ? 1 : -1
  return items
    .map((item) => ({ item, place: item.inventoryDetails?.preferredStorageLocation?.toLowerCase() ?? '' }))
    .sort((a, b) => (a.place && b.place ? sign * compare(a.place, b.place) : Number(!a.place) - Number(!b.place)))
    .map(({ item }) => item)
}

/** Gives what adds the alert quantities to a line; it goes through a line's entries once, until the line changes. */
export function createAlertCounter(config: WarningAlertConfig | undefined, now = Date.now) {
  const counted = new WeakMap<StepLine, AlertedItem>()
  return (line: StepLine) => {
    const known = counted.get(line)
    if (known) return known
    const item = { ...line.item, warningQuantity: 0, criticalQuantity: 0 }
    for (const entry of line.entries) {
      const expiryClass = getExpiryClass(getEntryExpiry(entry), config, now())
      if (expiryClass) item[`${expiryClass}Quantity`] += entry.quantity || 1
    }
    counted.set(line, item)
    return item
  }
}

/** The three tabs and the figures above them. A partly filled line stands in Completed and in Incomplete. */
export function buildSections(lines: StepLine[], filter: AlertFilter, withAlerts: (line: StepLine) => AlertedItem) {
  const [completed, incomplete, extras] = [emptySection(), emptySection(), emptySection()]
  const isFiltered = filter.critical || filter.warning
  const alerts = { critical: 0, warning: 0 }
  let scanned = 0
  let ordered = 0

  for (const line of lines) {
    const { filled } = line
    const { isExtra, quantity = 0 } = line.item
    if (!isExtra) {
      scanned += Math.min(filled, quantity)
      ordered += quantity
    }
    if (!isExtra && filled < quantity && !isFiltered) {
      incomplete.items.push(line.item)
      incomplete.count += quantity - filled
    }
    if (!isExtra && !filled) continue
    const item = withAlerts(line)
    const isWanted = (filter.critical && item.criticalQuantity > 0) || (filter.warning && item.warningQuantity > 0)
    if (isFiltered && !isWanted) continue
    const section = isExtra ? extras : completed
    section.items.push(item)
    section.count += filled
    alerts.critical += item.criticalQuantity
    alerts.warning += item.warningQuantity
  }
  // Rounded down: 100 % means that nothing is missing.
  return { completed, incomplete, extras, alerts, percent: ordered ? Math.floor((scanned * 100) / ordered) : 0 }
}

type Sections = ReturnType<typeof buildSections>

/** Whether an open line cannot be worked between the chosen locations: no room there, or no stock here. */
export function isOutOfReach(item: FlowOrderItem, settings: StepSettings, { from, to }: StepLocations) {
  const isRestricted = settings.shouldCheckAllowedPlaces && item.settings?.checkAllowedPlacedNames
  if (isRestricted && !findAllowedPlace(item.settings?.allowedPlaces, to?.name)) return true
  return !!from && !item.productDetails?.some(({ location, count }) => location?.[0]?.name === from.name && count > 0)
}

export function toPrintItem({ inventoryDetails, originalInventoryDetails }: Partial<FlowOrderItem>) {
  const record = inventoryDetails ?? originalInventoryDetails
  return { ...record, tag: record?.tag || record?.sku || originalInventoryDetails?.sku || '' }
}

export type PrintItem = ReturnType<typeof toPrintItem>

/** One label for each code in the tabs. */
export function collectPrintItems({ incomplete, completed, extras }: Sections) {
  const byTag = new Map<string, PrintItem>()
  for (const line of [...incomplete.items, ...completed.items, ...extras.items]) {
    const item = toPrintItem(line)
    if (!byTag.has(item.tag) && !(item.sku && byTag.has(item.sku))) byTag.set(item.tag, item)
  }
  return [...byTag.values()]
}
