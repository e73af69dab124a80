import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { ProcessName, type RfidRead } from '@/constants'
import { alertReaderFailure, offerReaderSettings } from '@/scanning/askForReader'
import { confirmTids } from '@/scanning/confirmTids'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'

const logFailure = (error: unknown) => console.log('[AssociateTag] reader', error)

/** The reader set up for the one tag in front of it: low power, TIDs confirmed, and one read event at a time. */
export function useAssociationReader(onReads: (reads: RfidRead[]) => void) {
  const connectedDevice = useAppSelector((state) => state.rfid.connectedDevice)
  const autoGain = useAppSelector((state) => state.rfid.autoGain)
  const powerSettings = useAppSelector((state) => state.rfid.powerSettings)
  const [isToggling, whileToggling] = useBusy()
  const { isReading, toggleReader, stopReading, returnToBarcodes, handleClearTags } = useRFIDScanner({
    onRfidScan: (reads): void => {
      // Left running, the reader would next report some neighbour's tag alone, and that would count as agreed.
      void stopReading().catch(logFailure)
      onReads(reads)
    },
    onNoReader: offerReaderSettings,
    onToggleFailure: alertReaderFailure,
  })

  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: changed settings set the reader up again
    useCallback(() => {
      if (connectedDevice) return confirmTids(ProcessName.AssociateTag)
    }, [connectedDevice, autoGain, powerSettings]),
  )

  const toggleReading = () => whileToggling(toggleReader)

  return { isConnected: !!connectedDevice, isReading, isToggling, toggleReading, returnToBarcodes, handleClearTags }
}
