import { useRef, useState } from 'react'

/** Runs one piece of work at a time: what is asked meanwhile, a second tap before the next draw too, is left out. */
export function useBusy() {
  const isRunning = useRef(false)
  const [isBusy, setIsBusy] = useState(false)
  async function whileBusy(work: () => Promise<unknown>) {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    try {
      await work()
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return [isBusy, whileBusy] as const
}
