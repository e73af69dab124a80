import { type ReactNode, useCallback, useEffect, useRef } from 'react'
import { ActivityArea } from './ActivityArea'

const LONGEST_TIMER_MS = 2 ** 31 - 1 // a longer one would fire at once

interface InactivityDetectorProps {
  /** Without a limit nothing is watched. */
  limitMs?: number
  /** Any change starts the time anew. */
  restart: boolean
  /** Called with false once nobody has touched the app for that long, and with true when somebody does again. */
  onAction: (isActive: boolean) => void
  children: ReactNode
}

export function InactivityDetector({ limitMs, restart, onAction, children }: InactivityDetectorProps) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isInactive = useRef(false)

  const startAnew = useCallback(() => {
    clearTimeout(timer.current)
    if (limitMs === undefined) return
    timer.current = setTimeout(
      () => {
        isInactive.current = true
        onAction(false)
      },
      Math.min(limitMs, LONGEST_TIMER_MS),
    )
  }, [limitMs, onAction])

  // biome-ignore lint/correctness/useExhaustiveDependencies: the time starts anew whenever the flag changes
  useEffect(() => {
    startAnew()
    return () => clearTimeout(timer.current)
  }, [startAnew, restart])

  const onActivity = useCallback(() => {
    startAnew()
    if (!isInactive.current) return
    isInactive.current = false
    onAction(true)
  }, [startAnew, onAction])

  return <ActivityArea onActivity={onActivity}>{children}</ActivityArea>
}
