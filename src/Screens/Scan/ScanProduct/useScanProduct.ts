/*
 * Decides whether the hub waits for an item or a location and routes each code accordingly.
 * Scanned barcodes enter through `handleScan`, which passes them to `handleLocation` or
 * `handleItem`; tags read by the RFID reader arrive through `onTag` and go straight to
 * `handOnItem`. An accepted item opens `ProductInfo`, while a location is left to
 * `useLocationStep`. Decoding and choosing take time, so the barcode paths check that the screen
 * still has focus before they act on the result.
 */
import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { useConfirm } from '@/Components/useConfirm'
import { ProcessName } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { type DecodedBarcode, dropVersion } from '@/scanning/codes/decodeBarcode'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { isBarcodeValid } from '@/scanning/codes/isBarcodeValid'
import { findProcess } from '@/scanning/findProcess'
import { isLocationCode, isMoveSource } from '@/scanning/locationStep'
import { chooseAndDecodeScan } from '@/scanning/readScan'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useLocationStep } from '@/scanning/useLocationStep'
import { useAppSelector } from '@/store'
import { asksForLocation } from './hubMode'
import { messages } from './messages'
import type { ScanHubParams } from './ScanProduct'
import { usePresentLocations } from './usePresentLocations'
import { usePutAwaySuggestion } from './usePutAwaySuggestion'
import { useTagSearch } from './useTagSearch'

/** The screen from which the code was taken slides away first. */
const ALERT_DELAY_MS = 300

/** Takes the one code that the process waits for, an item's or a location's, and hands it on. */
export function useScanProduct(navigation: ScreenProps['navigation'], params: Partial<ScanHubParams>) {
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const { title, name, processId, captureLocation, productData, barcode, quantity } = params
  const application = useAppSelector((state) => state.application.data)
  const process = findProcess(application?.processes, params)
  // Remembers the cleared location itself, not just that one was cleared. The comparison is by
  // reference, so a new location object in the route parameters shows up again without any reset.
  const [clearedLocation, clearLocation] = useState<ScanHubParams['location']>()
  const location = params.location === clearedLocation ? undefined : params.location
  // Uses the location after clearing: in a process with `captureLocation`, tapping the chip away
  // turns the hub from asking for an item back to asking for a location.
  const isLocationMode = asksForLocation(params, process, location?.name)
  const isMove = name === ProcessName.MoveAB
  // Any setting other than 'tid', including one not loaded yet, means 'epc'.
  const rfidKey = application?.rfidIdentification === 'tid' ? 'tid' : 'epc'
  const [isReaderSettingsOpen, setIsReaderSettingsOpen] = useState(false)
  const [refusal, setRefusal] = useState({ isShown: false, isLocation: false })
  // A ref, since a second scan may arrive before the next render and must already see the change.
  const isChoosing = useRef(false)

  const present = usePresentLocations(isMove)
  // `asksForLocation` is false for a guided put-away unless the opener set `isLocation`, so a
  // suggestion is fetched just in that step.
  const putAway = usePutAwaySuggestion({ isWanted: isLocationMode && !!process?.guidedPutAway, barcode, quantity })

  const onLocationNotFound = (isNotFound: boolean) => {
    const tell = () =>
      showAlert({ title: formatMessage(messages.attention), message: formatMessage(messages.locationNotFound) })
    if (isNotFound) setTimeout(tell, ALERT_DELAY_MS)
  }
  const locationParams = {
    ...params,
    isLocation: params.isLocation || process?.captureLocation,
    presentLocations: present.locations,
    onLocationNotFound,
  }
  const { takeLocation, isAsking } = useLocationStep(navigation, locationParams)

  async function handleLocation(code: string) {
    // A code that fails the format check never reaches `takeLocation`. 'invalid' opens the popup,
    // 'unknown' brings the delayed alert instead, and other outcomes merely close an earlier
    // refusal.
    const outcome = isLocationCode(code, params) ? await takeLocation(code) : 'invalid'
    setRefusal({ isShown: outcome === 'invalid', isLocation: true })
    if (outcome === 'unknown') onLocationNotFound(true)
  }

  function handOnItem({ code, gs1Fields }: DecodedBarcode, isTIDScan = false) {
    navigateTo('ProductInfo', {
      barcode: code,
      gs1Fields,
      title,
      returnScreen: 'ScanProduct',
      captureLocation,
      name,
      processId,
      productData,
      location,
      isTIDScan,
      rfidKey,
    })
  }

  async function handleItem(scanned: string) {
    // A code that went on beneath the choice among values would be booked in place of the one picked.
    if (isChoosing.current) return
    isChoosing.current = true
    // `finally` also lifts the block when the choice fails; otherwise later item scans would be
    // ignored.
    const item = await chooseAndDecodeScan(scanned).finally(() => {
      isChoosing.current = false
    })
    // Nothing was picked, or the user moved to another screen in the meantime: opening
    // `ProductInfo` now would be a surprise.
    if (!item || !navigation.isFocused()) return
    const { code } = item
    // A search takes whatever was scanned; other processes apply the scan settings.
    const isAccepted =
      process?.name === ProcessName.Search || isBarcodeValid(code, false, application?.scanSettings, process)
    setRefusal({ isShown: !isAccepted, isLocation: false })
    if (isAccepted) handOnItem(item)
  }

  async function handleScan(scanned: string) {
    setIsReaderSettingsOpen(false)
    // Must come first: the source of a move is handled as a location with the raw code, without
    // the hex decoding below.
    if (isMoveSource(params)) return handleLocation(scanned)
    if (!isLocationMode) return handleItem(scanned)
    const text = await decodeXhex(scanned)
    if (navigation.isFocused()) await handleLocation(dropVersion(scanned, text))
  }

  useBarcodeScanner(handleScan)

  const reader = useTagSearch({
    searchName: name === ProcessName.Search ? name : undefined,
    rfidKey,
    onTag: async (key) => {
      setIsReaderSettingsOpen(false)
      handOnItem({ code: await decodeXhex(key), gs1Fields: {} }, true)
    },
  })

  function goBack() {
    // These cases step back one screen without a question. Elsewhere leaving ends the process, so
    // the user confirms and lands at the top of the stack.
    if (params.toLocation || params.popAfterConfirm || process?.name === ProcessName.Search) return navigation.goBack()
    confirm({
      title: formatMessage(messages.exitProcessTitle),
      message: formatMessage(messages.exitProcessMessage),
      icon: 'package-open',
      confirmLabel: formatMessage(messages.exitProcessConfirm),
      cancelLabel: formatMessage(messages.cancel),
      onConfirm: () => navigation.popToTop(),
    })
  }
  // The device's back button takes the same path as the header's, so it can't skip the question.
  useBackButtonHandler({ isHandleManually: true, onAction: goBack })

  const itemParams = { title, captureLocation, name, processId, productData, location }
  return {
    isLocationMode,
    location,
    clearLocation: () => clearLocation(params.location),
    suggestion: putAway.suggestion,
    isBusy: putAway.isLoading || present.isLoading || isAsking,
    isEntryDisabled: present.isLoading,
    // The location screens get `locationParams` with the callback and the known locations; the
    // item screens get just the fields needed to go on.
    enterManually: () =>
      isLocationMode ? navigateTo('LocationManualScan', locationParams) : navigateTo('ManualScan', itemParams),
    openCamera: () =>
      isLocationMode ? navigateTo('LocationCameraScan', locationParams) : navigateTo('CameraScan', itemParams),
    reader,
    isReaderSettingsOpen,
    openReaderSettings: () => setIsReaderSettingsOpen(true),
    closeReaderSettings: () => setIsReaderSettingsOpen(false),
    refusal,
    // Changes `isShown` alone, so the popup keeps its texts.
    dismissRefusal: () => setRefusal({ ...refusal, isShown: false }),
    goBack,
  }
}
