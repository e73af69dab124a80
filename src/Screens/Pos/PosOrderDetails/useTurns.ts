import { useRef, useState } from 'react'
import { guardBooking } from '@/dialogs'
import { createTurns } from '@/platform/turns'

/** The last change of each order, which may outlive its screen. */
const lastChanges = new Map<string, Promise<unknown>>()

function startTurns(orderId: string) {
  const takeTurn = createTurns()
  // Whoever comes back to an order would see it without what is still on its way, and book that again.
  void takeTurn(async () => lastChanges.get(orderId))
  return takeTurn
}

/** Runs pieces of work on an order one after the other, and leaves none out. Each meets its own failures. */
export function useTurns(orderId: string) {
  const [takeTurn] = useState(() => startTurns(orderId))
  const busyCount = useRef(0)
  const [isBusy, setIsBusy] = useState(false)

  const inTurn = <Result>(work: () => Promise<Result>) =>
    takeTurn(work).catch((error): undefined => {
      console.error(error)
    })

  function changeInTurn<Result>(work: () => Promise<Result>) {
    const change = guardBooking(inTurn(work))
    lastChanges.set(orderId, change)
    return change
  }

  function countBusy(step: number) {
    busyCount.current += step
    setIsBusy(busyCount.current > 0)
  }

  /** The same for a change that the user waits for: the screen is busy from now until it has ended. */
  async function busyInTurn(work: () => Promise<void>) {
    countBusy(1)
    await changeInTurn(work)
    countBusy(-1)
  }

  /** For a scan that comes before the next draw. */
  const isBusyNow = () => busyCount.current > 0

  return { inTurn, changeInTurn, busyInTurn, isBusy, isBusyNow }
}
