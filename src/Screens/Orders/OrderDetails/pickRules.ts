import type { UnitKey } from '@/api/orders'
import type { CustomerOrderItem } from '@/constants'
import { getRemaining } from '@/Screens/Orders/picking'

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

const sizeOf = (sizes: PackSizes, unitKey?: UnitKey) => (unitKey && sizes[unitKey]) || 1

/** The items that a pick takes off the shelf. */
export const countItems = ({ quantity, unitKey }: PickCount, line: PackSizes) => quantity * sizeOf(line, unitKey)

/** The user counts the item's packs, the service the line's. Where the two differ, only a number of items is clear. */
export function getBoxCount(packs: PickCount, line: PackSizes, item: PackSizes): PickCount {
  const isSameSize = sizeOf(line, packs.unitKey) === sizeOf(item, packs.unitKey)
  return isSameSize ? packs : { quantity: countItems(packs, item) }
}

/** The rest of the line if that is less than the pick, or than the pack it was ordered in; else the very same count. */
export function cutToLine(count: PickCount, line: CustomerOrderItem, orderedPack = 0): PickCount {
  const remaining = getRemaining(line)
  return remaining < Math.max(countItems(count, line), orderedPack) ? { quantity: remaining } : count
}
