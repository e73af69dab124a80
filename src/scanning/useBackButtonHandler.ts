import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { type DialogButton, showProcessExitConfirmation, warnOfBooking } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { navigationRef } from '@/navigation/navigate'
import { onBack } from '@/platform/hardwareBack'
import { useEvent } from '@/utils/useEvent'

interface BackButtonOptions {
  /** the user stays; with `isHandleManually`, all that the button does */
  onAction?: () => void
  /** further choices of the question */
  buttons?: DialogButton[]
  isHandleManually?: boolean
}

/** While the screen is in front, the hardware back button asks whether to leave the process, or does what is given. */
export function useBackButtonHandler({ onAction, buttons, isHandleManually }: BackButtonOptions = {}) {
  const handleBack = useEvent(() => {
    if (isHandleManually) onAction?.()
    else showProcessExitConfirmation(globalIntl.formatMessage, navigationRef, onAction, buttons)
    return true
  })
  useFocusEffect(useCallback(() => onBack(handleBack), [handleBack]))
}

/** While a booking is on its way, the hardware back button does nothing, and "Logout" asks before it cuts that off. */
export function useBackLock(isBooking: boolean) {
  useEffect(() => (isBooking ? onBack(() => true) : undefined), [isBooking])
  useEffect(() => (isBooking ? warnOfBooking() : undefined), [isBooking])
}
