import { getFailureText } from '@/api/getFailureText'
import { getProductLocationList, removeProduct } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import {
  DEFAULT_LOCATION_NAME,
  type FieldDefinition,
  type Gs1Fields,
  inventoryItemFieldsFilter,
  RFIDIdentificationMethod,
} from '@/constants'
import type { CountedItems } from '@/services/readings/posts'
import type { getWaitingUnits, Outcomes, RfidInventoryItem, Unit } from './rfidList'

type ProductData = Record<string, unknown>

/** What tells the tenant's tags apart. */
function getIdentification({ tid, epc }: Gs1Fields, method?: string) {
  if (method === RFIDIdentificationMethod.TID) return { tid }
  return method === RFIDIdentificationMethod.EPC_TID ? { tid, epc } : { epc }
}

const TYPED_FIELDS = ['text', 'number', 'list', 'photo', 'date']

/** Whether the tenant insists on a field of new items: then they cannot be made from their code alone. */
export const hasMandatoryFields = (definitions: FieldDefinition[]) =>
  definitions.some(
    ({ displayNewItem, mandatoryNewItem, name, type }) =>
      displayNewItem && mandatoryNewItem && !inventoryItemFieldsFilter.includes(name) && TYPED_FIELDS.includes(type),
  )

type GoodsInTaskPayload = {
  locationTag: string
  items: ({ itemTag: string; quantity: number; time: string } & Pick<Gs1Fields, 'serialNumber' | 'epc' | 'tid'>)[]
}

/** What the background queue sends of a goods-in list: each tag is a unit of its own. */
export const toGoodsInTask = (
  rows: RfidInventoryItem[],
  { locationName, productData, method }: { locationName?: string; productData?: ProductData; method?: string },
): GoodsInTaskPayload => ({
  locationTag: locationName || DEFAULT_LOCATION_NAME,
  items: rows.flatMap(({ tag, variants }) =>
    variants.map((variant) => ({
      itemTag: tag,
      quantity: 1,
      time: new Date().toISOString(),
      serialNumber: variant.serialNumber,
      ...productData,
      ...getIdentification(variant, method),
    })),
  ),
})

/** A counted unit for each tag. */
export function toCountedItems(units: ReturnType<typeof getWaitingUnits>) {
  const items = new Map<string, CountedItems[number]>()
  for (const { tag, inventoryId, variant } of units) {
    const item = items.get(tag) ?? { itemId: inventoryId, tag, products: [] }
    item.products.push(variant.serialNumber ? { serialNumber: variant.serialNumber } : {})
    items.set(tag, item)
  }
  return [...items.values()]
}

/** Takes one unit out of stock. Throws the reason when it stays. */
async function takeOut({ inventoryId, variant }: Unit, productData?: ProductData, method?: string) {
  const numbers = variant.serialNumber ? { serialNumber: variant.serialNumber } : getIdentification(variant, method)
  const places = await getProductLocationList({ _id: inventoryId, ...numbers })
  throwRefusal(places)
  const variantId = (places.length === 1 && places[0]!.variantId) || ''
  throwRefusal(await removeProduct({ inventoryId, quantity: 1, ...numbers, variantId, ...productData }))
}

/** Enough to keep the connection busy; thousands at once would wait for each other until they time out. */
const REQUESTS_AT_ONCE = 10

/** Takes units out of stock and tells the outcome of each few. `isStillWanted` is asked just before a unit goes. */
export async function takeOutAll(
  units: Unit[],
  options: { productData?: ProductData; method?: string; isStillWanted: (unit: Unit) => boolean },
  onOutcomes: (outcomes: Outcomes) => void,
) {
  for (let start = 0; start < units.length; start += REQUESTS_AT_ONCE) {
    const next = units.slice(start, start + REQUESTS_AT_ONCE).filter(options.isStillWanted)
    const outcomes: Outcomes = new Map()
    const send = async (unit: Unit) => {
      try {
        await takeOut(unit, options.productData, options.method)
        outcomes.set(unit.variant, undefined)
      } catch (error) {
        outcomes.set(unit.variant, getFailureText(error))
      }
    }
    await Promise.all(next.map(send))
    onOutcomes(outcomes)
  }
}
