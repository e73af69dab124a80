import { useCallback, useRef } from 'react'
import { formatAndFilterRFIDItems, type RfidVariantRead } from '@/database/formatAndFilterRFIDItems'
import {
  filterProducsWithTagValidationPattern,
  getGroupedProducts,
  getProductsFromEpcs,
  getRfidItemPattern,
} from '@/scanning/rfidProducts'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'

interface Options {
  processName?: string
  /** The tags not taken yet, a burst at a time. */
  onReads: (reads: RfidVariantRead[]) => void
}

/** The RFID reader, as the batch scan screen works it. */
export function useTagReader({ processName, onReads }: Options) {
  const isConnected = useAppSelector((state) => !!state.rfid.connectedDevice)
  const settings = useAppSelector((state) => state.application.data?.scanSettings)
  const seen = useRef(new Set<string>())

  const { isReading, toggleReader, handleClearTags } = useRFIDScanner({
    processName,
    onRfidScan: (reads) => {
      const products = filterProducsWithTagValidationPattern(getProductsFromEpcs(reads), getRfidItemPattern(settings))
      const fresh = formatAndFilterRFIDItems(getGroupedProducts(products), seen.current)
      if (fresh.length) onReads(fresh)
    },
  })

  /** Every tag counts as new again. */
  const forgetTags = useCallback(() => {
    seen.current.clear()
    void handleClearTags()
  }, [handleClearTags])

  return { isConnected, isReading, toggleReader, forgetTags }
}
