import { useCallback, useEffect, useRef } from 'react'
import type { ViewProps } from 'react-native'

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
    opener?.blur()
    return () => {
      // The screens are shown to screen readers again with this same update, so wait until it is through.
      setTimeout(() => {
        const focused = document.activeElement
        const isFree = !focused || focused === document.body || !!focused.closest('[data-sheet]')
        if (
          isFree &&
          opener?.isConnected &&
          opener.checkVisibility() &&
          !opener.closest('[aria-hidden="true"], [inert]')
        )
          opener.focus({ preventScroll: true })
      })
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
