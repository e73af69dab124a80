import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { ScannerMode } from '@/constants'
import { PellumoRFID } from './rfidScanner'

/** The reader's trigger reads barcodes. */
export const returnToBarcodes = () =>
  PellumoRFID.setMode(ScannerMode.BARCODE).catch((error) => console.log('[returnToBarcodes]', error))

/** Each time the screen comes to the front, the reader's trigger is set to read barcodes. */
export const useBarcodeTrigger = () => useFocusEffect(useCallback(() => void returnToBarcodes(), []))
