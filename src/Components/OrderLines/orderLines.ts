import { type CustomerOrderItem, OrderStatus } from '@/constants'

type Named = Pick<CustomerOrderItem, 'productCode' | 'kitCode' | 'productName'>

export const isOrderClosed = (status?: string) => status === OrderStatus.fulfilled || status === OrderStatus.closed

/** The values of a title bar's counter. It says 100% only when nothing is left. */
export const toCounter = (completed: number, total: number) => ({
  completed,
  total,
  percent: total ? Math.floor((completed * 100) / total) : 0,
})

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
