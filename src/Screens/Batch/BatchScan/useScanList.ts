import { useCallback, useEffect, useRef, useState } from 'react'
import { initialInventoryState, inventoryReducer, type ScanListAction, type ScanListState } from './scanList'

/** However fast the scans come in, the list is drawn no more often than this. */
const REDRAW_PAUSE_MS = 60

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
  const drawing = useRef<ReturnType<typeof setTimeout>>(undefined)
  const drawnAt = useRef(0)

  useEffect(() => () => clearTimeout(drawing.current), [])

  const dispatch = useCallback((action: ScanListAction) => {
    const next = inventoryReducer(list.current, action)
    if (next === list.current) return
    list.current = next
    if (drawing.current) return
    const waitMs = Math.max(0, drawnAt.current + REDRAW_PAUSE_MS - Date.now())
    drawing.current = setTimeout(() => {
      drawing.current = undefined
      drawnAt.current = Date.now()
      setItems(list.current.items)
    }, waitMs)
  }, [])

  return { items, getList: useCallback(() => list.current, []), dispatch }
}
