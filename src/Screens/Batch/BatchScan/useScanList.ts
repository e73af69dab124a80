import { useCallback, useEffect, useRef, useState } from 'react'
import { drawInSteps } from '@/utils/drawInSteps'
import { initialInventoryState, inventoryReducer, type ScanListAction, type ScanListState } from './scanList'

export interface ScanList {
  /** As it was last drawn. */
  items: ScanListState['items']
  /** As it is now: a burst of scans runs between two draws. */
  getList: () => ScanListState
  dispatch: (action: ScanListAction) => void
}

/** The screen's scan list. What happens to it counts at once; the screen follows in steps. */
export function useScanList(): ScanList {
  const list = useRef(initialInventoryState)
  const [items, setItems] = useState(initialInventoryState.items)
  const [drawing] = useState(() => drawInSteps(() => setItems(list.current.items)))
  useEffect(() => drawing.stop, [drawing])

  const dispatch = useCallback(
    (action: ScanListAction) => {
      const next = inventoryReducer(list.current, action)
      if (next === list.current) return
      list.current = next
      drawing.soon()
    },
    [drawing],
  )

  return { items, getList: useCallback(() => list.current, []), dispatch }
}
