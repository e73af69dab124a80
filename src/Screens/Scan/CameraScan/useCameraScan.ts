/*
 * Turns camera reads into one accepted code: a read may wait for the user's choice among several
 * values, is then decoded, and goes to the caller's handler or through forwardCode. The isTaken
 * ref is the lock around these steps; reads that arrive while it is set are dropped.
 */
import type { Gs1Fields } from '@/constants'
import type { CodeScreenParams } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { forwardCode } from '@/Screens/Scan/forwardCode'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeBarcode, dropVersion } from '@/scanning/codes/decodeBarcode'
import { useCameraReads } from '@/scanning/useCameraReads'

export interface CameraScanParams extends CodeScreenParams {
  customOnScanHandler?: (code: string, gs1Fields: Gs1Fields) => void
}

function parseBarcode(scanned: string) {
  const { code, gs1Fields } = decodeBarcode(scanned)
  return { code: dropVersion(scanned, code), gs1Fields }
}

/** Reads one code and hands it on. */
export function useCameraScan(navigation: ScreenProps['navigation'], params: CameraScanParams) {
  const { isActive, isTaken, isRejected, setIsRejected } = useCameraReads()

  function handleCode(scanned: string) {
    const { code, gs1Fields } = parseBarcode(scanned)
    const { customOnScanHandler, ...known } = params
    if (customOnScanHandler) {
      isTaken.current = true
      customOnScanHandler(code, gs1Fields)
      navigation.goBack()
      return
    }
    const isAccepted = forwardCode({ code, gs1Fields }, 'CameraScan', known)
    // Without a name the lock stays open even after an accepted code, so later reads are handled
    // too.
    isTaken.current = isAccepted && !!params.name
    setIsRejected(!isAccepted)
  }

  const onBarCodeRead = async ({ data }: { data: string }) => {
    if (isTaken.current) return
    isTaken.current = true // the camera goes on reporting while the user chooses
    const chosen = await chooseValue(data)
    // Opened even when nothing was chosen, so the next read counts; handleCode follows without a
    // pause and locks again if need be.
    isTaken.current = false
    if (chosen) handleCode(chosen)
  }

  return { isActive, isRejected, dismissRejection: () => setIsRejected(false), onBarCodeRead }
}
