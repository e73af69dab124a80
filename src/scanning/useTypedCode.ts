import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { useBarcodeScanner } from './barcodeInput'

const FOCUS_DELAY_MS = 400

/** A ref for the field that takes the keyboard whenever its screen comes to the front. */
export function useFocusedField() {
  const isActive = useIsScreenActive()
  const field = useRef<TextInput>(null)

  useEffect(() => {
    if (!isActive) return
    // The keyboard would interrupt the slide of the screen.
    const focus = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS)
    return () => clearTimeout(focus)
  }, [isActive])

  return field
}

/** The field of a manual entry screen: it has the focus, and a scan fills it as typing does. */
export function useTypedCode() {
  const isActive = useIsScreenActive()
  const field = useFocusedField()
  const [text, setText] = useState('')
  useBarcodeScanner(setText, { isActivity: false })
  return { isActive, field, text, setText }
}
