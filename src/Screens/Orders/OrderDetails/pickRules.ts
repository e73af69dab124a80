import type { UnitKey } from '@/api/orders'
import { getRemaining } from '@/Components/OrderLines/orderLines'
import type { CustomerOrderItem } from '@/constants'

type PackSizes = Partial<Record<UnitKey, number>>

/** What is sent for a pick: a number of items or, with a unit key, of packs. */
export interface PickCount {
  quantity: number
  unitKey?: UnitKey
}

/** Only the service knows which code belongs to a line without a tag. */
export const needsServerLookup = (lines: CustomerOrderItem[]) => lines.some(({ tag }) => !tag)

/** Of the lines with this tag, the first that still needs something; else the first. */
export function findLine(lines: CustomerOrderItem[], code: string) {
  const candidates = lines.filter(({ tag }) => tag === code)
  return candidates.find((line) => getRemaining(line) > 0) ?? candidates[0]
}

/** Outside box mode a scan stands for the item's own pack. */
export const getScanCount = (item: PackSizes): PickCount => ({ quantity: item.defaultQuantity || 1 })

/** The items that a pick takes off the shelf. */
export const countItems = ({ quantity, unitKey }: PickCount, line: PackSizes, item: PackSizes) =>
  unitKey ? quantity * (line[unitKey] || item[unitKey] || 1) : quantity

/** Whether the pick, or the pack in which the line was ordered, is more than the line still needs. */
export function exceedsLine(count: PickCount, line: CustomerOrderItem, item: PackSizes) {
  const orderedPack = count.unitKey ? 0 : line.defaultQuantity || 1
  return getRemaining(line) < Math.max(countItems(count, line, item), orderedPack)
}
