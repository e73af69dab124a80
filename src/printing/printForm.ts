import { useEffect, useRef, useState } from 'react'
import { keyValue } from '@/platform/keyValue'

/** The printer and template chosen last, on any panel. Signing out removes it. */
export interface PrintForm {
  printer: string
  template: string
  quantity: string
}

const KEY = 'print_form'
const DEFAULT_FORM: PrintForm = { printer: '', template: '', quantity: '1' }

export const readForm = async () => (await keyValue.getItem(KEY).catch(() => null)) ?? '{}'

// A form that could not be kept is chosen again next time; the panel goes on with its own copy.
export const storeForm = (text: string) => keyValue.setItem(KEY, text).catch(() => {})

function parseForm(text: string): PrintForm {
  try {
    return { ...DEFAULT_FORM, ...JSON.parse(text) }
  } catch {
    return DEFAULT_FORM
  }
}

/** A panel's copy of the stored form. Its changes are written back, but none before the stored form has been read. */
export function useForm() {
  const [form, setForm] = useState(DEFAULT_FORM)
  const stored = useRef<PrintForm>(undefined)
  const isRead = useRef(false)

  useEffect(() => {
    void readForm().then((text) => {
      stored.current = { ...parseForm(text) }
      setForm(stored.current)
    })
  }, [])

  useEffect(() => {
    if (form === stored.current) isRead.current = true
    else if (isRead.current) void storeForm(JSON.stringify(form))
  }, [form])

  return [form, setForm] as const
}
