import { useRef, useState } from 'react'

/**
 * Runs one piece of work at a time: what is asked meanwhile, a second tap before the next draw too, is left out, and
 * answered with false.
 */
export function useBusy() {
  const isRunning = useRef(false)
  const [isBusy, setIsBusy] = useState(false)
  async function whileBusy(work: () => Promise<unknown>) {
    if (isRunning.current) return false
    isRunning.current = true
    setIsBusy(true)
    try {
      await work()
      return true
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return [isBusy, whileBusy] as const
}
