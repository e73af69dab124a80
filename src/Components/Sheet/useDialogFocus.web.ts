import { useCallback, useEffect, useRef } from 'react'
import type { ViewProps } from 'react-native'

// The screens below are shown to screen readers again first, and the choice made may have opened something else.
const SETTLED_MS = 50

interface Dialog {
  frame: HTMLElement | null
  close: () => void
}

const openDialogs: Dialog[] = []

// One sheet may open another and be gone when that closes; then what opened the first has the focus back.
let openerOnScreen: HTMLElement | null = null

const canHaveFocus = (element: HTMLElement | null) =>
  !!element?.isConnected &&
  element.checkVisibility({ visibilityProperty: true }) &&
  !element.closest('[aria-hidden="true"], [inert]')

/** The one opened last, unless a modal lies over it: that looks after the keys itself. */
function getDialogInFront() {
  const dialog = openDialogs.at(-1)
  const modal = [...document.querySelectorAll('dialog[open], [aria-modal="true"]')].at(-1)
  return !modal || modal.contains(dialog?.frame ?? null) ? dialog : undefined
}

function keepTabInside(event: KeyboardEvent) {
  const frame = event.key === 'Tab' && getDialogInFront()?.frame
  if (!frame) return
  const stops = [...frame.querySelectorAll<HTMLElement>('a[href], button, input, textarea, [tabindex]')].filter(
    (element) => element.tabIndex >= 0 && !element.matches(':disabled') && canHaveFocus(element),
  )
  if (event.shiftKey) stops.reverse()
  const focused = document.activeElement
  const onward = event.shiftKey ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING
  if (focused && frame.contains(focused) && stops.some((stop) => focused.compareDocumentPosition(stop) & onward)) return
  event.preventDefault()
  ;(stops[0] ?? frame).focus()
}

// On the window, since the focus is nowhere once the control that had it is gone or disabled.
window.addEventListener('keydown', keepTabInside, true)
window.addEventListener('keyup', (event) => event.key === 'Escape' && getDialogInFront()?.close(), true)

function takeFocus({ frame }: Dialog) {
  if (!frame?.contains(document.activeElement)) frame?.focus({ preventScroll: true })
}

/**
 * Properties of a dialog's frame: the keyboard's focus moves into the dialog and stays there, Escape closes it, and what
 * opened it has the focus back once it closes, unless it is hidden by then or the user is already somewhere else.
 */
export function useDialogFocus(isOpen: boolean, label: string | undefined, onRequestClose: () => void): ViewProps {
  const dialog = useRef<Dialog>({ frame: null, close: onRequestClose }).current
  dialog.close = onRequestClose

  useEffect(() => {
    if (!isOpen) return
    const opener = document.activeElement instanceof HTMLElement ? document.activeElement : null
    if (!opener?.closest('[data-sheet]')) openerOnScreen = opener
    opener?.blur()
    openDialogs.push(dialog)
    takeFocus(dialog)
    return () => {
      openDialogs.splice(openDialogs.indexOf(dialog), 1)
      setTimeout(() => {
        const focused = document.activeElement as HTMLElement | null
        if (openDialogs.some(({ frame }) => frame?.contains(focused))) return
        const isFree = !focused || focused.tabIndex < 0 || !!focused.closest('[data-sheet]')
        if (isFree) [opener, openerOnScreen].find(canHaveFocus)?.focus({ preventScroll: true })
      }, SETTLED_MS)
    }
  }, [isOpen, dialog])

  const ref = useCallback(
    (frame: HTMLElement | null) => {
      dialog.frame = frame
      if (openDialogs.includes(dialog)) takeFocus(dialog)
    },
    [dialog],
  )

  return { ref, role: 'dialog', 'aria-label': label, tabIndex: -1, dataSet: { sheet: '' } } as ViewProps
}
