import type { Gs1Fields } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeBarcode, dropVersion } from '@/scanning/codes/decodeBarcode'
import { type CodeScreenParams, forwardCode } from '@/scanning/forwardCode'
import { useCameraReads } from '@/scanning/useCameraReads'

export interface CameraScanParams extends CodeScreenParams {
  customOnScanHandler?: (code: string, gs1Fields: Gs1Fields) => void
}

/** Reads one code and hands it on. */
export function useCameraScan(navigation: ScreenProps['navigation'], params: CameraScanParams) {
  const { isActive, isTaken, isRejected, setIsRejected } = useCameraReads()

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

  const onBarCodeRead = async ({ data }: { data: string }) => {
    if (isTaken.current) return
    isTaken.current = true // the camera goes on reporting while the user chooses
    const chosen = await chooseValue(data)
    isTaken.current = false
    if (chosen) handleCode(chosen)
  }

  return { isActive, isRejected, dismissRejection: () => setIsRejected(false), onBarCodeRead }
}
