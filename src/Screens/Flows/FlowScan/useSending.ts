import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText, isUnanswered, isUnauthorized, UserError } from '@/api/errors'
import { addFlowOrderItem } from '@/api/flows'
import { getFailureText } from '@/api/getFailureText'
import { isBetweenSessions } from '@/api/session'
import { throwRefusal } from '@/api/throwRefusal'
import type { FlowAddItemResult, FlowScanPayload, Gs1Fields } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { repeatMessages } from '@/i18n'
import { listCodes, watchBooking } from '@/services/openScans/openScans'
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

const toScans = (payloads: FlowScanPayload[]) =>
  payloads.map(({ productBarCode: code, quantity }) => ({ code, quantity }))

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
  const { ledger, calls, inTurn } = stepOrder
  const { flowId, orderId, stepKey } = step
  const { addBackgroundTask, isSignedOut, unlessSignedOut } = useHandOver()
  const isMounted = useIsMounted()
  const [callCount, setCallCount] = useState(0)
  /** refused scans that fit several variants */
  const [ambiguous, setAmbiguous] = useState<FlowAddItemResult[]>()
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
        const booking = callAdd(items).catch(async (error) => {
          // Turned away for its session, the call has booked nothing. One that was only cut off may have.
          if (!isSignedOut() || !isUnauthorized(error)) throw error
          return void (await queueForOwner(items))
        })
        return watchBooking(booking, step.place, toScans(items))
      })
    } catch (error) {
      // The call carries no key, so it is not repeated.
      ledger.fail(payloads)
      onTagsFreed(payloads.map(({ product }) => product))
      if (isMounted()) stepOrder.doubt()
      throw error
    } finally {
      setCallCount((count) => count - 1)
      if (!isMounted()) calls.ended.tell()
    }
  }

  /** Scans must not go out under the next user: they wait for their own. */
  async function queueForOwner(items: FlowScanPayload[]) {
    await addBackgroundTask({ processName: BackgroundTaskType.FLOW_ORDERS, dataToSend: { ...step.address, items } })
    ledger.settle(items)
  }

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
    try {
      throwRefusal(answer)
    } catch (refusal) {
      throw new UserError(getErrorText(refusal)) // an answer: these are not booked
    }
    if (!answer?.order) return void ledger.settle(items)
    const outcome = sortResponses(answer.responses)
    // Nobody is there to choose a variant once the screen is left.
    if (!isMounted()) {
      const error = formatMessage(messages.selectVariant)
      outcome.toReport.push(...outcome.ambiguous.splice(0).map((response) => ({ error, ...response })))
    }
    ledger.settle(items, answer.order, outcome.entries)
    if (outcome.ambiguous.length) setAmbiguous((before = []) => [...before, ...outcome.ambiguous])
    return { ...outcome, ...answer }
  }

  /** For who has left the step, and does not see in its lines what is missing. */
  const nameScans = (payloads: FlowScanPayload[], reason: string) => toParagraphs(listCodes(toScans(payloads)), reason)
  const explain = (error: unknown) =>
    toParagraphs(
      getFailureText(error, messages.somethingWentWrong),
      isUnanswered(error) ? formatMessage(repeatMessages.unanswered) : '',
    )

  /** Whether the chunk leaves the user nothing to see to. What fails once the screen is left joins `missed`, by reason. */
  async function sendChunk(chunk: FlowScanPayload[], missed: Map<string, FlowScanPayload[]>) {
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
      if (isMounted()) alerts.tellFailure(error)
      else if (!isBetweenSessions()) {
        const reason = explain(error)
        missed.set(reason, [...(missed.get(reason) ?? []), ...chunk])
      }
      return false
    }
  }

  function send(payloads: FlowScanPayload[], chunkSize: number) {
    const sending = (async () => {
      let isClean = true
      const missed = new Map<string, FlowScanPayload[]>()
      for (let start = 0; start < payloads.length; start += chunkSize) {
        if (!(await sendChunk(payloads.slice(start, start + chunkSize), missed))) isClean = false
      }
      // One alert for all: a pallet would leave one for each of its chunks.
      if (missed.size)
        alerts.tellOutside(toParagraphs(...[...missed].map(([reason, scans]) => nameScans(scans, reason))))
      return isClean
    })().finally(() => calls.sends.delete(sending))
    calls.sends.add(sending)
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
      return book([payload]).catch((error) => {
        throw isMounted() ? error : new Error(nameScans([payload], explain(error)), { cause: error })
      })
    },
    /** Sends what waits and awaits what is under way. False when some of it needs the user. */
    async finish() {
      isFinishing.current = true
      pause.cancel()
      sendUnsent()
      const outcomes = await Promise.all(calls.sends)
      isFinishing.current = false
      return outcomes.every(Boolean)
    },
  }
}

export type Sending = ReturnType<typeof useSending>
