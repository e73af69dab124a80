import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { addComment } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { isOrderClosed } from '@/Components/OrderLines/orderLines'
import type { PropertyTag } from '@/constants'
import { showAlert, showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { trackOrderWork } from '@/Screens/Custody/orderWork'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { lookUpItem } from '@/scanning/findItem'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { usePause } from '@/utils/usePause'
import {
  EXIT_PROCESS_LOCATIONS,
  type ExitEntry,
  findWristband,
  getFooterAction,
  getHandOverLocation,
  getLocation,
  getPropertyTags,
  matchScan,
} from './exitOrder'
import { messages } from './messages'
import { useExitOrder } from './useExitOrder'

const NEXT_PAUSE_MS = 1000

/** Turns scans and presses into recordings. Signatures are asked for on the screen only: no service takes them. */
export function useExitProcess(navigation: ScreenNavigation, orderId: string, processName: string) {
  const { formatMessage } = useIntl()
  const exitOrder = useExitOrder(orderId, processName)
  const { order, selectedWristband, selectWristband, addToExitOrder } = exitOrder
  const [selectedProperty, setSelectedProperty] = useState<PropertyTag>()
  const [lostCandidate, setLostCandidate] = useState<ExitEntry>()
  const [isCompleteVisible, setIsCompleteVisible] = useState(false)
  const [isNextDisabled, setIsNextDisabled] = useState(false)
  const nextPause = usePause(() => setIsNextDisabled(false), NEXT_PAUSE_MS)
  const [isWorking, whileWorking] = useBusy()
  const attention = formatMessage(messages.attention)

  // Only the lines of a plain order are recorded side by side. Any other scan has to meet the order as it will be.
  const isAwaitingOrder = exitOrder.isLoading && (!exitOrder.isLoaded || !!order.isComplex)
  const isAsking = !useIsFocused() || !!selectedProperty || !!lostCandidate || isCompleteVisible
  const { invalidCodePopup } = useCustodyScan(processName, handleExitScan, {
    isHeld: isAsking || isWorking || isAwaitingOrder,
  })

  async function handleExitScan(code: string) {
    const current = await exitOrder.getCurrent().catch(exitOrder.tellFailure)
    if (!current) return
    const match = matchScan(code, current.order, current.wristband)
    if ('refusal' in match) showAlert({ title: attention, message: formatMessage(messages[match.refusal]) })
    else if ('line' in match)
      void trackOrderWork(orderId, addToExitOrder(match.line.inventory_id, code, getHandOverLocation(match.line)))
    else if ('wristband' in match) selectWristband(match.wristband)
    else askForReturn(match.property)
  }

  const clearProperty = () => setSelectedProperty(undefined)

  function clearChoice() {
    selectWristband(undefined)
    clearProperty()
  }

  /** For what has to succeed before a recording: a failure is told, and nothing is recorded. */
  const attempt = (work: () => Promise<unknown>) =>
    void whileWorking(() => trackOrderWork(orderId, work())).catch((error) =>
      showAlert({ message: getFailureText(error) }),
    )

  function askForReturn(property: PropertyTag) {
    setSelectedProperty(property)
    navigateTo('ExitProcessOrdersReturnImpoundScreen', {
      itemId: property.property_id,
      onSubmit: ({ comment }) => submitPropertyReturn(property, comment),
      onBackPress: clearProperty,
    })
  }

  function submitPropertyReturn(property: PropertyTag, comment?: string) {
    clearProperty()
    attempt(async () => {
      if (comment) throwUnsuccessful(await addComment(property.property_id, comment, 'exit'))
      await addToExitOrder(property.property_id, property.tag, getHandOverLocation(property))
    })
  }

  async function findItemId(entry: ExitEntry) {
    if (order.isComplex) return (entry as PropertyTag).inventory_id || (entry as PropertyTag).property_id || ''
    return (await lookUpItem(entry.tag))._id
  }

  const recordLoss = useEvent((entry: ExitEntry) => {
    if (entry !== lostCandidate) return // signed for twice and asked about twice, it is recorded once
    const { LOST, INITIAL } = EXIT_PROCESS_LOCATIONS
    setLostCandidate(undefined)
    attempt(async () => {
      // What is missing on the shelf may have been handed over on another device.
      if (await exitOrder.isHandedOver(entry.tag))
        return showAlert({ title: attention, message: formatMessage(messages.propertyAlreadyScanned) })
      await addToExitOrder(await findItemId(entry), entry.tag, entry.isLost ? INITIAL : LOST)
    })
  })

  /** Marks property lost, or lost property returned. */
  const onLostPress = (entry: ExitEntry) =>
    showConfirmation({
      title: attention,
      message: formatMessage(messages.areYouSureLostMessage),
      onSuccessPress: () => recordLoss(entry),
    })

  function finishWristband() {
    if (isNextDisabled || !selectedWristband) return
    const { wristband_id: id } = selectedWristband
    setIsNextDisabled(true)
    attempt(async () => {
      try {
        // Lost property may have been found on another device, and be on the road: an order that cannot be read ends this.
        const { order } = await exitOrder.readOrder()
        const wristband = findWristband(order, id)
        if (!wristband || getFooterAction(order, processName, wristband) !== 'next') {
          // Recorded by now, as when only the reply was lost, it may leave the order to be closed: a load does that.
          clearChoice() // or the load would record it, also in an order that others have closed
          return await exitOrder.load().catch(exitOrder.tellFailure)
        }
        // The last wristband closes the order: it must not go out over property that could not be recorded.
        for (const tag of getPropertyTags(wristband).filter(({ isLost, fulfilled }) => isLost && !fulfilled))
          if (!(await addToExitOrder(tag.property_id, tag.tag, getLocation(tag)))) return
        await exitOrder.addWristband(id)
      } finally {
        clearChoice()
        nextPause.start()
      }
    })
  }

  const depart = () =>
    void whileWorking(async () => {
      if (!(await exitOrder.settleBeforeDeparture())) return
      const { order } = await exitOrder.getCurrent()
      // The order may have departed meanwhile.
      if (getFooterAction(order, processName) !== 'departure') return
      const { checkDeparture } = exitOrder
      navigateTo('ExitProcessOrdersDepartureScreen', { orderId, processName, checkDeparture })
    })

  function completeOrder() {
    setIsCompleteVisible(false)
    attempt(exitOrder.completeOrder)
  }

  const askToLeave = () =>
    showConfirmation({
      title: formatMessage(messages.exitProcess),
      message: formatMessage(messages.areYouSure),
      onSuccessPress: navigation.goBack,
    })
  useBackButtonHandler({ isHandleManually: true, onAction: selectedWristband ? clearChoice : askToLeave })

  return {
    ...exitOrder,
    invalidCodePopup,
    isBusy: isWorking || exitOrder.isRecording || exitOrder.isLoading,
    selectedProperty,
    clearProperty,
    clearChoice,
    lostCandidate,
    setLostCandidate,
    onLostPress,
    isNextDisabled,
    finishWristband,
    depart,
    isCompleteVisible,
    setIsCompleteVisible,
    completeOrder,
    leave: isOrderClosed(order.status) ? navigation.goBack : askToLeave,
  }
}
