import type { CreateProductBody } from '@/api/inventory'
import type { Gs1Fields, InventoryRecord } from '@/constants'
import type { OfflineGoodsInBatch } from '@/store/offlineMode'
import type { ProductInfoParams } from './ProductInfo'

/** The location chosen before the item, else the one that a location step has handed back. Either part may be empty. */
export const getStepLocation = ({ location, locationName = '', locationId = '' }: Partial<ProductInfoParams>) =>
  location?.name ? location : { id: locationId, name: locationName }

/** The goods in the user's hand. */
interface Goods {
  barcode: string
  quantity: number
  gs1Fields: Gs1Fields
  productData?: Record<string, unknown>
}

export const toCreateBody = (
  { quantity, gs1Fields, productData }: Goods,
  item: InventoryRecord,
  { locationId, isKitTopUpEnabled }: { locationId: string; isKitTopUpEnabled?: boolean },
): CreateProductBody => ({
  inventoryId: item._id,
  locationId,
  quantity,
  ...gs1Fields,
  ...productData,
  kitForController: (item.isKit && isKitTopUpEnabled) || undefined,
})

/** Batch, serial number and expiry go along: nobody can tell them once the goods are on the shelf. */
export const toOfflineBatch = (
  { barcode, quantity, gs1Fields, productData }: Goods,
  item: InventoryRecord | undefined,
  { locationName, now }: { locationName: string; now: Date },
): OfflineGoodsInBatch => ({
  locationName,
  productData,
  items: [
    {
      tag: barcode,
      quantityChange: quantity,
      scanTime: now.toISOString(),
      items: Object.keys(gs1Fields).length ? [gs1Fields] : [],
      isKit: item?.isKit,
    },
  ],
})
