import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { globalIntl, storeMessages } from '@/i18n'
import { onAppStateChange } from '@/platform/appState'
import { onIntentScan } from '@/platform/intentScanner'
import { onBarcodeRead, ReaderBarcodeBridge } from '@/platform/readerBarcode'
import type { BarcodeEngineScan } from '@/platform/readerBarcode/types'
import type { ReaderMode } from '@/platform/rfid/types'
import { toast } from '@/platform/toast'
import { store, useAppSelector } from '@/store'
import { toggleAppInActivity } from '@/store/application'
import { useEvent } from '@/utils/useEvent'
import { isSecondRead } from './locationLabel'
import { scanMessages } from './messages'
import {
  getAvailableDevices,
  isReaderWorking,
  reconnectOnce,
  reconnectReader,
  useRFIDScannerMode,
} from './readerDevices'
import { PellumoRFID } from './rfidScanner'
import { useQuestionGate } from './useQuestionGate'

/** A scan is a sign of life: it restarts the inactivity timer. */
export const onInfraredBarcodeScan = () => void store.dispatch(toggleAppInActivity())

/** The last reader, if it has to be connected anew and is within reach. */
async function findLostReader(isForced: boolean) {
  try {
    if (!isForced && (await isReaderWorking())) return undefined
    const { lastConnectedDevice } = store.getState().rfid
    return (await getAvailableDevices()).find(({ name }) => name === lastConnectedDevice)
  } catch (error) {
    console.log('[checkRfidConnection]', error)
    return undefined
  }
}

async function reconnectLastReader(mode: ReaderMode, isForced: boolean) {
  const device = await findLostReader(isForced)
  if (!device) return
  try {
    await PellumoRFID.disconnect(device.name)
    if (device.isBarcodeAvailable) await ReaderBarcodeBridge.disconnect(device.name)
  } catch {
    // It was gone already.
  }
  try {
    await reconnectReader(device, mode)
    toast.success(globalIntl.formatMessage(storeMessages.rfidDeviceReady, { deviceName: device.name }))
  } catch (error) {
    console.log('[checkForRfidDevices]-Auto Connect', error)
  }
}

/** The codes of the reader's barcode engine, while the screen is in front; also keeps the last reader connected. */
function useExternalBarcodeScanner({ onScanResult }: { onScanResult: (scan: BarcodeEngineScan) => void }) {
  const take = useEvent(onScanResult)
  const mode = useRFIDScannerMode()
  const lastConnectedDevice = useAppSelector((state) => state.rfid.lastConnectedDevice)

  useFocusEffect(
    useCallback(
      () =>
        onBarcodeRead((scan) => {
          console.log('[onBarcodeRead]', scan)
          take(scan)
        }),
      [take],
    ),
  )

  useFocusEffect(
    useCallback(() => {
      if (!lastConnectedDevice) return
      const reconnect = (isForced: boolean) => reconnectOnce(() => reconnectLastReader(mode, isForced))
      void reconnect(false)
      return onAppStateChange(async (state) => {
        if (state === 'active' && (await PellumoRFID.isRFIDAlive().catch(() => true)) === false) await reconnect(true)
      })
    }, [lastConnectedDevice, mode]),
  )
}

/** The codes of the device's own scanner, while the screen is in front. */
function useIntentBarcodeScanner({ handleScan }: { handleScan: (code: string) => void }) {
  const take = useEvent(handleScan)
  useFocusEffect(
    useCallback(
      () =>
        onIntentScan((text) => {
          console.log('[onScan]', text)
          take(text?.trim() ?? '')
        }),
      [take],
    ),
  )
}

interface ScannerOptions {
  isActivity?: boolean
  /** The screen gathers scans: those made beneath an open question wait for the answer, and are not dropped. */
  isList?: boolean
  /** A scanner has read nothing but blanks. */
  onBlank?: () => void
}

/**
 * The codes of both hardware scanners, the reader's barcode engine and the device's own, while the screen is in front.
 * They come undecoded, without white space around them and never empty; the handler of the latest draw is the one
 * called, and never beneath an open question; `hasWaited` marks a list's scans that were made beneath one. A scan restarts
 * the inactivity timer unless `isActivity` is false. A handler that waits for anything belongs behind `useScanQueue`.
 */
export function useBarcodeScanner(
  onScan: (code: string, hasWaited?: boolean) => unknown,
  { isActivity = true, isList = false, onBlank }: ScannerOptions = {},
) {
  const handOn = useQuestionGate((code: string, hasWaited) => (code ? onScan(code, hasWaited) : onBlank?.()), {
    isList,
    // The scanner has beeped for them all the same.
    onLost: (codes) =>
      toast.error(globalIntl.formatMessage(scanMessages.notTaken, { codes: [...new Set(codes)].join(', ') })),
  })
  const handleScan = (code: string) => {
    // Blanks are no code: they would empty a field, or become a row of a list.
    if (!code && !onBlank) return
    if (isActivity) onInfraredBarcodeScan()
    if (!isSecondRead(code, isList)) handOn(code)
  }
  // Engines are often set to end a code with a line break. The separator within a GS1 code is no white space.
  useExternalBarcodeScanner({ onScanResult: ({ data }) => data && handleScan(data.trim()) })
  useIntentBarcodeScanner({ handleScan })
}
