import { useCallback, useRef } from 'react'

/** Gives a function that begins a piece of work. What that returns tells whether no other has begun since. */
export function useNewest() {
  const newest = useRef(0)
  return useCallback(() => {
    const turn = ++newest.current
    return () => turn === newest.current
  }, [])
}
