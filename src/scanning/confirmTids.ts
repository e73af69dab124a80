import { adjustRFIDPower } from './readerPower'
import { PellumoRFID } from './rfidScanner'

const logFailure = (error: unknown) => console.log('[confirmTids]', error)

/** Sets the reader up for the one tag in front of it: TIDs confirmed, at a process's power. Gives what ends the confirming. */
export function confirmTids(processName: string) {
  PellumoRFID.setIsScanAndConfirmTID(true)
    .then(() => adjustRFIDPower(processName))
    .catch(logFailure)
  return () => void PellumoRFID.setIsScanAndConfirmTID(false).catch(logFailure)
}
