import { useEffect, useState } from 'react'
import { startStopwatch } from './startStopwatch'
import { useEvent } from './useEvent'

/** Runs `act` once `start` has not been called for `pauseMs`, or `maxWaitMs` after the first call that still waits. */
export function usePause(act: () => unknown, pauseMs: number, maxWaitMs = Number.POSITIVE_INFINITY) {
  const latestAct = useEvent(act)
  const [pause] = useState(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let getWaitedMs: (() => number) | undefined
    const cancel = () => {
      clearTimeout(timer)
      getWaitedMs = undefined
    }
    const end = () => {
      cancel()
      latestAct()
    }
    const start = () => {
      clearTimeout(timer)
      getWaitedMs ??= startStopwatch()
      timer = setTimeout(end, Math.min(pauseMs, maxWaitMs - getWaitedMs()))
    }
    return { start, cancel }
  })
  useEffect(() => pause.cancel, [pause])
  return pause
}
