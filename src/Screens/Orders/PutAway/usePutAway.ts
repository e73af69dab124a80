import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { showAlert, showConfirmation } from '@/platform/alert/dialogs'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeBarcode } from '@/scanning/codes/decodeBarcode'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { halfDonePallets } from './halfDonePallets'
import { messages } from './messages'
import { orderInPutAway, type PutAwayLocation } from './orderInPutAway'

/** What the screen holds lives in its route, where the camera, the manual entry and "LocationRead" put it too. */
export interface PutAwayParams extends PutAwayLocation {
  /** the pallet's id */
  scannedBarcode: string
}

const codeParams = { name: ProcessName.PutAway, returnScreen: 'PutAwayScreen' } as const
const locationParams = { ...codeParams, isLocation: true, captureLocation: true }

/** The pallet, its location, and the put-away. */
export function usePutAway(navigation: ScreenProps['navigation'], params: Partial<PutAwayParams>) {
  const { formatMessage } = useIntl()
  const { scannedBarcode: palletId = '', locationId = '' } = params
  // Goods that are in stock already stay where they were booked, whatever location is held.
  const bookedAt = halfDonePallets.getLocationName(palletId)
  const locationName = bookedAt ?? ((locationId && params.locationName) || '')
  const [isBusy, whileBusy] = useBusy()
  const guard = useRepeatGuard()
  const palletsInDoubt = useRef(new Set<string>())
  // From the press until its outcome is read: the next pallet's label, scanned too early, would become a location.
  const isSending = useRef(false)

  const clearPallet = () => navigation.setParams({ scannedBarcode: '' })
  const leave = () => navigation.isFocused() && navigation.goBack()

  const scans = useScanQueue(async (scanned) => {
    const code = await decodeXhex(scanned)
    if (isSending.current || bookedAt || !navigation.isFocused()) return
    if (palletId) navigateTo('LocationRead', { ...codeParams, locationName: code })
    else navigation.setParams({ scannedBarcode: decodeBarcode(code).code })
  })
  useBarcodeScanner(scans.add)
  useBarcodeTrigger()
  useNoKeyboard()
  useBackButtonHandler({
    isHandleManually: true,
    onAction: () =>
      showConfirmation({
        title: formatMessage(messages.exitProcess),
        message: formatMessage(messages.areYouSure),
        onSuccessPress: leave,
      }),
  })

  function tellFailure(message: string, onRead?: () => void) {
    const onSuccessPress = () => {
      isSending.current = false
      onRead?.()
    }
    showAlert({ title: formatMessage(messages.attention), message, onSuccessPress })
  }

  const putAway = useEvent(() =>
    whileBusy(async () => {
      isSending.current = true
      try {
        const { status, message } = await orderInPutAway(palletId, { locationId, locationName }, (booking) =>
          guard.watch(booking, () => palletsInDoubt.current.add(palletId)),
        )
        if (!status)
          return message ? tellFailure(message, clearPallet) : tellFailure(formatMessage(messages.somethingWentWrong))
        isSending.current = false
        // A user who has gone to the settings meanwhile comes back to a screen that asks for the next pallet.
        if (navigation.isFocused()) navigation.goBack()
        else clearPallet()
      } catch (error) {
        tellFailure(getFailureText(error, messages.somethingWentWrong))
      }
    }),
  )

  return {
    palletId,
    locationName,
    isHalfDone: !!bookedAt && !isBusy,
    isBusy,
    clearPallet,
    clearLocation: bookedAt ? undefined : () => navigation.setParams({ locationName: '', locationId: '' }),
    enterManually(): void {
      if (palletId) navigateTo('LocationManualScan', locationParams)
      else navigateTo('ManualScan', codeParams)
    },
    openCamera(): void {
      if (palletId) navigateTo('LocationCameraScan', locationParams)
      else navigateTo('CameraScan', codeParams)
    },
    send() {
      if (!bookedAt && palletsInDoubt.current.has(palletId)) guard.askIfInDoubt(putAway)
      else void putAway()
    },
  }
}
