import { useRef } from 'react'
import type { RfidRead } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { getCodeSettings } from '@/scanning/codes/codeSettings'
import { parseEpc } from '@/scanning/codes/parseEpc'
import { useRfidScanner } from '@/scanning/rfidScanner'

function decodeReads(reads: RfidRead[]) {
  const settings = getCodeSettings()
  return reads.flatMap((read) => {
    try {
      return [parseEpc(read, settings).inventoryId]
    } catch (error) {
      console.log('[useSensorSearch]', error)
      return []
    }
  })
}

/**
 * Hands on what is scanned on this screen: a barcode, or the ids of the tags read during one pull of the trigger. A list
 * that decodes barcodes gets them through `onBarcode`.
 */
export function useSensorSearch(searchFor: (text: string) => void, isEnabled: boolean, onBarcode = searchFor) {
  const isScreenActive = useIsScreenActive()
  const reads = useRef<RfidRead[]>([])

  useBarcodeScanner(onBarcode, { isActivity: false })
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
      // A pallet of tags takes time to decode: only for a list that searches by them.
      if (isEnabled) searchFor(decodeReads(reads.current).join(','))
    },
  })
}
