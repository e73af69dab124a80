import { useEffect, useState } from 'react'
import type { Location } from '@/constants'
import { listLocations } from '@/scanning/resolveLocation'

/** The places that goods can be moved from and to. Undefined until they are known: whoever needs them asks again. */
export function usePresentLocations(isWanted: boolean) {
  const [locations, setLocations] = useState<Location[]>()
  const [isLoading, setIsLoading] = useState(isWanted)
  useEffect(() => {
    if (!isWanted) return
    listLocations()
      .then(setLocations, (error) => console.log('[ScanProduct] locations', error))
      .finally(() => setIsLoading(false))
  }, [isWanted])
  return { locations, isLoading }
}
