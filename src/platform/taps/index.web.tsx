import { type ReactNode, useEffect } from 'react'
import { createSlipFilter } from './slips'

const BUTTONS = 'button, a, input, textarea, [tabindex]:not([role="dialog"])'

/** Stands once around the app: a tap presses only what the user has had time to see. */
export function TapGuard({ children }: { children: ReactNode }) {
  useEffect(() => {
    const isSlip = createSlipFilter()
    const handleClick = (event: MouseEvent) => {
      // One made by the keyboard or a screen reader has no place.
      if (!event.detail || !(event.target instanceof Element)) return
      const button = event.target.closest(BUTTONS)
      const { timeStamp: time, clientX: x, clientY: y } = event
      if (!isSlip({ time, x, y, target: button ?? event.target, isButton: !!button })) return
      event.preventDefault()
      event.stopImmediatePropagation()
    }
    // On the window: dialogs and alerts stand outside the app's own element.
    window.addEventListener('click', handleClick, true)
    return () => window.removeEventListener('click', handleClick, true)
  }, [])
  return children
}
