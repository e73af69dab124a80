import { type InventoryRecord, type ProductLocationInfo } from '@/constants'
import { formatDate } from '@/utils/formatDate'
import { toText } from '@/utils/toText'

export type SearchEntry = NonNullable<ProductLocationInfo['list']>[number]

export const getEntries = ({ list }: ProductLocationInfo) => (list ?? []).filter(Boolean)

/** The rows of the summary that tell where the code belongs; one that is not shown is undefined. */
export function getWhereabouts(answer: ProductLocationInfo, item: InventoryRecord | undefined, isQVRA: boolean) {
  const { location, parent, parentLocation, isWristBand, isLocation } = answer
  if (isWristBand) return { parent: toText(item?.tag), parentLocation: toText(location) }
  const [first] = getEntries(answer)
  const hasLocation = location || (!parentLocation && (item?.locations || (!isLocation && first)))
  return {
    location: isQVRA && hasLocation ? toText(location || item?.locations || first?.location) : undefined,
    parent: parent ? toText(parent) : undefined,
    parentLocation: parentLocation ? toText(parentLocation) : undefined,
  }
}

/** "DD/MM/YYYY HH:mm:ss" in local time; empty for what is no date. */
export const formatInstant = (instant = '') => formatDate(new Date(instant), 'DD/MM/YYYY HH:mm:ss')
