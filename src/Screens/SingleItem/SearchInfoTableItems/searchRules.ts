import { type InventoryRecord, type ProductLocationInfo, twoDigits } from '@/constants'
import { toText } from '../toText'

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
export function formatInstant(instant = '') {
  const time = new Date(instant)
  if (Number.isNaN(time.getTime())) return ''
  const day = [time.getDate(), time.getMonth() + 1, time.getFullYear()].map(twoDigits).join('/')
  return `${day} ${[time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')}`
}
