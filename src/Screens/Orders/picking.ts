import { toCounter } from '@/Components/OrderLines/orderLines'

type Counted = { quantity: number; filledQuantity?: number }

/** What a line still needs, in items; below zero when too much was picked. */
export const getRemaining = ({ quantity, filledQuantity }: Counted) => quantity - (filledQuantity ?? 0)

export const isLineComplete = (line: Counted) => getRemaining(line) === 0

/** True also without any line. */
export const isOrderComplete = (lines: Counted[]) => lines.every(isLineComplete)

export function getFooterData(lines: Counted[]) {
  const completed = lines.reduce((sum, line) => sum + (line.filledQuantity ?? 0), 0)
  const total = lines.reduce((sum, line) => sum + line.quantity, 0)
  return toCounter(completed, total)
}
