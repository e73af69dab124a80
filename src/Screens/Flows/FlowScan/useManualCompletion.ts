import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import type { FlowOrderItem, Gs1Fields } from '@/constants'
import { messages } from './messages'
import { type Scan, toPayload } from './payloads'
import type { StepLedger } from './StepLedger'
import type { Alerts } from './useAlerts'
import type { Locations } from './useLocations'
import type { Sending } from './useSending'
import type { Step } from './useStep'

interface Options {
  step: Step
  ledger: StepLedger
  locations: Locations
  alerts: Alerts
  sending: Sending
}

/** A quantity of one line, booked by hand. It is sent at once, with offline processing too. */
export function useManualCompletion({ step, ledger, locations, alerts, sending }: Options) {
  const { formatMessage } = useIntl()
  const [lineId, setLineId] = useState<string>()
  const [scanData, setScanData] = useState<Scan>()
  const isUnderWay = useRef(false)
  const line = lineId === undefined ? undefined : ledger.getLine(lineId)?.item

  function close() {
    setLineId(undefined)
    setScanData(undefined)
  }

  async function book(item: FlowOrderItem, quantity: number, parsedGs1Fields: Gs1Fields) {
    const { tag = '', _id: inventoryId } = item.inventoryDetails ?? {}
    if (locations.missing.length) close() // the sheet would lie over the location screen
    const places = await locations.askFor(tag, item)
    if (!places) return
    const payload = toPayload({ tag, parsedGs1Fields }, step.stepKey, places)
    const answer = await sending.bookOne({ ...payload, quantity, product: { inventoryId, ...payload.product } })
    const [response] = answer?.responses ?? []
    // A refusal with variants goes on in the sheet that offers them.
    if (response?.isSuccess || answer?.ambiguous.length) close()
    else alerts.tell(response?.error || formatMessage(messages.somethingWentWrong))
  }

  async function submit(quantity: number, fields: Gs1Fields = {}) {
    if (!line || isUnderWay.current) return
    isUnderWay.current = true
    await book(line, quantity, fields).catch(alerts.tellFailure)
    isUnderWay.current = false
  }

  return { line, scanData, setScanData, open: setLineId, close, submit }
}
