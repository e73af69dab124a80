import type { PreferredLocationInfo } from '@/Components/ConfirmPreferredLocationModal/ConfirmPreferredLocationModal'
import type { Location, Variant } from '@/constants'
import { globalIntl } from '@/i18n'
import type { PickedOrderLine } from '@/navigation/routeParams'
import { messages } from './messages'

export type StockQuestion = PreferredLocationInfo<Variant>

/**
 * What to ask before an order line is picked at a location where these variants of its item lie; nothing when the line
 * names the location and enough is there.
 */
export function getStockQuestion(
  { orderItem, requiredQuantity = Number.POSITIVE_INFINITY }: PickedOrderLine,
  location: Location,
  variants: Variant[],
): StockQuestion | undefined {
  const { formatMessage } = globalIntl
  const enough = variants.find(({ quantity }) => quantity >= requiredQuantity)
  const few = enough ? undefined : variants.find(({ quantity }) => quantity > 0)
  const named = orderItem.locations ?? []
  const isNamed = named.some(({ name }) => name === location.name)
  if (isNamed && enough) return undefined

  const title = isNamed ? undefined : formatMessage(messages.scannedDifferentLocation)
  if (!enough && !few) return { title, title2: formatMessage(messages.itemNotPresent) }
  const preferred = isNamed ? undefined : named[0]
  return {
    title,
    title3: few && formatMessage(messages.onlyFewPresent, { count: few.quantity }),
    locationName: location.name,
    locationId: location._id,
    preferredLocationName: preferred?.name,
    preferredLocationId: preferred?._id,
    item: few,
  }
}
