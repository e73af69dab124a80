import type { Gs1Fields } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { MultipleBarcodeHandler } from '@/platform/alert/dialogs'
import { decodeBarcode, dropVersion } from '@/scanning/codes/decodeBarcode'
import { type CodeScreenParams, forwardCode } from '@/scanning/forwardCode'
import { useCameraReads } from '@/scanning/useCameraReads'

export interface CameraScanParams extends CodeScreenParams {
  customOnScanHandler?: (code: string, gs1Fields: Gs1Fields) => void
}

/** Reads one code and hands it on. */
export function useCameraScan(navigation: ScreenProps['navigation'], params: CameraScanParams) {
  const { isActive, isTaken, isRejected, setIsRejected } = useCameraReads()

  function chooseValue(barcode: string) {
    const dialog = MultipleBarcodeHandler.getRef()
    if (!dialog) return
    isTaken.current = true
    const resume = () => {
      isTaken.current = false
    }
    const onSelect = (value: string) => {
      resume()
      handleCode(value)
    }
    dialog.showSelection({ barcode, onSelect, onRequestClose: resume })
  }

  function handleCode(scanned: string) {
    const { code: decoded, gs1Fields } = decodeBarcode(scanned)
    const code = dropVersion(scanned, decoded)
    const { customOnScanHandler, ...known } = params
    if (customOnScanHandler) {
      isTaken.current = true
      customOnScanHandler(code, gs1Fields)
      navigation.goBack()
      return
    }
    const { title, name, returnScreen, orderDetails, isBatch, captureLocation, ...rest } = known
    const isAccepted = forwardCode({ code, gs1Fields }, 'CameraScan', known, rest)
    isTaken.current = isAccepted && !!name
    setIsRejected(!isAccepted)
  }

  const onBarCodeRead = ({ data }: { data: string }) => {
    if (isTaken.current) return
    if (MultipleBarcodeHandler.checkBarcodeMultiple(data)) chooseValue(data)
    else handleCode(data)
  }

  return { isActive, isRejected, dismissRejection: () => setIsRejected(false), onBarCodeRead }
}
