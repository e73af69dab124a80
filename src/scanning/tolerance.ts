import type { Gs1Fields, InventoryRecord } from '@/constants'
import { getDaysUntil } from '@/utils/formatGs1Dates'

const TOLERANCE_FIELD = '_tolerance(days)'

/** The process whose title switches the rule on. */
const CHECKED_TITLE = 'Goods In'

type Item = Pick<InventoryRecord, typeof TOLERANCE_FIELD>

export const isToleranceChecked = (title: string | undefined, item: Item | null | undefined, gs1: Gs1Fields) =>
  title === CHECKED_TITLE && item?.[TOLERANCE_FIELD] !== undefined && 'expirationDate' in gs1

/**
 * Whether goods arrive later after their expiry than their item allows. Days are calendar days, counted at `openedAt`;
 * a date that cannot be read does not hold the goods up.
 */
export function isOutOfTolerance(
  title: string | undefined,
  item: Item | null | undefined,
  gs1: Gs1Fields,
  openedAt: Date,
) {
  if (!isToleranceChecked(title, item, gs1)) return false
  const tolerance = Number(item?.[TOLERANCE_FIELD])
  const daysLeft = getDaysUntil(gs1.expirationDate, openedAt) ?? 0
  return tolerance > 0 && -daysLeft > tolerance
}
