import { useRef, useState } from 'react'

/** Runs pieces of work one after the other, and leaves none out. Each meets its own failures. */
export function useTurns() {
  const turns = useRef({ last: Promise.resolve(), busyCount: 0 }).current
  const [isBusy, setIsBusy] = useState(false)

  function inTurn(work: () => Promise<void>) {
    turns.last = turns.last.then(work).catch(console.error)
    return turns.last
  }

  function countBusy(step: number) {
    turns.busyCount += step
    setIsBusy(turns.busyCount > 0)
  }

  /** The same for work that the user waits for: the screen is busy from now until it has ended. */
  async function busyInTurn(work: () => Promise<void>) {
    countBusy(1)
    await inTurn(work)
    countBusy(-1)
  }

  /** For a scan that comes before the next draw. */
  const isBusyNow = () => turns.busyCount > 0

  return { inTurn, busyInTurn, isBusy, isBusyNow }
}
