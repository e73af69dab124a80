import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { createListeners } from '@/platform/listeners'
import { onToast, type ToastMessage } from '@/platform/toast'

export const TOAST_MS = 2000
export const FADE_MS = 250
const MOST_AT_ONCE = 3

export type ShownToast = ToastMessage & { key: number }

let toasts: ShownToast[] = []
let hosts: object[] = []
const watchers = createListeners()

let lastKey = 0
onToast((message) => {
  const shown = { ...message, key: ++lastKey }
  const isRepeated = (toast: ShownToast) => toast.title === shown.title && toast.message === shown.message
  // The newest always shows; in a burst the oldest make room, and a repeated one takes its earlier place.
  toasts = [...toasts.filter((toast) => !isRepeated(toast)), shown].slice(-MOST_AT_ONCE)
  watchers.tell()
  setTimeout(() => {
    toasts = toasts.filter((toast) => toast !== shown)
    watchers.tell()
  }, TOAST_MS + FADE_MS)
})

/** The toasts for this host to draw: a dialog covers the host of the screens, so the newest host has them all. */
export function useToasts() {
  const host = useMemo(() => ({}), [])
  useEffect(() => {
    hosts = [...hosts, host]
    watchers.tell()
    return () => {
      hosts = hosts.filter((other) => other !== host)
      watchers.tell()
    }
  }, [host])
  return useSyncExternalStore(watchers.add, () => (hosts.at(-1) === host ? toasts : none))
}

const none: ShownToast[] = []
