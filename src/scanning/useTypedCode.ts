import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { useBarcodeScanner } from './barcodeInput'

const FOCUS_DELAY_MS = 400

/** The field of a manual entry screen: it has the focus, and a scan fills it as typing does. */
export function useTypedCode() {
  const isActive = useIsScreenActive()
  const [text, setText] = useState('')
  const field = useRef<TextInput>(null)

  useEffect(() => {
    if (!isActive) return
    // The keyboard would interrupt the slide of the screen.
    const focus = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS)
    return () => clearTimeout(focus)
  }, [isActive])

  useBarcodeScanner(setText, { isActivity: false })

  return { isActive, field, text, setText }
}
