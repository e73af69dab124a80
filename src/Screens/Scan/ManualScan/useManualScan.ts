/*
 * Keeps the text of the manual entry screen and sends it on at submit. The user first picks one
 * value if there are several; it is then decoded and goes to the caller's handler or to
 * forwardCode. A refusal stores the text, which opens the message and later tells whether the
 * field has changed.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'
import type { Gs1Fields } from '@/constants'
import type { CodeScreenParams } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { forwardCode } from '@/Screens/Scan/forwardCode'
import { chooseValue } from '@/scanning/chooseValue'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { useTypedCode } from '@/scanning/useTypedCode'
import { useAppSelector } from '@/store'

export interface ManualScanParams extends CodeScreenParams {
  customOnSubmitHandler?: (code: string, gs1Fields: Gs1Fields) => void
}

/** The typed or scanned text, and where it goes when the user submits it. */
export function useManualScan(navigation: ScreenProps['navigation'], params: ManualScanParams) {
  const { isActive, field, text, setText } = useTypedCode()
  const isUpperCase = useAppSelector((state) => !!state.application.data?.islocationCaseSensitive)
  const [rejected, setRejected] = useState<string>()

  function handOn(typed: string) {
    const { code, gs1Fields } = parseScanInput(isUpperCase ? typed.toUpperCase() : typed)
    const { customOnSubmitHandler, ...known } = params
    if (customOnSubmitHandler) {
      navigation.goBack()
      customOnSubmitHandler(code, gs1Fields)
      return
    }
    // What is stored is the field's text at submit, not the chosen or capitalized value, because
    // dismissRejection compares it with the field.
    if (forwardCode({ code, gs1Fields }, 'ManualScan', known)) Keyboard.dismiss()
    else setRejected(text)
  }

  async function submit() {
    // Blank text is stopped here too, since the keyboard can submit while the button is disabled.
    if (!isActive || !text.trim()) return
    const chosen = await chooseValue(text)
    if (chosen) handOn(chosen)
  }

  function dismissRejection() {
    setRejected(undefined)
    // The right code may have been scanned since.
    if (text === rejected) setText('')
  }

  return {
    field,
    text,
    setText,
    isUpperCase,
    canSubmit: !!text.trim(),
    submit,
    isRejected: rejected !== undefined,
    dismissRejection,
  }
}
