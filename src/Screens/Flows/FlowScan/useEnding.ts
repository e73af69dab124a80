import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { fulfillOrderStep, type PodPayload } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { store } from '@/store'
import { BackgroundTaskType, type NewTask } from '@/store/backgroundSync'
import { useHandOver } from '@/store/handOver'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'
import { hasUnfinishedTask } from './queuedWork'
import type { StepLedger } from './StepLedger'
import type { Alerts } from './useAlerts'
import type { Step } from './useStep'

interface Options {
  navigation: ScreenNavigation
  routeKey: string
  step: Step
  ledger: StepLedger
  alerts: Alerts
  /** Whether a scan is not in the ledger yet, as while its location is asked for. */
  areScansWaiting: () => boolean
  /** Settles once every scan made so far is in the ledger. */
  whenScansTaken: () => Promise<void>
  /** Whether a scan has come that `finishSending` has not seen. */
  hasNewScans: () => boolean
  /** Sends what waits; false when some of it needs the user. */
  finishSending: () => Promise<boolean>
}

/** The ways off the screen: completing the step, handing its scans to the queue, or just leaving. */
export function useEnding(options: Options) {
  const { navigation, routeKey, step, ledger, alerts, areScansWaiting, whenScansTaken, hasNewScans, finishSending } =
    options
  const { address, settings } = step
  const { formatMessage } = useIntl()
  const { addBackgroundTask, isSignedOut } = useHandOver()
  const [isAsking, setIsAsking] = useState(false)
  const [isEnding, whileEnding] = useBusy()
  const [isClosing, setIsClosing] = useState(false)
  const hasProof = useRef(step.hasProof)
  const hasLeft = useRef(false)

  /** The scans kept on the device, as a task for the queue. */
  const takeScans = (): NewTask[] => {
    const items = ledger.handOverLocal()
    return items.length ? [{ processName: BackgroundTaskType.FLOW_ORDERS, dataToSend: { ...address, items } }] : []
  }

  // The drawer's ways out pass by the exit dialog. At the end of a session the user believes these scans safe.
  useUnsentScans(
    () => ledger.pendingCount > 0 && formatMessage(messages.exitScansLost, { count: ledger.pendingCount }),
    () => void addBackgroundTask(...takeScans()),
  )
  useUnsentScans(areScansWaiting)

  /** Back to the opener, also from under the proof of delivery. */
  function close() {
    const { routes } = navigation.getState()
    const position = routes.findIndex(({ key }) => key === routeKey)
    if (position > 0) navigation.pop(routes.length - position)
  }

  /** No scan is left behind, and the screen stays where one of them failed. */
  const afterScans = (end: () => unknown) =>
    whileEnding(async () => {
      try {
        do {
          await whenScansTaken()
          if (!(await finishSending()) || hasLeft.current) return
        } while (hasNewScans())
        setIsClosing(true)
        await end()
      } catch (error) {
        alerts.tellFailure(error, messages.errorCompletingOrder)
      } finally {
        setIsClosing(false)
        setIsAsking(false)
      }
    })

  async function queueAndClose(...completion: NewTask[]) {
    const tasks = [...takeScans(), ...completion]
    // The screen goes once the work is stored: whoever sees it gone may switch the device off.
    if (tasks.length) await addBackgroundTask(...tasks)
    close()
  }

  const submitAndExit = () => void afterScans(queueAndClose)

  function askForProof(onComplete: (proof: PodPayload) => unknown, queueAsBackground?: boolean) {
    const params = { order: ledger.shownOrder, step: step.step, podData: {}, queueAsBackground, onComplete }
    navigateTo('PODScreen', params, { merge: false })
  }

  function noteProofSent(isTold = true) {
    hasProof.current = true
    if (isTold) alerts.showSuccess(messages.stepCompletedWithPod, submitAndExit)
  }

  async function completeStep() {
    // Scans that wait, here or in the queue, would be refused by a step that was closed before them.
    const isQueued = ledger.pendingCount > 0 || hasUnfinishedTask(store.getState().backgroundSync, address)
    if (settings.podSettings?.isRequired && !hasProof.current) {
      const processName = BackgroundTaskType.FLOW_ORDERS_COMPLETE_POD
      const queueProof = (podPayload: PodPayload) =>
        queueAndClose({ processName, dataToSend: { ...address, podPayload } })
      return askForProof(isQueued ? queueProof : () => noteProofSent(), isQueued)
    }
    if (isQueued || isSignedOut()) {
      return queueAndClose({ processName: BackgroundTaskType.FLOW_ORDERS_COMPLETE, dataToSend: { ...address } })
    }
    throwUnsuccessful(await fulfillOrderStep(step.flowId, step.orderId, step.stepKey, step.ownOfflineSetting))
    alerts.showSuccess(messages.stepCompleted, submitAndExit)
  }

  return {
    isAsking,
    isEnding,
    /** The last scan is in: those that come now have to wait. */
    isClosing,
    askToComplete: () => setIsAsking(true),
    complete: () => void afterScans(completeStep),
    decline() {
      if (isEnding) return
      setIsAsking(false)
      if (ledger.pendingCount) submitAndExit()
    },
    submitAndExit,
    /**
     * Drops the scans kept on the device, and a completion that still waits for a reply. Scans on their way to the service
     * need no screen.
     */
    leave() {
      hasLeft.current = true
      setIsClosing(false) // what was scanned since would wait for that reply too
      const closing = whenScansTaken().then(close)
      void whileEnding(() => closing)
    },
    /** The service completes a filled step by itself, unless it waits for a proof or is told not to. */
    handleFilled() {
      if (hasProof.current) return // a second one would replace it
      const isTold = !step.recordedSettings.preventAutoFulfill
      if (settings.podSettings?.isRequired) askForProof(() => noteProofSent(isTold))
      else if (isTold) alerts.showSuccess(messages.stepCompleted, submitAndExit)
    },
  }
}
