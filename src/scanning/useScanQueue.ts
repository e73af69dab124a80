import { useEffect, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'
import { store } from '@/store'
import { useEvent } from '@/utils/useEvent'

const getUserId = () => store.getState().auth.user?._id

function createScanQueue<Scan>(take: (scan: Scan) => unknown, isHeld: () => boolean, waitForDraw: () => unknown) {
  const userId = getUserId()
  const waiting: Scan[] = []
  const idleListeners: (() => void)[] = []
  let isTaking = false

  async function run() {
    if (isTaking) return
    isTaking = true
    while (waiting.length && !isHeld() && getUserId() === userId) {
      try {
        await take(waiting.shift() as Scan)
      } catch (error) {
        toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong), getErrorText(error))
      }
      await waitForDraw()
    }
    isTaking = false
    if (!waiting.length) for (const tell of idleListeners.splice(0)) tell()
  }

  const hasScans = () => isTaking || waiting.length > 0
  const queue = {
    /** Takes the scan at once if nothing is before it, else in its turn. */
    add(scan: Scan) {
      waiting.push(scan)
      void run()
    },
    /** Whether a scan is being taken or waits. */
    hasScans,
    /** For a submit: settles when every scan is taken. Not from within `take`, and before the submit holds the queue. */
    whenIdle: () => new Promise<void>((resolve) => (hasScans() ? idleListeners.push(resolve) : resolve())),
    /** Drops the scans that wait: for "Clear", and for a user who has chosen to discard them. */
    clear() {
      waiting.length = 0
      void run()
    },
  }
  return { queue, run }
}

/** Gives a function that settles once the state set so far is drawn; at once when the screen is gone. */
function useNextDraw() {
  const [listener, setListener] = useState<{ tell: () => void }>()
  const [screen] = useState({ isGone: false, tell: () => {} })
  useEffect(() => listener?.tell(), [listener])
  useEffect(() => {
    screen.isGone = false
    return () => {
      screen.isGone = true
      screen.tell()
    }
  }, [screen])
  return () =>
    new Promise<void>((tell) => {
      screen.tell = tell
      if (screen.isGone) tell()
      else setListener({ tell })
    })
}

/**
 * Takes scans one after the other and drops none. A scan is whatever the screen likes: a code, a whole burst of reads.
 * The next one waits until `take` has settled and the screen is drawn anew, so it sees the state that this one left;
 * and it waits for as long as `isHeld` is true. So a `take` may await a question, or just open a sheet:
 *
 *     const scans = useScanQueue(takeCode, { isHeld: !!boxSheet || !isFocused })
 *     useBarcodeScanner(scans.add)
 *     useReturnedCode(scans.add)
 *
 * Scans still waiting when the screen goes are taken too, unless they are held or their user has signed out. The queue
 * and its functions never change.
 */
export function useScanQueue<Scan = string>(take: (scan: Scan) => unknown, { isHeld = false } = {}) {
  const latestTake = useEvent(take)
  const getIsHeld = useEvent(() => isHeld)
  const waitForDraw = useNextDraw()
  const [{ queue, run }] = useState(() => createScanQueue(latestTake, getIsHeld, waitForDraw))
  useEffect(() => {
    if (!isHeld) void run()
  }, [isHeld, run])
  return queue
}
