import { useEffect, useRef } from 'react'
import type { RfidRead } from '@/constants'
import { addReaderListener, EventName, PellumoRFID } from '@/platform/rfid'

export { addReaderListener, EventName, PellumoRFID, Receiver } from '@/platform/rfid'

interface RfidScannerHandlers {
  onItemsScan?: (reads: RfidRead[]) => void
  onTriggerPressed?: () => void
  onTriggerReleased?: () => void
  onRfidDisconnected?: () => void
}

const logFailure = (error: unknown) => console.log('[useRfidScanner]', error)

/** Forgets the tags reported so far: the next reading reports them again. */
const clearSessionEpcs = () => PellumoRFID.clearSessionEpcs().catch(logFailure)
const removeEpcFromSessionEpcs = (epc: string) => PellumoRFID.removeEpcFromSessionEpcs(epc).catch(logFailure)

/**
 * Hands the reader's events to a screen for as long as it is mounted, whether it is in front or not. The handlers of
 * the latest draw are the ones called.
 */
export function useRfidScanner(handlers: RfidScannerHandlers) {
  const latest = useRef(handlers)
  latest.current = handlers
  useEffect(() => {
    const removers = [
      addReaderListener(EventName.onRfidRead, (reads) => latest.current.onItemsScan?.(reads)),
      addReaderListener(EventName.onTriggerPressed, () => latest.current.onTriggerPressed?.()),
      addReaderListener(EventName.onTriggerReleased, () => latest.current.onTriggerReleased?.()),
      addReaderListener(EventName.onRfidDisconnected, () => latest.current.onRfidDisconnected?.()),
      addReaderListener(EventName.onAppeared, (device) => console.log('[onAppeared]', device)),
      addReaderListener(EventName.onDisappeared, (device) => console.log('[onDisappeared]', device)),
    ]
    return () => {
      for (const remove of removers) remove()
      // Tags that this screen has seen are new to the next one.
      void clearSessionEpcs()
    }
  }, [])
  return { clearSessionEpcs, removeEpcFromSessionEpcs }
}
