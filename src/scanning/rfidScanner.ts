import { useEffect, useRef } from 'react'
import type { RfidRead } from '@/constants'
import { EventName, PellumoRFID } from '@/platform/rfid'

export { EventName, PellumoRFID, Receiver } from '@/platform/rfid'

interface RfidScannerHandlers {
  onItemsScan?: (reads: RfidRead[]) => void
  onTriggerPressed?: () => void
  onTriggerReleased?: () => void
  onRfidDisconnected?: () => void
}

const { clearSessionEpcs, removeEpcFromSessionEpcs } = PellumoRFID

/**
 * Hands the reader's events to a screen for as long as it is mounted, whether it is in front or not. The handlers of
 * the latest draw are the ones called.
 */
export function useRfidScanner(handlers: RfidScannerHandlers) {
  const latest = useRef(handlers)
  latest.current = handlers
  useEffect(() => {
    const removers = [
      PellumoRFID.addListener(EventName.onRfidRead, (reads) => latest.current.onItemsScan?.(reads)),
      PellumoRFID.addListener(EventName.onTriggerPressed, () => latest.current.onTriggerPressed?.()),
      PellumoRFID.addListener(EventName.onTriggerReleased, () => latest.current.onTriggerReleased?.()),
      PellumoRFID.addListener(EventName.onRfidDisconnected, () => latest.current.onRfidDisconnected?.()),
    ]
    return () => {
      for (const remove of removers) remove()
      // Tags that this screen has seen are new to the next one.
      clearSessionEpcs()
    }
  }, [])
  return { clearSessionEpcs, removeEpcFromSessionEpcs }
}
