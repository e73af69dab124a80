import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { exitProcessDepartureOrder } from '@/api/orders'
import { rememberSession } from '@/api/session'
import { navigationRef } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { showAlert } from '@/platform/alert/dialogs'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { listLocations, resolveLocation } from '@/scanning/resolveLocation'
import { useBusy } from '@/utils/useBusy'
import { useIsMounted } from '@/utils/useIsMounted'
import { messages } from './messages'

/** An answer that is neither a list nor a refusal names no vehicle. */
async function findVehicle(name: string) {
  const locations = await listLocations()
  return Array.isArray(locations) ? locations.find((location) => location.name === name) : undefined
}

/** Takes a vehicle's number and sends the order off to the location of that name, which is made when there is none. */
export function useDeparture(navigation: ScreenNavigation, orderId: string, processName: string) {
  const { formatMessage } = useIntl()
  const isMounted = useIsMounted()
  const [vehicleNumber, setVehicleNumber] = useState('')
  const [hasDeparted, setHasDeparted] = useState(false)
  const [isBusy, whileBusy] = useBusy()
  // The number behind the outcome is the one that was sent.
  const { invalidCodePopup } = useCustodyScan(processName, setVehicleNumber, { isHeld: isBusy || hasDeparted })

  function backToList() {
    // Whoever went back without waiting stands on the order's details, which would offer the departure once more.
    const inFront: { orderId?: string } | undefined = navigationRef.getCurrentRoute()?.params
    if (isMounted() || inFront?.orderId === orderId) navigation.popToTop()
  }

  async function depart() {
    const title = formatMessage(custodyMessages.attention)
    const isSameSession = rememberSession()
    try {
      const vehicle = await resolveLocation(vehicleNumber, findVehicle)
      if (!isSameSession()) return
      const reply = await exitProcessDepartureOrder(orderId, vehicle._id)
      if (!reply?.status) return showAlert({ title, message: formatMessage(custodyMessages.somethingWentWrong) })
      setHasDeparted(true)
      showAlert({ title, message: formatMessage(messages.success), onSuccessPress: backToList })
    } catch (error) {
      showAlert({ title, message: getFailureText(error, custodyMessages.somethingWentWrong) })
    }
  }

  return {
    vehicleNumber,
    resetPallet: () => setVehicleNumber(''),
    onConfirmPress: () => void whileBusy(depart),
    isBusy,
    invalidCodePopup,
  }
}
