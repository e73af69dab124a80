export type ToastType = 'success' | 'danger'

export interface ToastMessage {
  title: string
  message?: string
  type: ToastType
  backgroundColor?: string
}

type Listener = (toast: ToastMessage) => void
const listeners = new Set<Listener>()

/** Calls the listener for each toast; returns the function that ends it. */
export function onToast(listener: Listener) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export function showToast(message: ToastMessage) {
  for (const listener of listeners) listener(message)
}

/** A short message that floats at the bottom of the screen for two seconds. */
export const toast = {
  success: (title: string, message?: string, type: ToastType = 'success') => showToast({ title, message, type }),
  error: (title: string, message?: string, type: ToastType = 'danger') => showToast({ title, message, type }),
}
