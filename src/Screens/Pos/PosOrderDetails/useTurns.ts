import { useRef, useState } from 'react'
import { createTurns } from '@/platform/turns'

/** Runs pieces of work one after the other, and leaves none out. Each meets its own failures. */
export function useTurns() {
  const [takeTurn] = useState(createTurns)
  const busyCount = useRef(0)
  const [isBusy, setIsBusy] = useState(false)

  const inTurn = <Result>(work: () => Promise<Result>) =>
    takeTurn(work).catch((error): undefined => {
      console.error(error)
    })

  function countBusy(step: number) {
    busyCount.current += step
    setIsBusy(busyCount.current > 0)
  }

  /** The same for work that the user waits for: the screen is busy from now until it has ended. */
  async function busyInTurn(work: () => Promise<void>) {
    countBusy(1)
    await inTurn(work)
    countBusy(-1)
  }

  /** For a scan that comes before the next draw. */
  const isBusyNow = () => busyCount.current > 0

  return { inTurn, busyInTurn, isBusy, isBusyNow }
}
