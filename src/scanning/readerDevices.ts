import { RFIDIdentificationMethod, type RfidDevice } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { alert } from '@/platform/alert'
import { ReaderBarcodeBridge } from '@/platform/readerBarcode'
import type { ReaderMode } from '@/platform/rfid/types'
import { toast } from '@/platform/toast'
import { store, useAppSelector } from '@/store'
import { hasBluetoothPermission } from '@/store/permissions'
import { getReaderConfig, onConnectDevice } from '@/store/rfid'
import { PellumoRFID } from './rfidScanner'
import { returnToBarcodes } from './useBarcodeTrigger'

/** How a reader is connected, after the way the tenant tells tags apart. */
export function useRFIDScannerMode(): ReaderMode {
  const method = useAppSelector((state) => state.application.data?.rfidIdentification)
  if (method === RFIDIdentificationMethod.TID) return 'tid'
  return method === RFIDIdentificationMethod.EPC_TID ? 'both' : 'epc'
}

/** The readers within reach, each with a mark whether it has a barcode engine; none when anything fails. */
export async function getAvailableDevices({ showPermissionError = false } = {}): Promise<RfidDevice[]> {
  try {
    if (!(await hasBluetoothPermission())) {
      if (showPermissionError) toast.error(globalIntl.formatMessage(commonMessages.bluetoothPermissionRequired))
      return []
    }
    const readers = await PellumoRFID.getAvailableDevices()
    const engines = new Set((await ReaderBarcodeBridge.getAvailableDevices()).map(({ address }) => address))
    return readers.map((reader) => ({ ...reader, isBarcodeAvailable: engines.has(reader.address) }))
  } catch (error) {
    alert((error as Error).message)
    return []
  }
}

/** Whether a reader is connected and still answers. */
export const isReaderWorking = async () => (await PellumoRFID.isRFIDConnected()) && (await PellumoRFID.isRFIDAlive())

let configRead: Promise<unknown> = Promise.resolve()

/** Settles once the store knows the power range of a reader that was just connected, or could not be told. */
export const readerConfigSettled = () => configRead

/** Connects a reader and its barcode engine, and records it as the connected one. Throws when either fails. */
export async function connectReader({ name, isBarcodeAvailable }: RfidDevice, mode: ReaderMode) {
  await PellumoRFID.connect(name, mode)
  if (isBarcodeAvailable) await ReaderBarcodeBridge.connect(name)
  configRead = store.dispatch(getReaderConfig())
  store.dispatch(onConnectDevice(name))
}

/**
 * Brings the last reader back without being asked. Its trigger then reads barcodes, as on the way into every list: tags
 * that nobody meant to read would be booked with the rest.
 */
export async function reconnectReader(device: RfidDevice, mode: ReaderMode) {
  await connectReader(device, mode)
  await returnToBarcodes()
}

let isReconnecting = false

/** Runs one automatic reconnect at a time, whichever part of the app asks; a second one is left out. */
export async function reconnectOnce(work: () => Promise<void>) {
  if (isReconnecting) return
  isReconnecting = true
  try {
    await work()
  } finally {
    isReconnecting = false
  }
}
