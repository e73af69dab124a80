import { useEffect, useMemo, useState } from 'react'

/** The first draw has the list itself to set up. */
const FIRST_ROWS = 1
const ROWS_PER_STEP = 3
/** More than a list keeps drawn: from here on it only reuses rows. */
const MOST_ROWS_DRAWN = 24

/**
 * The rows to hand to a `FlashList` that a burst of scans can fill at once. Setting a row up costs far more than reusing
 * it, so the first screenful comes a few rows at a time, and the scans that follow are not held up.
 */
export function useGradualRows<Row>(rows: Row[]) {
  const [count, setCount] = useState(FIRST_ROWS)
  if (!rows.length && count > FIRST_ROWS) setCount(FIRST_ROWS)
  const isFilling = count < Math.min(rows.length, MOST_ROWS_DRAWN)
  useEffect(() => {
    if (!isFilling) return
    const step = setTimeout(() => setCount(count + ROWS_PER_STEP))
    return () => clearTimeout(step)
  }, [isFilling, count])
  // One row more is a single scan: cutting the list for it would make its last row blink.
  const isCut = isFilling && rows.length > count + 1
  return useMemo(() => (isCut ? rows.slice(0, count) : rows), [rows, isCut, count])
}
