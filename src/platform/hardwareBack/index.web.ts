import { addBackListener, askBackListeners } from './backListeners'

export const onBack = addBackListener

/** Plays the button: the dialog on top first, then the newest listener, until one answers true. */
export function pressBack(): boolean {
  const dialogs = document.querySelectorAll('dialog[open], [role="dialog"][aria-modal="true"]')
  const top = [...dialogs].reverse().find((dialog) => dialog.matches('dialog')) ?? [...dialogs].at(-1)
  if (top) return !!top.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }))
  return askBackListeners()
}
