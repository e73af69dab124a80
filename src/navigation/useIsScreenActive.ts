import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'

/** True while the calling screen is in front. Only that screen acts on a scan. */
export function useIsScreenActive() {
  const [isActive, setIsActive] = useState(true)
  useFocusEffect(
    useCallback(() => {
      setIsActive(true)
      return () => setIsActive(false)
    }, []),
  )
  return isActive
}
