import { useState } from 'react'
import { useIntl } from 'react-intl'
import { GenericError, isUnanswered } from '@/api/errors'
import { exitProcessDepartureOrder } from '@/api/orders'
import { rememberSession } from '@/api/session'
import { showAlert } from '@/dialogs'
import { navigationRef } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { tellRecordFailure } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { trackOrderWork } from '@/Screens/Custody/orderWork'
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
export function useDeparture(
  navigation: ScreenNavigation,
  orderId: string,
  processName: string,
  checkDeparture = async () => false,
) {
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

  /** A failure stands unless no answer came and the order shows that it has departed all the same. */
  async function send(vehicleId: string) {
    try {
      const reply = await exitProcessDepartureOrder(orderId, vehicleId)
      if (!reply?.status) throw new GenericError(200, '')
    } catch (error) {
      const isGone = await checkDeparture()
      if (!isGone || !isUnanswered(error)) throw error
    }
  }

  async function depart() {
    const isSameSession = rememberSession()
    try {
      // Sent off a second time, from another device or after a late reply, the property would change its vehicle.
      const isGone = await checkDeparture()
      if (!isGone) {
        const vehicle = await resolveLocation(vehicleNumber, findVehicle)
        if (!isSameSession()) return
        await send(vehicle._id)
      }
      setHasDeparted(true)
      showAlert({
        title: formatMessage(custodyMessages.attention),
        message: formatMessage(isGone ? messages.hasDeparted : messages.success),
        onSuccessPress: backToList,
      })
    } catch (error) {
      tellRecordFailure(error)
    }
  }

  return {
    vehicleNumber,
    resetPallet: () => setVehicleNumber(''),
    onConfirmPress: () => void whileBusy(() => trackOrderWork(orderId, depart())),
    isBusy,
    invalidCodePopup,
  }
}
