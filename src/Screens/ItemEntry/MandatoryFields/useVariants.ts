import { useCallback, useEffect, useState } from 'react'
import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { getLocationByName } from '@/api/inventory'
import { getItemVariantsAtLocation } from '@/api/items'
import { DEFAULT_LOCATION_NAME, type Variant } from '@/constants'
import { useIsMounted } from '@/utils/useIsMounted'
import type { MandatoryFieldsParams } from './MandatoryFields'

async function loadVariants(itemId = '', locationName = '') {
  const location = await getLocationByName(locationName || DEFAULT_LOCATION_NAME).catch((error) => {
    if (isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) return null
    throw error
  })
  return location?._id ? (await getItemVariantsAtLocation(itemId, location._id)).data : []
}

/** The variants to pick from: those given, else those that lie at the location. */
export function useVariants({ isSelectionMode, options, item, locationName }: Partial<MandatoryFieldsParams>) {
  const isGiven = !!options?.length
  const [found, setFound] = useState<Variant[]>()
  const variants = isGiven ? options : found
  const [failure, setFailure] = useState('')
  const isMounted = useIsMounted()
  const itemId = item?._id

  const load = useCallback(async () => {
    setFailure('')
    try {
      const there = await loadVariants(itemId, locationName)
      if (isMounted()) setFound(there)
    } catch (error) {
      console.warn('[useVariants]', error)
      if (isMounted()) setFailure(getFailureText(error))
    }
  }, [itemId, locationName, isMounted])

  useEffect(() => {
    if (isSelectionMode && !isGiven) void load()
  }, [isSelectionMode, isGiven, load])

  return { variants, isGiven, failure, isLoading: !!isSelectionMode && !variants && !failure, load }
}
