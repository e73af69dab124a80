import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { CameraScanLayout } from '@/Components/CameraOverlayParts/CameraScanLayout'
import { toastFailure } from '@/Components/toastFailure'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import type { ProductEntryParams } from '@/Screens/Pos/params'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { getStepTitle } from '@/scanning/stepTitle'
import { useCameraReads } from '@/scanning/useCameraReads'
import { useNewest } from '@/utils/useNewest'

interface PosProductCameraScanParams extends Omit<ProductEntryParams, 'barCode'> {
  /** The process's name, for the title bar. */
  name: string
}

/** Reads a product with the camera; a known one goes on to its quantity. */
export function PosProductCameraScan({ route }: ScreenProps<PosProductCameraScanParams>) {
  const { name, ...order } = route.params ?? {}
  const { isActive, isTaken } = useCameraReads()
  const begin = useNewest()
  // An answer that comes after the user has left is dropped.
  useFocusEffect(useCallback(() => begin, [begin]))

  async function onBarCodeRead({ data }: { data: string }) {
    if (isTaken.current) return
    isTaken.current = true
    const isWanted = begin()
    const barCode = parseScanInput(data).code
    try {
      const item = await getInventoryItem(barCode)
      if (!isWanted()) return
      throwRefusal(item)
      if (item?._id) navigateTo('PosProductManualScan', { ...order, barCode })
      else isTaken.current = false
    } catch (error) {
      if (!isWanted()) return
      // The next screen says "Item not found", whatever went wrong.
      if (!isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) toastFailure(error)
      navigateTo('PosProductCheck', { ...order, barCode })
    }
  }

  return <CameraScanLayout title={getStepTitle(name)} isActive={isActive} onBarCodeRead={onBarCodeRead} />
}
