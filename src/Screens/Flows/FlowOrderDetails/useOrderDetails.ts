/*
 * Keeps the order shown on the details screen up to date and supplies what its buttons do. The
 * order starts as the one passed in and is replaced by each successful load, which runs on focus
 * and again when a queued task for this order finishes. The handlers read the current order, so
 * they pass on the latest one loaded.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { fulfillFlowOrder } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { Flow, FlowOrder } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import { useAppSelector } from '@/store'
import { selectFinishedTasks } from '@/store/finishedTasks'
import { takeAnswer } from '@/utils/takeAnswer'
import { loadOrder } from '../loadOrder'
import { showFailure } from '../showFailure'
import { messages } from './messages'
import type { StepCardData } from './stepStatus'

export function useOrderDetails(navigation: ScreenNavigation, flow: Flow, opened: FlowOrder) {
  const { formatMessage } = useIntl()
  const isOfflineProcessing = useAppSelector((state) => state.userSettings.appSettings.enableOfflineProcessing)
  // Gives the screen something to draw before the first load is back, or when it fails.
  const [order, setOrder] = useState(opened)
  const [isFulfilling, setIsFulfilling] = useState(false)
  // A step completed through the queue is back here before its work is: the next one would stay locked.
  const doneTaskCount = useAppSelector(
    (state) => selectFinishedTasks(state).filter(({ dataToSend }) => dataToSend.orderId === opened._id).length,
  )

  // biome-ignore lint/correctness/useExhaustiveDependencies: a task that is through is a reason to load
  const fetchOrderDetails = useCallback(() => {
    // Steps are worked without a connection too: the order stays as it was last seen.
    const logFailure = (error: unknown) => console.log('Error fetching order details:', error)
    return takeAnswer(loadOrder(flow._id, opened._id), setOrder, logFailure)
  }, [flow._id, opened._id, doneTaskCount])
  // Runs on each focus, and also while focused when the callback's identity changes. That is how
  // `doneTaskCount` triggers a load: going from 1 to 2 makes a new callback.
  useFocusEffect(fetchOrderDetails)

  // `status` and `quantity` serve the log line; the scan screen gets the whole order and the step.
  function openStep({ step, stepKey, status = 'pending', quantity }: StepCardData) {
    const code = order.orderCode || order._id
    crashlyticsLog(`Flow-orders step selected -> ${stepKey} status=${status} qty=${quantity} order=${code}`)
    navigateTo('FlowScanScreen', { order, step, flowId: flow._id, flowSettings: flow.settings })
  }

  // The flow's last step is the one signed for, the same that `getLastAction` looks at. Its record
  // is found by key, not by position, and an empty object stands in when there is no data yet.
  function openPod() {
    const step = flow.steps.at(-1)
    const podData = order.stepStatus.find(({ stepKey }) => stepKey === step?.key)?.podData ?? {}
    navigateTo('PODScreen', { order, step, podData })
  }

  // An unsuccessful answer is thrown, so it ends in the same `catch` as a failed request, and
  // neither the success alert nor the way back is reached.
  async function fulfill() {
    setIsFulfilling(true)
    try {
      throwUnsuccessful(await fulfillFlowOrder(order.flowId, order._id, isOfflineProcessing))
      showAlert({ title: formatMessage(messages.success), message: formatMessage(messages.orderFulfilled) })
      // The user may have left during the request; going back then would close a different screen.
      if (navigation.isFocused()) navigation.goBack()
    } catch (error) {
      showFailure(error)
    } finally {
      // Runs on both outcomes, so the button does not stay in its loading state after a failure.
      setIsFulfilling(false)
    }
  }

  return { order, isFulfilling, openStep, openPod, fulfill }
}
