import { useCallback, useEffect, useRef } from 'react'

/** Gives a function that tells work still under way whether its screen is there. */
export function useIsOpen() {
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  return useCallback(() => isOpen.current, [])
}
