import { useEffect } from 'react'
import type { ActivityAreaProps } from './ActivityArea'

const activities = ['pointerdown', 'keydown', 'wheel'] as const

/** Listens to the whole page: dialogs and alerts stand outside the app's own element. */
export function ActivityArea({ onActivity, children }: ActivityAreaProps) {
  useEffect(() => {
    for (const name of activities) document.addEventListener(name, onActivity, { capture: true, passive: true })
    return () => {
      for (const name of activities) document.removeEventListener(name, onActivity, { capture: true })
    }
  }, [onActivity])
  return children
}
