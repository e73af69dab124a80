import { useEffect, useState } from 'react'
import { useEvent } from './useEvent'

/** Runs `act` once `start` has not been called for `pauseMs`, or `maxWaitMs` after the first call that still waits. */
export function usePause(act: () => unknown, pauseMs: number, maxWaitMs = Number.POSITIVE_INFINITY) {
  const latestAct = useEvent(act)
  const [pause] = useState(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let deadline: number | undefined
    const cancel = () => {
      clearTimeout(timer)
      deadline = undefined
    }
    const end = () => {
      cancel()
      latestAct()
    }
    const start = () => {
      clearTimeout(timer)
      deadline ??= Date.now() + maxWaitMs
      timer = setTimeout(end, Math.min(pauseMs, deadline - Date.now()))
    }
    return { start, cancel }
  })
  useEffect(() => pause.cancel, [pause])
  return pause
}
