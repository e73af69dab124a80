import { createListeners } from '../listeners'

type ToastType = 'success' | 'danger'

export interface ToastMessage {
  title: string
  message?: string
  type: ToastType
  backgroundColor?: string
}

const messages = createListeners<ToastMessage>()

/** Calls the listener for each toast; returns the function that ends it. */
export const onToast = messages.add
export const showToast = messages.tell

/** A short message that floats at the bottom of the screen for two seconds. */
export const toast = {
  success: (title: string, message?: string, type: ToastType = 'success') => showToast({ title, message, type }),
  error: (title: string, message?: string, type: ToastType = 'danger') => showToast({ title, message, type }),
}
