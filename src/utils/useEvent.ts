import { useCallback, useRef } from 'react'

/** A function that never changes and always runs as it was last drawn: rows and timers can keep it. */
export function useEvent<Args extends unknown[], Result>(handler: (...args: Args) => Result) {
  const latest = useRef(handler)
  latest.current = handler
  return useCallback((...args: Args) => latest.current(...args), [])
}
