import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'

/**
 * The state of a screen that takes one code from the camera. The camera reports a code several times a second: one
 * that was taken, or that the user is being asked about, blocks the rest through `isTaken`.
 */
export function useCameraReads() {
  const isActive = useIsScreenActive()
  const [isRejected, setIsRejected] = useState(false)
  const isTaken = useRef(false)
  useFocusEffect(
    useCallback(() => {
      isTaken.current = false
      return () => {
        isTaken.current = true
        setIsRejected(false)
      }
    }, []),
  )
  return { isActive, isTaken, isRejected, setIsRejected }
}
