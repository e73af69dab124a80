import { FlashList, type ListRenderItem } from '@shopify/flash-list'
import { useEffect, useMemo, useState } from 'react'
import type { TagGroup } from './tagGroups'

const ROWS_PER_STEP = 3
/** More than the list keeps drawn: from here on it only reuses rows. */
const MOST_ROWS_DRAWN = 24

const keyOf = ({ tag }: TagGroup) => tag

/**
 * The rows, newest first. Setting a row up costs far more than reusing it, so a burst that fills the screen at once
 * gets its rows a few at a time, and the scans that follow are not held up.
 */
export function RowList({ groups, renderItem }: { groups: TagGroup[]; renderItem: ListRenderItem<TagGroup> }) {
  const [rowCount, setRowCount] = useState(ROWS_PER_STEP)
  const isFilling = rowCount < Math.min(groups.length, MOST_ROWS_DRAWN)
  useEffect(() => {
    if (!isFilling) return
    const step = setTimeout(() => setRowCount(rowCount + ROWS_PER_STEP))
    return () => clearTimeout(step)
  }, [isFilling, rowCount])
  const data = useMemo(() => (isFilling ? groups.slice(0, rowCount) : groups), [groups, isFilling, rowCount])
  return (
    <FlashList
      data={data}
      keyExtractor={keyOf}
      renderItem={renderItem}
      drawDistance={400}
      maintainVisibleContentPosition={{ disabled: true }}
    />
  )
}
