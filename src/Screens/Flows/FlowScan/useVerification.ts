/*
 * Checks local scans against the stock in batches. New scans join a queue and start a pause; when
 * it ends, one batch is asked about, and the scans refuted are removed from the ledger and
 * reported. Only one request runs at a time, and whatever is left over starts the next pause.
 */
import { useRef, useState } from 'react'
import { identifyProducts } from '@/api/inventory'
import { guardRequest } from '@/store/guardRequest'
import { useIsMounted } from '@/utils/useIsMounted'
import { usePause } from '@/utils/usePause'
import type { LocalScan, StepLedger } from './StepLedger'
import type { Alerts } from './useAlerts'
import { findFailures, toQuestions } from './verification'

const PAUSE_MS = 500
const MAX_WAIT_MS = 2000

/** Holds the scans kept on the device against the stock, and takes back those that it does not bear out. */
export function useVerification(ledger: StepLedger, chunkSize: number, alerts: Alerts) {
  const isMounted = useIsMounted()
  const waiting = useRef<LocalScan[]>([])
  // A ref, because the state would show a run only after the next render.
  const isRunning = useRef(false)
  const [isVerifying, setIsVerifying] = useState(false)

  async function run() {
    if (isRunning.current) return
    // Scans removed or sent while they waited need no answer any more.
    waiting.current = waiting.current.filter((scan) => ledger.isLocal(scan))
    // With 120 waiting and a chunk size of 50, successive runs take 50, 50 and 20 scans.
    const questions = toQuestions(waiting.current.splice(0, chunkSize))
    if (!questions.length) return
    isRunning.current = true
    setIsVerifying(true)
    try {
      const answer = await guardRequest(() => identifyProducts(questions))
      // The local scans are read after the answer, so equal ones added during the request are
      // refuted too.
      const { failures, refuted } = findFailures(questions, answer, ledger.getLocalScans())
      if (refuted.length) {
        ledger.removeLocal(refuted)
        alerts.report({ failures })
      }
    } catch (error) {
      // No answer is not a no: the scans stay.
      console.log('[verify-on-scan] identify failed', error)
    } finally {
      isRunning.current = false
      setIsVerifying(false)
      if (waiting.current.length && isMounted()) pause.start()
    }
  }
  const pause = usePause(run, PAUSE_MS, MAX_WAIT_MS)

  return {
    isVerifying,
    verifySoon(scans: LocalScan[]) {
      waiting.current = waiting.current.concat(scans)
      pause.start()
    },
  }
}
