/*
 * Takes a quantity out at a location that the user chooses, then goes on to the confirmation.
 * LocationChoice asks for the name and hands it to submit, which looks it up, books the removal
 * and navigates, in that order.
 */
import { goToConfirmation } from '@/navigation/goToConfirmation'
import type { EnteredProductData } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { LocationChoice } from '@/Screens/Location/LocationChoice/LocationChoice'
import { requireLocationId, type TakeOutParams, takeOut } from '@/Screens/Location/LocationChoice/takeOut'
import { findListedLocation } from '@/scanning/resolveLocation'

/** Takes goods out at another location, after they were not found where the user meant to take them. */
export function CheckoutLocationPicker({ navigation, route }: ScreenProps<TakeOutParams & EnteredProductData>) {
  const { title, name, processId, returnScreen, captureLocation, confirmScreenProps, productData } = route.params ?? {}
  const { _id: inventoryId = '', quantityStart = 0, quantityEnd = quantityStart } = confirmScreenProps ?? {}
  // The amount is the drop between the two counts: 10 at the start and 7 at the end take out 3.
  // Without an end count it is 0.
  const quantity = quantityStart - quantityEnd

  async function submit(locationName: string) {
    const location = await findListedLocation(locationName)
    // The user may have left during the lookup; stopping here keeps the stock untouched.
    if (!navigation.isFocused()) return false
    const locationId = requireLocationId(location)
    await takeOut({ inventoryId, quantity, locationId, ...productData })
    goToConfirmation(navigation, { title, returnScreen, captureLocation, name, processId, confirmScreenProps })
    return true
  }

  return <LocationChoice title={title} inventoryId={inventoryId} quantity={quantity} onSubmit={submit} />
}
