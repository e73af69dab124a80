import { useCallback, useEffect, useRef } from 'react'
import { useIntl } from 'react-intl'
import { formatAndFilterRFIDItems, type RfidVariantRead } from '@/database/formatAndFilterRFIDItems'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { adjustRFIDPower } from '@/scanning/readerPower'
import { filterProducsWithTagValidationPattern, getGroupedProducts, getProductsFromEpcs } from '@/scanning/rfidProducts'
import { PellumoRFID } from '@/scanning/rfidScanner'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'
import { messages } from './messages'
import { useEvent } from './useEvent'

interface Options {
  processName?: string
  isActive: boolean
  /** The tags not taken yet, a burst at a time. They come in as long as the screen exists. */
  onReads: (reads: RfidVariantRead[]) => void
}

/** The RFID reader, as the batch scan screen works it. */
export function useTagReader({ processName, isActive, onReads }: Options) {
  const { formatMessage } = useIntl()
  const connectedDevice = useAppSelector((state) => state.rfid.connectedDevice)
  const settings = useAppSelector((state) => state.application.data?.scanSettings)
  const seen = useRef(new Set<string>())

  const { isReading, startReading, stopReading, handleClearTags } = useRFIDScanner({
    onRfidScan: (reads) => {
      const pattern = settings?.enabled ? settings.itemPatternRfid : undefined
      const products = filterProducsWithTagValidationPattern(getProductsFromEpcs(reads), pattern)
      const fresh = formatAndFilterRFIDItems(getGroupedProducts(products), seen.current)
      if (fresh.length) onReads(fresh)
    },
  })

  useEffect(() => {
    if (isActive && connectedDevice && processName) void adjustRFIDPower(processName)
  }, [isActive, connectedDevice, processName])

  const toggleRfidReading = useEvent(async () => {
    try {
      if (await PellumoRFID.isRFIDConnected()) return await (isReading ? stopReading() : startReading())
      alert(formatMessage(messages.readerNotConnected), formatMessage(messages.readerNotConnectedHint), [
        { text: formatMessage(commonMessages.cancel), style: 'cancel' },
        { text: formatMessage(messages.settings), onPress: () => navigateTo('Settings') },
      ])
    } catch (error) {
      console.log('[toggleRfidReading]', error)
    }
  })

  /** Every tag counts as new again. */
  const forgetTags = useCallback(() => {
    seen.current.clear()
    void handleClearTags()
  }, [handleClearTags])

  return { isReaderConnected: !!connectedDevice, isReading, toggleRfidReading, forgetTags }
}
