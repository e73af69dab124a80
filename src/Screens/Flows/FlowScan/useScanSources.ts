/*
 * Brings every way of scanning to one callback. Barcodes are decoded and go to the open sheet if
 * there is one, otherwise to the order; tag reads go to the order in slices; the camera and manual
 * entry screens hand their code back through a shared handler. Tag reads count only while RFID is
 * usable, no location is missing and the extra info is given.
 */
import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import { type Gs1Fields, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { offerReaderSettings } from '@/scanning/askForReader'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeGs1 } from '@/scanning/codes/decodeBarcode'
import { useRfidScanner } from '@/scanning/rfidScanner'
import { useTagReader } from '@/scanning/useTagReader'
import { messages } from './messages'
import type { Scan } from './payloads'
import { canUseRfid, getTriggerSide } from './stepRules'
import type { Alerts } from './useAlerts'
import type { Locations } from './useLocations'
import type { Step } from './useStep'

/** A whole pallet is taken in parts, so that the screen answers in between. */
const READS_A_DRAW = 200

interface Options {
  step: Step
  locations: Locations
  alerts: Alerts
  isExtraInfoMissing: boolean
  /** The user is choosing variants: nothing is read meanwhile. */
  isChoosing: boolean
  onScans: (scans: Scan[]) => void
  /** While it is given, the scanners' codes go here in place of the order. */
  onSheetScan?: (scan: Scan) => void
}

/** The scanners, the reader, the camera and the keyboard. */
export function useScanSources(options: Options) {
  const { step, locations, alerts, isExtraInfoMissing, isChoosing, onScans, onSheetScan } = options
  const { formatMessage } = useIntl()
  const [missingSide] = locations.missing
  const isRfidUsable = canUseRfid(step.settings, locations.chosen)

  useBarcodeScanner(
    (text) => {
      // A code that arrives during the choice is dropped, not kept for later.
      if (isChoosing) return
      const { code, gs1Fields } = decodeGs1(text)
      const scan = { tag: code, parsedGs1Fields: gs1Fields }
      if (onSheetScan) onSheetScan(scan)
      else onScans([scan])
    },
    { isList: true },
  )

  const reader = useTagReader({
    processName: ProcessName.FlowOrders,
    onReads: (reads): void => {
      // Reads that can't be booked yet are forgotten by the reader, so that the same tags count
      // again once the location or info is there. Otherwise they would pass for repeats.
      if (!isRfidUsable || missingSide || isExtraInfoMissing) {
        reader.forgetSomeTags(reads.map((read) => read.parsedGs1Fields))
        return
      }
      // With 450 reads this makes three calls, of 200, 200 and 50. The last slice may be short,
      // and an empty list makes none.
      for (let start = 0; start < reads.length; start += READS_A_DRAW) onScans(reads.slice(start, start + READS_A_DRAW))
    },
    onNoReader: offerReaderSettings,
  })
  const triggerSide = getTriggerSide(step.settings, locations.chosen)
  // The trigger opens the location choice only if the settings name a side for it, and neither the
  // variant choice nor a sheet is in the way.
  useRfidScanner({ onTriggerPressed: () => triggerSide && !isChoosing && !onSheetScan && locations.pick(triggerSide) })

  const { returnToBarcodes, forgetTags, stopReading } = reader
  // Each visit starts in barcode mode with no tags remembered, so tags read on an earlier screen
  // count here.
  useEffect(() => {
    void returnToBarcodes()
    forgetTags()
  }, [returnToBarcodes, forgetTags])
  useEffect(() => {
    // Barcodes are ignored by the check above, but the reader runs on its own and has to be
    // stopped.
    if (isChoosing) stopReading().catch((error) => console.log('[useScanSources]', error))
  }, [isChoosing, stopReading])

  // Fields are optional here, and a code without them gets an empty object, since a scan's fields
  // are read further on.
  const takeCode = (tag: string, gs1Fields?: Gs1Fields) => onScans([{ tag, parsedGs1Fields: gs1Fields ?? {} }])
  const codeScreen = {
    title: step.stepKey,
    captureLocation: false,
    name: ProcessName.FlowOrders,
    returnScreen: 'FlowScanScreen',
  } as const

  return {
    isConnected: reader.isConnected,
    isReading: reader.isReading,
    freeTags: reader.forgetSomeTags,
    // Missing extra info is told before reading starts, as the reads would only be thrown away.
    toggleReader() {
      if (!isRfidUsable) return
      if (isExtraInfoMissing) alerts.tell(formatMessage(messages.pleaseAddExtraInfo))
      else void reader.toggleReader()
    },
    openManualEntry: () => navigateTo('ManualScan', { ...codeScreen, customOnSubmitHandler: takeCode }),
    openCamera: () => navigateTo('CameraScan', { ...codeScreen, customOnScanHandler: takeCode }),
  }
}
