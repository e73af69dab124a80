import { type RemoveProductBody, removeProduct } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import type { Location } from '@/constants'
import { globalIntl } from '@/i18n'
import type { RouteName } from '@/navigation/routes'
import type { ConfirmScreenProps } from '@/scanning/productDetails'
import { messages } from './messages'

/** What the pickers that take goods out themselves pass on to "Confirmation". */
export interface TakeOutParams {
  title: string
  name: string
  processId: string
  returnScreen: RouteName
  captureLocation: boolean
  confirmScreenProps: ConfirmScreenProps & { quantityEnd?: number }
}

/** Without an id the service would take the goods from anywhere. */
export function requireLocationId(location?: Partial<Location> | null) {
  if (!location?._id) throw new Error(globalIntl.formatMessage(messages.invalidLocation))
  return location._id
}

/** Gives the quantity that is left; a refusal is thrown. */
export async function takeOut(body: RemoveProductBody) {
  const reply = await removeProduct(body)
  if (reply) throwRefusal(reply)
  return typeof reply === 'number' ? reply : undefined
}
