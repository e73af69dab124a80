import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { type RfidRead, ScannerMode } from '@/constants'
import { PellumoRFID, useRfidScanner } from './rfidScanner'

const logFailure = (error: unknown) => console.log('[useRFIDScanner]', error)

interface Options {
  /** Each batch of tags, as long as the screen is mounted, whether it is in front or not. */
  onRfidScan: (reads: RfidRead[]) => void
}

/** The RFID reader in the hands of one screen: it reads no longer than the screen is in front. */
export function useRFIDScanner({ onRfidScan }: Options) {
  const [isReading, setIsReading] = useState(false)
  const { clearSessionEpcs: handleClearTags } = useRfidScanner({
    onItemsScan: onRfidScan,
    onTriggerPressed: () => setIsReading(true),
    onTriggerReleased: () => setIsReading(false),
  })

  const startReading = useCallback(async () => {
    await PellumoRFID.startReading()
    setIsReading(true)
  }, [])

  const stopReading = useCallback(async () => {
    setIsReading(false)
    await PellumoRFID.stopReading()
  }, [])

  /** The trigger reads barcodes. */
  const returnToBarcodes = useCallback(() => PellumoRFID.setMode(ScannerMode.BARCODE).catch(logFailure), [])

  useFocusEffect(useCallback(() => () => void stopReading().catch(logFailure), [stopReading]))
  useEffect(() => () => void returnToBarcodes(), [returnToBarcodes])

  return { isReading, startReading, stopReading, returnToBarcodes, handleClearTags }
}
