import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import { useScanQueue } from '@/scanning/useScanQueue'
import { closeScan, closeScansOf, type OpenScan, openScan } from '@/services/openScans/openScans'
import { wait } from '@/utils/wait'
import { checkPlace, checkScan, type Refusal } from './checkScan'
import { messages } from './messages'
import { isRfidRead, type Scan, toPayload } from './payloads'
import type { LocalScan } from './StepLedger'
import { type ExtraInfo, isExtraInfoMissing, isVerifiable } from './stepRules'
import type { Alerts } from './useAlerts'
import type { Locations } from './useLocations'
import type { Step } from './useStep'
import type { StepOrder } from './useStepOrder'

/** Until it is in the ledger it can't be kept for its user: the end of the session names it. */
type IncomingScan = Scan & { open: OpenScan }

interface Options {
  step: Step
  stepOrder: StepOrder
  locations: Locations
  alerts: Alerts
  extraInfo: ExtraInfo
  /** The step is being completed or left: scans wait, in case it stays open. */
  isClosing: boolean
  sendSoon: () => void
  verifySoon: (scans: LocalScan[]) => void
}

/** Checks scans and puts them into the ledger, a barcode or a burst of reads at a time. */
export function useIntake({ step, stepOrder, locations, alerts, extraInfo, isClosing, sendSoon, verifySoon }: Options) {
  const { formatMessage } = useIntl()
  const isFocused = useIsFocused()
  const { ledger, skuMatchMode } = stepOrder
  const { settings, stepKey, place, isOfflineProcessing } = step
  // Who leaves by the menu while a location is asked for has been told that these are lost.
  useEffect(() => () => closeScansOf(place), [place])

  async function takeBatch(scans: IncomingScan[]) {
    if (isExtraInfoMissing(settings, extraInfo)) return alerts.tell(formatMessage(messages.pleaseAddExtraInfo))
    // The ledger is drawn in the task that changes it: the parts of a pallet would let no frame and no touch through.
    if (scans.length > 1) await wait(0)
    const rules = {
      isOfflineProcessing,
      skuMatchMode,
      ignoreExtraItems: step.flowSettings.ignoreExtraItems,
      allowGreaterQuantityScans: step.recordedSettings.allowGreaterQuantityScans,
      shouldCheckAllowedPlaces: settings.shouldCheckAllowedPlaces,
      toLocation: locations.chosen.to?.name,
    }
    const kept: LocalScan[] = []
    const serials: string[] = []
    for (const scan of scans) {
      const { tag, parsedGs1Fields: fields } = scan
      const tellRefusal = (refusal?: Refusal) => {
        // A reader picks up whatever lies near: only a code scanned on purpose is worth a refusal.
        if (refusal && !isRfidRead(fields)) alerts.tell(formatMessage(messages[refusal.reason], refusal.values))
        return !!refusal
      }
      if (tellRefusal(checkScan(scan, ledger, rules))) continue
      const isRefusedAt = (to: string) => tellRefusal(checkPlace(scan, ledger, rules, to))
      const places =
        locations.missing.length && !fields.tid ? await locations.askFor(tag, isRefusedAt) : locations.chosen
      if (!places || scan.open.isCutOff) break
      closeScan(scan.open)
      if (fields.serialNumber && ledger.hasSerial(tag, fields.serialNumber)) {
        serials.push(fields.serialNumber)
        continue
      }
      const payload = toPayload(scan, stepKey, places, extraInfo)
      if (isOfflineProcessing) kept.push(ledger.addLocal(payload, fields))
      else ledger.addUnsent(payload)
    }
    if (serials.length) alerts.report({ serials })
    if (!isOfflineProcessing) sendSoon()
    else if (kept.length && isVerifiable(settings)) verifySoon(kept)
  }

  function takeAndClose(scans: IncomingScan[]) {
    const taking = takeBatch(scans)
    const close = () => {
      for (const { open } of scans) closeScan(open)
    }
    taking.then(close, close)
    return taking
  }

  // The camera hands its code over before it leaves: a location asked for then would be closed in its place.
  const queue = useScanQueue(takeAndClose, { isHeld: !isFocused || isClosing })
  return {
    ...queue,
    add: (scans: Scan[]) => queue.add(scans.map((scan) => ({ ...scan, open: openScan(scan.tag, place) }))),
  }
}
