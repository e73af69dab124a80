import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { ProcessName, type RfidRead } from '@/constants'
import { alertReaderFailure, offerReaderSettings } from '@/scanning/askForReader'
import { confirmTids } from '@/scanning/confirmTids'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'
import { selectConnection } from '@/store/rfid'
import { useBusy } from '@/utils/useBusy'

const logFailure = (error: unknown) => console.log('[AssociateTag] reader', error)

/** The reader set up for the one tag in front of it: low power, TIDs confirmed, and one read event at a time. */
export function useAssociationReader(onReads: (reads: RfidRead[]) => void) {
  const connection = useAppSelector(selectConnection)
  const autoGain = useAppSelector((state) => state.rfid.autoGain)
  const powerSettings = useAppSelector((state) => state.rfid.powerSettings)
  const [isToggling, whileToggling] = useBusy()
  const isOver = useRef(false)
  const endingCount = useRef(0)
  const { isReading, toggleReader, stopReading, returnToBarcodes, handleClearTags } = useRFIDScanner({
    onStart: () => {
      isOver.current = false
    },
    onRfidScan: (reads): void => {
      // The reader tells of a tag once. What it reported next, in this reading or another, would be a neighbour's tag
      // alone, and count as agreed: so a reading ends with its first event, and the next one finds all tags new.
      const isWhole = !isOver.current && !endingCount.current // the trigger may be pulled again before the tags are new
      isOver.current = true
      endingCount.current += 1
      void stopReading()
        .catch(logFailure)
        .then(handleClearTags)
        .then(() => {
          endingCount.current -= 1
        })
      if (isWhole) onReads(reads)
    },
    onNoReader: offerReaderSettings,
    onToggleFailure: alertReaderFailure,
  })

  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: changed settings set the reader up again
    useCallback(() => {
      if (connection) return confirmTids(ProcessName.AssociateTag)
    }, [connection, autoGain, powerSettings]),
  )

  const toggleReading = () => whileToggling(toggleReader)

  return { isConnected: !!connection, isReading, isToggling, toggleReading, returnToBarcodes, handleClearTags }
}
