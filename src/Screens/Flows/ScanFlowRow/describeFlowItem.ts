/*
 * Turns the mixed records of a scan list into the plain texts and badges that a row draws.
 * describeFlowItem picks each text from the first field that has one and lets getQuantityBadges
 * work out the counts for the view the row stands in. Alerts are then put in front of those
 * counts. Neither function changes the item.
 */
import type { StepStatus } from '@/constants'
import type { LineBadge } from '../ScanLineItem/ScanLineItem'

/** The sections of a scan list. */
export const ENUMS = {
  INCOMPLETE: 'incomplete',
  COMPLETE: 'complete',
  UNKNOWN: 'extra',
  ARCHIVED: 'archived',
} as const

interface ItemInShort {
  sku?: string
  name?: string
  tag?: string
}

/** What a row reads of an order line, a stock-check entry or a group of such entries. */
export interface FlowRowItem {
  _id?: string
  /** "loading" while the item is still being identified */
  inventoryId?: string
  originalInventoryDetails?: ItemInShort
  inventoryDetails?: ItemInShort
  itemDetails?: { productId?: string; name?: string; epc?: string }
  _sku?: string
  code?: string
  productCode?: string
  name?: string
  tag?: string
  warningQuantity?: number
  criticalQuantity?: number
  totalQuantity?: number
  quantity?: number
  stepStatus?: Pick<StepStatus, 'stepKey' | 'filledQuantity'>[]
  _quantityOut?: number
  _filledQuantityOut?: number
}

export interface FlowRowView {
  sectionType?: string
  /** quantities are those of the current step */
  isOrders?: boolean
  currentStepKey?: string
  tapToSelect?: boolean
}

/**
 * Without a step list, or with no step of that key, nothing counts as filled and the result is 0.
 */
export const getFilledQuantity = ({ stepStatus }: FlowRowItem, stepKey?: string) =>
  stepStatus?.find((step) => step.stepKey === stepKey)?.filledQuantity ?? 0

function getQuantityBadges(item: FlowRowItem, { sectionType, isOrders, currentStepKey, tapToSelect }: FlowRowView) {
  const badge = (label: string): LineBadge => ({ label, tone: 'info', soft: true })
  // A total of 0 still gets its badge; an undefined one gives none.
  if (!isOrders) return item.totalQuantity === undefined ? [] : [badge(String(item.totalQuantity))]
  // The incomplete section shows what is left, the others what is done: 10 ordered with 4 filled
  // reads 6 there and 4 elsewhere. The defaults make a missing figure count as 0.
  const countOf = (ordered = 0, filled = 0) => (sectionType === ENUMS.INCOMPLETE ? ordered - filled : filled)
  const count = countOf(item.quantity, getFilledQuantity(item, currentStepKey))
  if (!tapToSelect) return [badge(String(count))]
  const { _quantityOut, _filledQuantityOut } = item
  // One of the two OUT figures is enough to bring the second badge.
  const hasOut = _quantityOut !== undefined || _filledQuantityOut !== undefined
  return [badge(`IN • ${count}`), ...(hasOut ? [badge(`OUT • ${countOf(_quantityOut, _filledQuantityOut)}`)] : [])]
}

/** The texts and badges of a row. */
export function describeFlowItem(item: FlowRowItem, view: FlowRowView) {
  const { inventoryId, originalInventoryDetails: original, inventoryDetails: details, itemDetails } = item
  const { warningQuantity = 0, criticalQuantity = 0 } = item
  // The "loading" marker is a non-empty inventoryId, so an item still being identified counts as
  // found.
  const isFound = !!(inventoryId || original || itemDetails?.productId)
  const badges: LineBadge[] = getQuantityBadges(item, view)
  // Each unshift goes to the front, so the warning, added last, comes first: 2 critical, 3 warning
  // and a total of 9 give the badges 3, 2, 9.
  if (criticalQuantity > 0) badges.unshift({ label: String(criticalQuantity), tone: 'critical' })
  if (warningQuantity > 0) badges.unshift({ label: String(warningQuantity), tone: 'warning', soft: true })
  return {
    isNotFound: !isFound,
    loading: inventoryId === 'loading',
    code: isFound ? item._sku || item.code || item.productCode || details?.sku || original?.sku : undefined,
    name: isFound ? item.name || details?.name || itemDetails?.name || original?.name || '-' : undefined,
    tag: item.tag || details?.tag || original?.tag || original?.sku,
    badges,
  }
}
