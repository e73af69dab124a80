import { useCallback, useRef } from 'react'
import type { Gs1Fields } from '@/constants'
import { useAppSelector } from '@/store'
import {
  forgetRFIDItems,
  formatAndFilterRFIDItems,
  type RfidVariantRead,
  type SeenRfidTag,
} from './formatAndFilterRFIDItems'
import {
  filterProducsWithTagValidationPattern,
  getGroupedProducts,
  getProductsFromEpcs,
  getRfidItemPattern,
} from './rfidProducts'
import { useRFIDScanner } from './useRFIDScanner'

interface Options {
  /** The reader gets the power that the user chose for this process. */
  processName?: string
  /** The tags not taken yet, a burst at a time. */
  onReads: (reads: RfidVariantRead[]) => void
  /** The user begins a reading, by the trigger or the button on the screen. */
  onStart?: () => void
  /** Tells that there is no reader to switch on, in place of the usual question. */
  onNoReader?: () => void
  /** Tells that the reader could not be switched, in place of the usual toast. */
  onToggleFailure?: (message: string) => void
}

/** The RFID reader for a screen that counts tags: each comes decoded, held to the tenant's pattern, and only once. */
export function useTagReader({ onReads, ...options }: Options) {
  const isConnected = useAppSelector((state) => !!state.rfid.connectedDevice)
  const settings = useAppSelector((state) => state.application.data?.scanSettings)
  const seen = useRef(new Set<SeenRfidTag>())

  const { handleClearTags, removeEpcFromSessionEpcs, ...reader } = useRFIDScanner({
    ...options,
    isList: true,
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

  /** These tags count as new again: those of a deleted row, or reads that the screen could not take. */
  const forgetSomeTags = useCallback(
    (tags: Pick<Gs1Fields, 'epc' | 'tid'>[]) => {
      forgetRFIDItems(tags, seen.current)
      for (const epc of new Set(tags.map((tag) => tag.epc))) if (epc) void removeEpcFromSessionEpcs(epc)
    },
    [removeEpcFromSessionEpcs],
  )

  return { ...reader, isConnected, forgetTags, forgetSomeTags }
}
