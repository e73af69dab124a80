/*
 * Gathers a code from the keyboard, an external scanner or an intent into one text, and sends it
 * on when the user submits. A scan only fills the field. `submit` checks the text and, if it holds
 * several barcodes, asks for one; `handOn` then parses it and gives it to the caller's handler or
 * to `forwardCode`.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { Keyboard, type TextInput } from 'react-native'
import type { Gs1Fields } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { MultipleBarcodeHandler } from '@/platform/alert/dialogs'
import { useExternalBarcodeScanner, useIntentBarcodeScanner } from '@/scanning/barcodeInput'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { type CodeScreenParams, forwardCode } from '@/scanning/forwardCode'
import { useAppSelector } from '@/store'

export interface ManualScanParams extends CodeScreenParams {
  /**
   * Takes the code in place of `forwardCode`, so the rejection popup is not used on this path.
   */
  customOnSubmitHandler?: (code: string, gs1Fields: Gs1Fields) => void
}

const FOCUS_DELAY_MS = 400

/** The typed or scanned text, and where it goes when the user submits it. */
export function useManualScan(navigation: ScreenProps['navigation'], params: ManualScanParams) {
  const isActive = useIsScreenActive()
  const isUpperCase = useAppSelector((state) => !!state.application.data?.islocationCaseSensitive)
  const [text, setText] = useState('')
  const [isRejected, setIsRejected] = useState(false)
  const field = useRef<TextInput>(null)

  useEffect(() => {
    if (!isActive) return
    // The keyboard would interrupt the slide of the screen.
    const focus = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS)
    // Leaving within the 400 ms cancels the focus, so no keyboard opens over the next screen.
    return () => clearTimeout(focus)
  }, [isActive])

  useExternalBarcodeScanner({ onScanResult: ({ data }) => data && setText(data) })
  useIntentBarcodeScanner({ handleScan: setText })

  function handOn(typed: string) {
    const { code, gs1Fields } = parseScanInput(isUpperCase ? typed.toUpperCase() : typed)
    const { customOnSubmitHandler, ...known } = params
    // The screen goes back first, so a handler that navigates does so after this screen was asked
    // to leave.
    if (customOnSubmitHandler) {
      navigation.goBack()
      customOnSubmitHandler(code, gs1Fields)
      return
    }
    // These names are taken out only to keep them from `rest`; `known` still holds them all.
    const { title, name, processId, returnScreen, orderDetails, isBatch, captureLocation, ...rest } = known
    if (forwardCode({ code, gs1Fields }, 'ManualScan', known, rest)) Keyboard.dismiss()
    else setIsRejected(true)
  }

  function submit() {
    // Only the test trims: " A1 " passes, and goes on with its spaces.
    if (!isActive || !text.trim()) return
    if (MultipleBarcodeHandler.checkBarcodeMultiple(text)) {
      MultipleBarcodeHandler.getRef()?.showSelection({ barcode: text, onSelect: handOn })
    } else handOn(text)
  }

  const dismissRejection = useCallback(() => {
    setIsRejected(false)
    setText('')
  }, [])

  return { field, text, setText, isUpperCase, canSubmit: !!text.trim(), submit, isRejected, dismissRejection }
}
