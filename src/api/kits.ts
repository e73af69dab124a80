import type { Gs1Fields, Kit, KitComponent } from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { inventoryApiRequest, json } from './request'
import { urlPath } from './urlPath'

/** The first kit counts. Without such an instance the answer tells whether the item is a kit at all. */
export const getKitComponentForKit = (inventoryId: string, serialNumber = '') =>
  inventoryApiRequest<Kit[] | { isKit: boolean; message?: string }>({
    endpoint: urlPath`inventorykit/getKitComponentsforKitVariant/${inventoryId}/${serialNumber}`,
  })

/** A negative quantity consumes. The answer is the kit's whole new list. */
export const updateKitTopupAndConsume = (
  kitId: string,
  inventoryId: string,
  body: Gs1Fields & { locationId?: string; quantity: number },
) =>
  inventoryApiRequest<{ data: KitComponent[] }>({
    endpoint: urlPath`inventorykit/topUp/${kitId}/${inventoryId}`,
    config: json('POST', formatGs1Dates(body)),
  })

/** Moves a kit instance from `locationId` to `newLocation`, both ids. */
export const moveKitsAPI = (
  body: Gs1Fields & { inventoryId: string; locationId?: string; quantity: number; newLocation: string },
) =>
  inventoryApiRequest<unknown>({
    endpoint: 'inventorykit/moveAtoBForKit',
    config: json('POST', formatGs1Dates(body)),
  })
