import { useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { showAlert } from '@/dialogs'
import { globalIntl, storeMessages } from '@/i18n'
import type { ScreenProps } from '@/navigation/routes'
import { useNewest } from '@/utils/useNewest'
import { forwardAfterLocation } from './forwardAfterLocation'
import type { LocationStepParams } from './locationStep'
import { checkLocation, isMoveSource } from './locationStep'

/**
 * The end of a step that asks for a location: a code that may be the location goes on as such. `takeLocation` tells
 * what became of it; "late" when a newer code took over or the user has left, and "failed" once that was read.
 */
export function useLocationStep(navigation: ScreenProps['navigation'], params: Partial<LocationStepParams>) {
  const begin = useNewest()
  const [isAsking, setIsAsking] = useState(false)

  async function takeLocation(code: string, locationName = code) {
    const isNewest = begin()
    const isLate = () => !isNewest() || !navigation.isFocused()
    setIsAsking(isMoveSource(params) && !params.presentLocations)
    const check = checkLocation(code, params).finally(() => isNewest() && setIsAsking(false))
    try {
      const outcome = await check
      if (isLate()) return 'late'
      if (outcome === 'valid') forwardAfterLocation({ ...params, navigation, locationName })
      return outcome
    } catch (error) {
      if (isLate()) return 'late'
      const title = globalIntl.formatMessage(storeMessages.attention)
      await new Promise<void>((read) => showAlert({ title, message: getFailureText(error), onSuccessPress: read }))
      return 'failed'
    }
  }

  /** Back to the step's first screen, which says that there is no such location. */
  function returnUnknown() {
    params.onLocationNotFound?.(true)
    navigation.goBack()
  }

  return { takeLocation, returnUnknown, isAsking }
}
