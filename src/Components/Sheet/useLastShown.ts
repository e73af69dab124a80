import { useRef } from 'react'

/** What a closing sheet goes on showing: its owner has often cleared the value by then. */
export function useLastShown<Value>(isVisible: boolean, value: Value) {
  const shown = useRef(value)
  if (isVisible) shown.current = value
  return shown.current
}
