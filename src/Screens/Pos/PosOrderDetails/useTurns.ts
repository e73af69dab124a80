import { useRef, useState } from 'react'
import { createTurns } from '@/platform/turns'

/** By order: whoever comes back to one would otherwise see it without what is on its way, and book that again. */
const turns = new Map<string, ReturnType<typeof createTurns>>()

function getTurns(orderId: string) {
  const takeTurn = turns.get(orderId) ?? createTurns()
  turns.set(orderId, takeTurn)
  return takeTurn
}

/** Runs pieces of work on an order one after the other, and leaves none out. Each meets its own failures. */
export function useTurns(orderId: string) {
  const takeTurn = getTurns(orderId)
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
