import { getLocationByName, type RemoveProductBody } from '@/api/inventory'
import type { Gs1Fields } from '@/constants'
import { goToConfirmation } from '@/navigation/goToConfirmation'
import type { ScreenProps } from '@/navigation/routes'
import { LocationChoice } from '@/Screens/Location/LocationChoice/LocationChoice'
import { requireLocationId, type TakeOutParams, takeOut } from '@/Screens/Location/LocationChoice/takeOut'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { findVariantAtLocation } from '@/scanning/findVariantAtLocation'

interface ItemLocationPickerParams extends TakeOutParams {
  item: RemoveProductBody
  /** for an opener that takes scans in their turn: the one in question may not be the last */
  itemName: string
  gs1Fields: Gs1Fields
  /** With it the choice goes back to the opener, and nothing is taken out here. */
  onConfirm: (locationName: string, locationId: string) => void
  /** Codes scanned meanwhile, for an opener that takes them in their turn. */
  onScan: (code: string) => void
}

/** Asks where an item is taken from: for a pick of an order, or to take it out of stock. */
export function ItemLocationPicker({ navigation, route }: ScreenProps<ItemLocationPickerParams>) {
  const { item = { inventoryId: '', quantity: 1 }, itemName, gs1Fields, onConfirm, onScan } = route.params ?? {}
  const { title, name, processId, returnScreen, captureLocation, confirmScreenProps: before } = route.params ?? {}
  const { inventoryId, quantity } = item
  useBarcodeScanner((code) => onScan?.(code), { isList: true })

  async function takeOutAt(locationName: string, locationId: string) {
    const variant = await findVariantAtLocation(inventoryId, gs1Fields, locationName)
    if (!navigation.isFocused()) return false
    const left = await takeOut({ ...item, locationId, variantId: variant?._id })
    const confirmScreenProps = before && { ...before, quantityEnd: left || before.quantityStart - quantity }
    goToConfirmation(navigation, { title, returnScreen, captureLocation, name, processId, confirmScreenProps })
    return true
  }

  async function submit(locationName: string) {
    const location = await getLocationByName(locationName)
    if (!navigation.isFocused()) return false
    if (!onConfirm) return takeOutAt(locationName, requireLocationId(location))
    navigation.goBack()
    onConfirm(locationName, location?._id ?? '')
    return true
  }

  return (
    <LocationChoice title={title} itemName={itemName} inventoryId={inventoryId} quantity={quantity} onSubmit={submit} />
  )
}
