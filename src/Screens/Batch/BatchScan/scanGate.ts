/**
 * Keeps back the scans that come in while the list is being booked. They are no part of that booking, and the list they
 * would enter goes with it.
 */
export function createScanGate() {
  let waiting: (() => void)[] | undefined
  let lookUps = 0
  return {
    close() {
      waiting = []
    },
    /** Lets the waiting scans in, oldest first. */
    open() {
      const scans = waiting ?? []
      waiting = undefined
      for (const take of scans) take()
    },
    /** Whether the scan has to wait; `take` then takes it later. */
    keepsBack(take: () => void) {
      waiting?.push(take)
      return !!waiting
    },
    /** A scan that is being looked up before it enters the list is on its way too. */
    async lookUp<Answer>(answer: Promise<Answer>) {
      lookUps++
      try {
        return await answer
      } finally {
        lookUps--
      }
    },
    hasScans: () => lookUps > 0 || !!waiting?.length,
  }
}

export type ScanGate = ReturnType<typeof createScanGate>
