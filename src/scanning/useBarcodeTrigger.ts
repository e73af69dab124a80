import { useFocusEffect } from '@react-navigation/native'
import { ScannerMode } from '@/constants'
import { PellumoRFID } from './rfidScanner'

const readBarcodes = () =>
  void PellumoRFID.setMode(ScannerMode.BARCODE).catch((error) => console.log('[useBarcodeTrigger]', error))

/** Each time the screen comes to the front, the reader's trigger is set to read barcodes. */
export const useBarcodeTrigger = () => useFocusEffect(readBarcodes)
