import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { isUnauthorized } from '@/api/errors'
import { addFlowOrderItem } from '@/api/flows'
import { throwRefusal } from '@/api/throwRefusal'
import type { FlowAddItemResult, FlowScanPayload, Gs1Fields } from '@/constants'
import { BackgroundTaskType } from '@/store/backgroundSync'
import { guardRequest } from '@/store/guardRequest'
import { useHandOver } from '@/store/handOver'
import { useEvent } from '@/utils/useEvent'
import { useIsMounted } from '@/utils/useIsMounted'
import { usePause } from '@/utils/usePause'
import { messages } from './messages'
import { isStepFilled, sortResponses } from './payloads'
import type { Alerts } from './useAlerts'
import type { Step } from './useStep'
import type { StepOrder } from './useStepOrder'

const SEND_PAUSE_MS = 500

interface Options {
  step: Step
  stepOrder: StepOrder
  alerts: Alerts
  /** An answer has shown every line filled. */
  onFilled: () => void
  /** These tags were not booked, and may be read again. */
  onTagsFreed: (tags: Gs1Fields[]) => void
}

/** Sends scans at once, as the screen does without offline processing. */
export function useSending({ step, stepOrder, alerts, onFilled, onTagsFreed }: Options) {
  const { formatMessage } = useIntl()
  const { ledger, inTurn } = stepOrder
  const { flowId, orderId, stepKey } = step
  const { addBackgroundTask, isSignedOut, unlessSignedOut } = useHandOver()
  const isMounted = useIsMounted()
  const [callCount, setCallCount] = useState(0)
  /** refused scans that fit several variants */
  const [ambiguous, setAmbiguous] = useState<FlowAddItemResult[]>()
  const sends = useRef(new Set<Promise<boolean>>())
  const isFinishing = useRef(false)
  const tellFilled = useEvent(onFilled)

  /**
   * One add call for payloads that the ledger holds as under way, less those that `sift` leaves out at the last moment.
   * Gives nothing when no answer with an order came of it.
   */
  async function book(payloads: FlowScanPayload[], sift = (all: FlowScanPayload[]) => all) {
    setCallCount((count) => count + 1)
    try {
      return await inTurn(async () => {
        await unlessSignedOut(stepOrder.clearDoubt)
        if (isSignedOut()) return void (await queueForOwner(payloads))
        const items = sift(payloads)
        if (!items.length) return undefined
        return callAdd(items).catch(async (error) => {
          // Turned away for its session, the call has booked nothing. One that was only cut off may have.
          if (!isSignedOut() || !isUnauthorized(error)) throw error
          return void (await queueForOwner(items))
        })
      })
    } catch (error) {
      // The call carries no key, so it is not repeated.
      ledger.fail(payloads)
      onTagsFreed(payloads.map(({ product }) => product))
      if (isMounted()) stepOrder.doubt()
      throw error
    } finally {
      setCallCount((count) => count - 1)
    }
  }

  /** Scans must not go out under the next user: they wait for their own. */
  const queueForOwner = (items: FlowScanPayload[]) =>
    addBackgroundTask({ processName: BackgroundTaskType.FLOW_ORDERS, dataToSend: { ...step.address, items } })

  function dropBooked(payloads: FlowScanPayload[]) {
    const booked = ledger.findBooked(payloads)
    if (!booked.length) return payloads
    ledger.settle(booked)
    alerts.report({ serials: booked.map(({ product }) => product.serialNumber ?? '') })
    return payloads.filter((payload) => !booked.includes(payload))
  }

  async function callAdd(items: FlowScanPayload[]) {
    const answer = await guardRequest(() =>
      addFlowOrderItem(flowId, orderId, items, undefined, undefined, step.ownOfflineSetting),
    )
    throwRefusal(answer)
    if (!answer?.order) return void ledger.settle(items)
    const outcome = sortResponses(answer.responses)
    ledger.settle(items, answer.order, outcome.entries)
    if (outcome.ambiguous.length) setAmbiguous((before = []) => [...before, ...outcome.ambiguous])
    return { ...outcome, ...answer }
  }

  /** Whether the chunk leaves the user nothing to see to. */
  async function sendChunk(chunk: FlowScanPayload[]) {
    try {
      const answer = await book(chunk, dropBooked)
      if (!answer) return true
      if (isMounted() && answer.responses) stepOrder.refetchEntriesSoon()
      if (isMounted() && !isFinishing.current && isStepFilled(answer.order, stepKey)) tellFilled()
      const lines = answer.toReport.map(({ item, error = '' }) =>
        formatMessage(messages.itemErrorLine, { barcode: item?.productBarCode, error }),
      )
      if (lines.length) alerts.tell(lines.join('').trimEnd())
      return !lines.length && !answer.ambiguous.length
    } catch (error) {
      alerts.tellFailure(error)
      return false
    }
  }

  function send(payloads: FlowScanPayload[], chunkSize: number) {
    const sending = (async () => {
      let isClean = true
      for (let start = 0; start < payloads.length; start += chunkSize) {
        if (!(await sendChunk(payloads.slice(start, start + chunkSize)))) isClean = false
      }
      return isClean
    })().finally(() => sends.current.delete(sending))
    sends.current.add(sending)
  }

  const sendUnsent = useEvent(() => send(ledger.takeUnsent(), step.chunkSize))
  const pause = usePause(sendUnsent, SEND_PAUSE_MS)
  // The menu and a sign-out take the screen away without asking.
  useEffect(() => sendUnsent, [sendUnsent])

  return {
    isSending: callCount > 0,
    ambiguous,
    /** Closes the choice. The scans stay unbooked, and their tags may be read again. */
    dropAmbiguous() {
      onTagsFreed(ambiguous?.map(({ item }) => item.product ?? {}) ?? [])
      setAmbiguous(undefined)
    },
    sendSoon: pause.start,
    /** Closes the choice with one call for all its scans, now pinned to their variants. */
    sendChosen(payloads: FlowScanPayload[]) {
      setAmbiguous(undefined)
      ledger.addUnderWay(payloads)
      send(payloads, payloads.length)
    },
    /** One call at once, for a caller that deals with the answer itself; throws when the call fails. */
    bookOne(payload: FlowScanPayload) {
      ledger.addUnderWay([payload])
      return book([payload])
    },
    /** Sends what waits and awaits what is under way. False when some of it needs the user. */
    async finish() {
      isFinishing.current = true
      pause.cancel()
      sendUnsent()
      const outcomes = await Promise.all(sends.current)
      isFinishing.current = false
      return outcomes.every(Boolean)
    },
  }
}

export type Sending = ReturnType<typeof useSending>
