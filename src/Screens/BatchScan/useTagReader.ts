import { useCallback, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ScannerMode } from '@/constants'
import { formatAndFilterRFIDItems, type RfidVariantRead } from '@/database/formatAndFilterRFIDItems'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { adjustRFIDPower } from '@/scanning/readerPower'
import { filterProducsWithTagValidationPattern, getGroupedProducts, getProductsFromEpcs } from '@/scanning/rfidProducts'
import { PellumoRFID, useRfidScanner } from '@/scanning/rfidScanner'
import { useAppSelector } from '@/store'
import { messages } from './messages'
import { useEvent } from './useEvent'

const logFailure = (error: unknown) => console.log('[BatchScan] reader', error)

interface Options {
  processName?: string
  isActive: boolean
  /** The tags not taken yet, a burst at a time. They come in as long as the screen exists. */
  onReads: (reads: RfidVariantRead[]) => void
}

/** The RFID reader, as the batch scan screen works it. */
export function useTagReader({ processName, isActive, onReads }: Options) {
  const { formatMessage } = useIntl()
  const [isReading, setIsReading] = useState(false)
  const connectedDevice = useAppSelector((state) => state.rfid.connectedDevice)
  const settings = useAppSelector((state) => state.application.data?.scanSettings)
  const seen = useRef(new Set<string>())

  const { clearSessionEpcs } = useRfidScanner({
    onItemsScan: (reads) => {
      const pattern = settings?.enabled ? settings.itemPatternRfid : undefined
      const products = filterProducsWithTagValidationPattern(getProductsFromEpcs(reads), pattern)
      const fresh = formatAndFilterRFIDItems(getGroupedProducts(products), seen.current)
      if (fresh.length) onReads(fresh)
    },
    onTriggerPressed: () => setIsReading(true),
    onTriggerReleased: () => setIsReading(false),
  })

  useEffect(() => {
    if (isActive) return
    PellumoRFID.stopReading().catch(logFailure)
    setIsReading(false)
  }, [isActive])

  useEffect(
    () => () => {
      // The trigger reads barcodes again on the next screen.
      PellumoRFID.stopReading()
        .then(() => PellumoRFID.setMode(ScannerMode.BARCODE))
        .catch(logFailure)
    },
    [],
  )

  useEffect(() => {
    if (isActive && connectedDevice && processName) void adjustRFIDPower(processName)
  }, [isActive, connectedDevice, processName])

  const toggleRfidReading = useEvent(async () => {
    try {
      if (!(await PellumoRFID.isRFIDConnected())) {
        alert(formatMessage(messages.readerNotConnected), formatMessage(messages.readerNotConnectedHint), [
          { text: formatMessage(commonMessages.cancel), style: 'cancel' },
          { text: formatMessage(messages.settings), onPress: () => navigateTo('Settings') },
        ])
        return
      }
      await (isReading ? PellumoRFID.stopReading() : PellumoRFID.startReading())
      setIsReading(!isReading)
    } catch (error) {
      logFailure(error)
    }
  })

  /** Every tag counts as new again. */
  const handleClearTags = useCallback(() => {
    seen.current.clear()
    void clearSessionEpcs()
  }, [clearSessionEpcs])

  return { isReaderConnected: !!connectedDevice, isReading, toggleRfidReading, handleClearTags }
}
