import { useCallback, useRef } from 'react'
import { useBarcodeScanner } from '@/scanning/barcodeInput'

/**
 * The codes scanned while a form is in front. `onScan` is told which text field has the keyboard's focus, if one has.
 * The fields report theirs to the function that comes back.
 */
export function useScanIntoFields(onScan: (code: string, focusedField?: string) => void) {
  const focusedField = useRef<string>(undefined)
  useBarcodeScanner((code) => onScan(code, focusedField.current))

  return useCallback((name: string, isFocused: boolean) => {
    if (isFocused) focusedField.current = name
    else if (focusedField.current === name) focusedField.current = undefined
  }, [])
}
