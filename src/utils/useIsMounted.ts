import { useCallback, useEffect, useRef } from 'react'

/** Gives a function that tells work still under way whether its screen is there. */
export function useIsMounted() {
  const isMounted = useRef(true)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])
  return useCallback(() => isMounted.current, [])
}
