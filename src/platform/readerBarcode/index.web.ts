/*
 * Takes both exports from the browser's one played reader, so that barcode and RFID share its
 * state.
 */
import { browserReader } from '../rfid/browserReader'

export const ReaderBarcodeBridge = browserReader.barcodeModule
export const onBarcodeRead = browserReader.onBarcodeRead
