import { useCallback, useEffect, useRef } from 'react'
import type { ViewProps } from 'react-native'

// The screens below are shown to screen readers again first, and the choice made may have opened something else.
const SETTLED_MS = 50

// One sheet may open another and be gone when that closes; then what opened the first has the focus back.
let openerOnScreen: HTMLElement | null = null

const canHaveFocus = (element: HTMLElement | null) =>
  !!element?.isConnected && element.checkVisibility() && !element.closest('[aria-hidden="true"], [inert]')

/**
 * Properties of a dialog's frame: the keyboard's focus moves into the dialog, Escape closes it, and what opened it has
 * the focus back once it closes, unless it is hidden by then or the user is already somewhere else.
 */
export function useDialogFocus(isOpen: boolean, label: string | undefined, onRequestClose: () => void): ViewProps {
  const close = useRef(onRequestClose)
  close.current = onRequestClose

  useEffect(() => {
    if (!isOpen) return
    const opener = document.activeElement instanceof HTMLElement ? document.activeElement : null
    if (!opener?.closest('[data-sheet]')) openerOnScreen = opener
    opener?.blur()
    return () => {
      setTimeout(() => {
        const focused = document.activeElement as HTMLElement | null
        const isFree = !focused || focused.tabIndex < 0 || !!focused.closest('[data-sheet]')
        if (isFree) [opener, openerOnScreen].find(canHaveFocus)?.focus({ preventScroll: true })
      }, SETTLED_MS)
    }
  }, [isOpen])

  const ref = useCallback((frame: HTMLElement | null) => {
    if (!frame) return
    if (!frame.contains(document.activeElement)) frame.focus({ preventScroll: true })
    const closeOnEscape = (event: KeyboardEvent) => {
      if (event.key === 'Escape') close.current()
    }
    frame.addEventListener('keyup', closeOnEscape)
    return () => frame.removeEventListener('keyup', closeOnEscape)
  }, [])

  return { ref, role: 'dialog', 'aria-label': label, tabIndex: -1, dataSet: { sheet: '' } } as ViewProps
}
