const EDGE = 8

/** Where a menu opens: below its field if it fits there, else above, and in any case above `floor`. */
export function placeMenu(field: { y: number; height: number }, menuHeight: number, floor: number) {
  const below = field.y + field.height + 2
  const end = floor - EDGE
  if (below + menuHeight <= end) return below
  const above = field.y - menuHeight - 2
  return Math.max(EDGE, above >= EDGE && field.y <= end ? above : end - menuHeight)
}
