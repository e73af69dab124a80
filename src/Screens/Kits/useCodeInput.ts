import type { Gs1Fields } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { OnLocationConfirm } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import type { DecodedBarcode } from '@/scanning/codes/decodeBarcode'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { useEvent } from '@/utils/useEvent'

interface Options {
  navigation: ScreenProps['navigation']
  returnScreen: 'KitsProcessScreen' | 'KitsProcessComplexInputScreen'
  process: { title?: string; processId?: string; name?: string }
  /** Reads a hardware scan; nothing when the user closes the choice among its values. */
  decode: (scanned: string) => Promise<DecodedBarcode | undefined>
  /** The next code names a location. */
  isAwaitingLocation: boolean
  /** Whether this is the code of an item at hand, which names no location: a trigger pulled twice would make it one. */
  isItemTag: (tag: string) => boolean
  onCode: (tag: string, fields: Gs1Fields) => void
  onLocationConfirm: OnLocationConfirm
}

/** The scanners, the camera and the keyboard of a kits screen, which waits for an item or for a location. */
export function useCodeInput(options: Options) {
  const { navigation, returnScreen, process, decode, isAwaitingLocation, isItemTag, onLocationConfirm } = options
  const invalidLocation = useInvalidCodeTexts('location')
  // Other screens keep this in their parameters, and call it when the kit may have changed.
  const customOnSubmitHandler = useEvent(options.onCode)

  const takeScan = useEvent(({ code, gs1Fields }: DecodedBarcode) => {
    if (!isAwaitingLocation) return customOnSubmitHandler(code, gs1Fields)
    if (isItemTag(code)) return showAlert(invalidLocation)
    const { title, processId } = process
    navigateTo('LocationRead', { title, processId, locationName: code, onLocationConfirm })
  })
  async function handleScan(scanned: string) {
    const decoded = await decode(scanned)
    if (decoded && navigation.isFocused()) takeScan(decoded)
  }
  useBarcodeScanner(handleScan)
  useBarcodeTrigger()

  const params = { ...process, returnScreen }
  const locationParams = { ...params, isLocation: true, isItemTag, onLocationConfirm }
  return {
    handleNavigateToCameraScan(): void {
      if (isAwaitingLocation) navigateTo('LocationCameraScan', locationParams)
      else navigateTo('CameraScan', { ...params, customOnScanHandler: customOnSubmitHandler })
    },
    handleNavigateToManualScan(): void {
      if (isAwaitingLocation) navigateTo('LocationManualScan', locationParams)
      else navigateTo('ManualScan', { ...params, customOnSubmitHandler })
    },
  }
}
