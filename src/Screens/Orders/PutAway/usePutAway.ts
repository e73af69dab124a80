import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { ProcessName } from '@/constants'
import { showAlert, showConfirmation, toParagraphs } from '@/dialogs'
import { commonMessages, repeatMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeBarcode } from '@/scanning/codes/decodeBarcode'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useAppSelector } from '@/store'
import { selectUnfinishedPutAway } from '@/store/halfDone'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { orderInPutAway, type PutAwayLocation } from './orderInPutAway'

/** What the screen holds lives in its route, where the camera, the manual entry and "LocationRead" put it too. */
export interface PutAwayParams extends PutAwayLocation {
  /** the pallet's id */
  scannedBarcode: string
}

/** The pallet, its location, and the put-away. */
export function usePutAway(navigation: ScreenProps['navigation'], params: Partial<PutAwayParams>) {
  const { formatMessage } = useIntl()
  const codeParams = {
    title: formatMessage(messages.titlePutAway),
    name: ProcessName.PutAway,
    returnScreen: 'PutAwayScreen',
  } as const
  const locationParams = { ...codeParams, isLocation: true, captureLocation: true }
  const { scannedBarcode: palletId = '', locationId = '' } = params
  const unfinished = useAppSelector((state) => selectUnfinishedPutAway(state, palletId))
  // Goods that are in stock already stay where they were booked, whatever location is held.
  const bookedAt = unfinished?.isBooked ? unfinished.locationName : undefined
  const locationName = bookedAt ?? ((locationId && params.locationName) || '')
  const [isBusy, whileBusy] = useBusy()
  // No scan counts during either: the next pallet's label, scanned too early, would become this one's location.
  const isSending = useRef(false)
  const isDialogOpen = useRef(false)

  const clearPallet = () => navigation.setParams({ scannedBarcode: '' })
  const leave = () => navigation.isFocused() && navigation.goBack()

  function openDialog(show: typeof showConfirmation, request: Parameters<typeof showConfirmation>[0]) {
    const closeThen = (answer?: () => void) => () => {
      isDialogOpen.current = false
      answer?.()
    }
    isDialogOpen.current = true
    const title = formatMessage(messages.attention)
    show({ title, ...request, onSuccessPress: closeThen(request.onSuccessPress), onFailPress: closeThen() })
  }

  const scans = useScanQueue(async (scanned) => {
    const code = await decodeXhex(scanned)
    if (isSending.current || isDialogOpen.current || bookedAt || !navigation.isFocused()) return
    const asPallet = decodeBarcode(code).code
    if (!palletId) return navigation.setParams({ scannedBarcode: asPallet })
    const readLocation = () => navigateTo('LocationRead', { ...codeParams, locationName: code })
    if (code !== palletId && asPallet !== palletId) return readLocation()
    // An unknown location is created, and a trigger pulled twice must not make one.
    openDialog(showConfirmation, { message: formatMessage(messages.ownLabel), onSuccessPress: readLocation })
  })
  useBarcodeScanner(scans.add)
  useBarcodeTrigger()
  useNoKeyboard()
  useBackButtonHandler({
    isHandleManually: true,
    onAction() {
      if (isSending.current) return // the screen goes once that is done, and the question would stay
      openDialog(showConfirmation, {
        title: formatMessage(messages.exitProcess),
        message: formatMessage(messages.areYouSure),
        onSuccessPress: leave,
      })
    },
  })

  function tellFailure(failure: string, onSuccessPress?: () => void) {
    // A user who has left may be busy with another pallet by now.
    const pallet = navigation.isFocused() ? '' : `${formatMessage(messages.palletId)} ${palletId}`
    openDialog(showAlert, { message: toParagraphs(pallet, failure), onSuccessPress })
  }

  const putAway = useEvent(() =>
    whileBusy(async () => {
      isSending.current = true
      try {
        const { status, message } = await orderInPutAway(palletId, { locationId, locationName })
        if (!status)
          return message ? tellFailure(message, clearPallet) : tellFailure(formatMessage(messages.somethingWentWrong))
        // A user who has gone to the settings meanwhile comes back to a screen that asks for the next pallet.
        if (navigation.isFocused()) navigation.goBack()
        else clearPallet()
      } catch (error) {
        tellFailure(getFailureText(error, messages.somethingWentWrong))
      } finally {
        isSending.current = false
      }
    }),
  )

  return {
    palletId,
    locationName,
    unfinished,
    isBusy,
    clearPallet,
    clearLocation: bookedAt ? undefined : () => navigation.setParams({ locationName: '', locationId: '' }),
    enterManually(): void {
      if (palletId) navigateTo('LocationManualScan', locationParams)
      else navigateTo('ManualScan', codeParams)
    },
    openCamera(): void {
      // It opens on the label that it has just read.
      if (palletId) navigateTo('LocationCameraScan', { ...locationParams, isItemTag: (tag) => tag === palletId })
      else navigateTo('CameraScan', codeParams)
    },
    send() {
      if (isSending.current) return
      if (!unfinished || unfinished.isBooked) return void putAway()
      openDialog(showConfirmation, {
        message: toParagraphs(
          formatMessage(messages.inDoubt, { location: unfinished.locationName }),
          formatMessage(repeatMessages.question),
        ),
        successBtnText: formatMessage(repeatMessages.save),
        failBtnText: formatMessage(commonMessages.cancel),
        onSuccessPress: putAway,
      })
    },
  }
}
