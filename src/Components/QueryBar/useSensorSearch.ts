import { useRef } from 'react'
import type { RfidRead } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { useExternalBarcodeScanner, useIntentBarcodeScanner } from '@/scanning/barcodeInput'
import { parseEpc } from '@/scanning/codes/parseEpc'
import { useRfidScanner } from '@/scanning/rfidScanner'

const decode = (read: RfidRead) => {
  try {
    return [parseEpc(read).inventoryId]
  } catch (error) {
    console.log('[useSensorSearch]', error)
    return []
  }
}

/** Hands on what is scanned on this screen: a barcode, or the ids of the tags read during one pull of the trigger. */
export function useSensorSearch(searchFor: (text: string) => void) {
  const isScreenActive = useIsScreenActive()
  const reads = useRef<RfidRead[]>([])

  useExternalBarcodeScanner({
    onScanResult: ({ data }) => {
      if (data) searchFor(data)
    },
  })
  useIntentBarcodeScanner({ handleScan: searchFor })
  const { clearSessionEpcs } = useRfidScanner({
    onTriggerPressed: () => {
      reads.current = []
    },
    onItemsScan: (batch) => {
      reads.current.push(...batch)
    },
    onTriggerReleased: () => {
      if (!isScreenActive) return
      // The same tags are to be reported again at the next pull.
      void clearSessionEpcs()
      searchFor(reads.current.flatMap(decode).join(','))
    },
  })
}
