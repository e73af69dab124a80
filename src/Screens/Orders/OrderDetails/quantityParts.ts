import type { UnitKey } from '@/api/orders'
import type { CustomerOrderItem } from '@/constants'

/** The label of what fills no pack. */
export const LOOSE_ITEM = 'item'

export type UnitLabels = Record<UnitKey, string>

/** So many of one unit are needed, so many picked. */
export interface QuantityPart {
  filled: number
  value: number
  label?: string
}

const loose = (filled: number, value: number) => ({ filled, value, label: LOOSE_ITEM })

/** Breaks a quantity down into packs, smaller packs and loose items. All counts are in items. */
function parseQuantities(
  total: number,
  unit: number,
  unitLabel: string,
  subUnit: number,
  subUnitLabel: string,
  filled: number,
): QuantityPart[] {
  if (!(unit > 0)) return [loose(filled, total)]
  if (total % unit === 0) {
    const packs = { filled: Math.trunc(filled / unit), value: total / unit, label: unitLabel }
    return filled % unit ? [packs, loose(filled % unit, filled % unit)] : [packs]
  }
  const parts: QuantityPart[] = []
  let needed = total
  let picked = filled
  const takePacks = (size: number, label: string) => {
    if (!size || needed < size) return
    const value = Math.trunc(needed / size)
    const full = Math.min(Math.trunc(picked / size), value)
    parts.push({ filled: full, value, label })
    needed %= size
    picked -= full * size
  }
  takePacks(unit, unitLabel)
  takePacks(subUnit, subUnitLabel)
  return needed ? [...parts, loose(picked, needed)] : parts
}

/** What a row shows of its line: one count or, with the units' labels, the count in packs. */
export function getQuantityParts(line: CustomerOrderItem, labels?: UnitLabels): QuantityPart[] {
  const { quantity } = line
  const filled = line.filledQuantity || 0
  if (!labels) return [{ value: quantity, filled }]
  const unitOf = (key: UnitKey) => [line[key] || 0, labels[key]] as const
  const [primary, secondary] = [unitOf('defaultQuantity'), unitOf('defaultSecondaryQuantity')]
  const [big, small] = secondary[0] > primary[0] ? [secondary, primary] : [primary, secondary]
  return quantity >= big[0]
    ? parseQuantities(quantity, ...big, ...small, filled)
    : parseQuantities(quantity, ...small, ...big, filled)
}
