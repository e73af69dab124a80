import { type CustomerOrderItem, OrderStatus } from '@/constants'

type Counted = { quantity: number; filledQuantity?: number }
type Named = Pick<CustomerOrderItem, 'productCode' | 'kitCode' | 'productName'>

export const isOrderClosed = (status?: string) => status === OrderStatus.fulfilled || status === OrderStatus.closed

/** What a line still needs, in items; below zero when too much was picked. */
export const getRemaining = ({ quantity, filledQuantity }: Counted) => quantity - (filledQuantity ?? 0)

export const isLineComplete = (line: Counted) => getRemaining(line) === 0

/** True also without any line. */
export const isOrderComplete = (lines: Counted[]) => lines.every(isLineComplete)

/** The values of a title bar's counter. It says 100% only when nothing is left. */
export const toCounter = (completed: number, total: number) => ({
  completed,
  total,
  percent: total ? Math.floor((completed * 100) / total) : 0,
})

export function getFooterData(lines: Counted[]) {
  const completed = lines.reduce((sum, line) => sum + (line.filledQuantity ?? 0), 0)
  const total = lines.reduce((sum, line) => sum + line.quantity, 0)
  return toCounter(completed, total)
}

/** The very list that it was given when no line changes, so that nothing is drawn again. */
export function withFilledQuantity<Line extends { _id: string; filledQuantity?: number }>(
  lines: Line[],
  lineId: string,
  filledQuantity: number,
) {
  const changed = lines.find((line) => line._id === lineId && line.filledQuantity !== filledQuantity)
  return changed ? lines.map((line) => (line === changed ? { ...line, filledQuantity } : line)) : lines
}

// One for all comparisons: `localeCompare` sets one up for each, which takes long on a device.
const collator = new Intl.Collator()

/** Compares lines by "productCode" or "productName"; a kit without that field goes by its kit code. */
function sortUtil(field: keyof Named, direction: number) {
  const textOf = (line: Named) => line[field] || line.kitCode || ''
  return (one: Named, other: Named) => collator.compare(textOf(one), textOf(other)) * direction
}

/** The lines whose code or name holds the search text, in the order asked for. */
export function getVisibleLines<Line extends Named>(
  lines: Line[],
  { search, sort, order }: { search: string; sort: string; order: number },
) {
  const wanted = search.toLowerCase()
  const holdsWanted = (text?: string) => (text ?? '').toLowerCase().includes(wanted)
  const found = lines.filter((line) => holdsWanted(line.productCode || line.kitCode) || holdsWanted(line.productName))
  return sort ? found.sort(sortUtil(sort as keyof Named, order)) : found
}
