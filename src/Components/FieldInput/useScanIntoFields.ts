import { useCallback, useRef } from 'react'
import { onInfraredBarcodeScan, useExternalBarcodeScanner, useIntentBarcodeScanner } from '@/scanning/barcodeInput'

/**
 * The codes scanned while a form is in front. `onScan` is told which text field has the keyboard's focus, if one has.
 * The fields report theirs to the function that comes back.
 */
export function useScanIntoFields(onScan: (code: string, focusedField?: string) => void) {
  const focusedField = useRef<string>(undefined)
  const handleScan = (code?: string) => {
    if (!code) return
    onInfraredBarcodeScan()
    onScan(code, focusedField.current)
  }
  useExternalBarcodeScanner({ onScanResult: ({ data }) => handleScan(data) })
  useIntentBarcodeScanner({ handleScan })

  return useCallback((name: string, isFocused: boolean) => {
    if (isFocused) focusedField.current = name
    else if (focusedField.current === name) focusedField.current = undefined
  }, [])
}
