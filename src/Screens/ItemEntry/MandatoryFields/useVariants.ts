/*
 * Gives back the options handed in when there are any; otherwise, in selection mode, an effect
 * looks up the location by name and asks for the item's variants there. The outcome lands in state
 * as a list or a failure text, and loading is derived from the absence of both.
 */
import { useCallback, useEffect, useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { getItemVariantsAtLocation } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import { DEFAULT_LOCATION_NAME, type Variant } from '@/constants'
import { findLocation } from '@/scanning/resolveLocation'
import { useIsMounted } from '@/utils/useIsMounted'
import type { MandatoryFieldsParams } from './MandatoryFields'

async function loadVariants(itemId = '', locationName = '') {
  const location = await findLocation(locationName || DEFAULT_LOCATION_NAME)
  if (!location) return []
  const reply = await getItemVariantsAtLocation(itemId, location._id)
  // Has to come before the data is read, or a refusal without data would pass for an empty list.
  throwRefusal(reply)
  return reply?.data ?? []
}

/** The variants to pick from: those given, else those that lie at the location. */
export function useVariants({ isSelectionMode, options, item, locationName }: Partial<MandatoryFieldsParams>) {
  // An empty options array counts as not given, so the variants are loaded then.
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
      if (isMounted()) setFailure(getFailureText(error))
    }
  }, [itemId, locationName, isMounted])

  useEffect(() => {
    if (isSelectionMode && !isGiven) void load()
  }, [isSelectionMode, isGiven, load])

  return { variants, isGiven, failure, isLoading: !!isSelectionMode && !variants && !failure, load }
}
