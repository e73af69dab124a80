import { useState } from 'react'
import type { AlertPopupProps } from '@/Components/AlertPopup/AlertPopup'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { isBarcodeValid } from '@/scanning/codes/isBarcodeValid'
import { findProcess } from '@/scanning/findProcess'
import { decodeScan } from '@/scanning/readScan'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { useReturnedCode } from '@/scanning/useReturnedCode'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useAppSelector } from '@/store'

/**
 * The scan step of all custody screens: a code from a scanner, the camera or the manual entry is decoded, checked
 * against the item pattern and handed to `onCode`. The next one waits for that, and for as long as `isHeld` is set.
 */
export function useCustodyScan(processName: string, onCode: (code: string) => unknown, { isHeld = false } = {}) {
  const invalidCode = useInvalidCodeTexts('item')
  const application = useAppSelector((state) => state.application.data)
  const [isInvalidCodeVisible, setIsInvalidCodeVisible] = useState(false)

  async function handleScan(scanned: string) {
    const { code } = await decodeScan(scanned)
    const process = findProcess(application?.processes, { name: processName })
    if (isBarcodeValid(code, false, application?.scanSettings, process)) await onCode(code)
    else setIsInvalidCodeVisible(true)
  }

  const scans = useScanQueue(handleScan, { isHeld })
  useBarcodeScanner(scans.add, { isList: true })
  useReturnedCode(scans.add)
  useBarcodeTrigger()

  const invalidCodePopup: AlertPopupProps = {
    ...invalidCode,
    show: isInvalidCodeVisible,
    onHide: () => setIsInvalidCodeVisible(false),
  }
  return { invalidCodePopup }
}
