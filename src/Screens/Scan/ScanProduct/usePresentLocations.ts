import { useEffect, useState } from 'react'
import { getLocationList } from '@/api/inventory'
import type { Location } from '@/constants'

/** The places that goods can be moved from and to. Undefined until they are known: whoever needs them asks again. */
export function usePresentLocations(isWanted: boolean) {
  const [locations, setLocations] = useState<Location[]>()
  const [isLoading, setIsLoading] = useState(isWanted)
  useEffect(() => {
    if (!isWanted) return
    getLocationList()
      .then(setLocations, (error) => console.log('[ScanProduct] locations', error))
      .finally(() => setIsLoading(false))
  }, [isWanted])
  return { locations, isLoading }
}
