import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import type { FlowOrderItem, Gs1Fields } from '@/constants'
import { messages } from './messages'
import { type Scan, toPayload } from './payloads'
import type { Alerts } from './useAlerts'
import type { Locations } from './useLocations'
import type { Sending } from './useSending'
import type { Step } from './useStep'
import type { StepOrder } from './useStepOrder'

interface Options {
  step: Step
  stepOrder: StepOrder
  locations: Locations
  alerts: Alerts
  sending: Sending
}

/** A quantity of one line, booked by hand. It is sent at once, with offline processing too. */
export function useManualCompletion({ step, stepOrder: { ledger, reload }, locations, alerts, sending }: Options) {
  const { formatMessage } = useIntl()
  const [lineId, setLineId] = useState<string>()
  const [scanData, setScanData] = useState<Scan>()
  const isUnderWay = useRef(false)
  /** what the line holds if a call that failed was booked, until a load has shown what became of that call */
  const bookedIfThrough = useRef<number>(undefined)
  const line = lineId === undefined ? undefined : ledger.getLine(lineId)?.item

  function close() {
    setLineId(undefined)
    setScanData(undefined)
  }

  async function book(item: FlowOrderItem, quantity: number, parsedGs1Fields: Gs1Fields) {
    const { tag = '', _id: inventoryId } = item.inventoryDetails ?? {}
    const places = await locations.askFor(tag)
    if (!places) return
    const payload = toPayload({ tag, parsedGs1Fields }, step.stepKey, places)
    bookedIfThrough.current = ledger.getBooked(item._id) + quantity
    const answer = await sending.bookOne({ ...payload, quantity, product: { inventoryId, ...payload.product } })
    bookedIfThrough.current = undefined
    const [response] = answer?.responses ?? []
    // A refusal with variants goes on in the sheet that offers them.
    if (response?.isSuccess || answer?.ambiguous.length) close()
    else alerts.tell(response?.error || formatMessage(messages.somethingWentWrong))
  }

  /**
   * A call whose reply alone was lost has done its work: the sheet closes, so that a second press books nothing. A line
   * that has only gained less was filled by another device.
   */
  async function closeIfBooked({ _id }: FlowOrderItem) {
    const expected = bookedIfThrough.current
    if (expected === undefined) return false
    await reload()
    bookedIfThrough.current = undefined
    const isBooked = ledger.getBooked(_id) >= expected
    if (isBooked) close()
    return isBooked
  }

  async function submit(quantity: number, fields: Gs1Fields = {}) {
    if (!line || isUnderWay.current) return
    isUnderWay.current = true
    try {
      if (!(await closeIfBooked(line))) await book(line, quantity, fields)
    } catch (error) {
      alerts.tellFailure(error)
      await closeIfBooked(line).catch(() => {}) // asked again at the next press
    } finally {
      isUnderWay.current = false
    }
  }

  function open(id: string) {
    bookedIfThrough.current = undefined
    setLineId(id)
  }

  return { line, scanData, setScanData, open, close, submit }
}
