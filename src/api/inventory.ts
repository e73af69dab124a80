import {
  anyObjectToUrlSearchParams,
  type CreatedVariants,
  type Gs1Fields,
  type IdentifyResponse,
  type InventoryRecord,
  type Location,
  type ProductLocationCount,
  type ProductLocationInfo,
} from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { inventoryApiRequest, json, jsonHeaders } from './request'
import { urlPath } from './urlPath'

/** Unit fields beside those named: GS1 fields and the tenant's product data. */
type UnitFields = Gs1Fields & { [variantField: string]: unknown }

export interface CreateProductBody extends UnitFields {
  inventoryId: string
  locationId?: string
  fromLocationId?: string
  quantity?: number
  kitForController?: boolean
}

export interface RemoveProductBody extends UnitFields {
  inventoryId: string
  locationId?: string
  quantity: number
  variantId?: string
  batchId?: string
  batchDateTime?: string
}

export interface IdentifyRequestItem {
  tag: string
  filters: Gs1Fields & { location?: string } // location: its name; dates as scanned
  exactMatch: true
}

type IdentifyRequest = { items: IdentifyRequestItem[] }

/** Goods in at one place, as the replay of offline work and the queue send them. */
export interface OfflineReplayBatch {
  locationTag?: string
  locationId?: string
  items: { itemTag: string; quantity: number; time?: string; kitForController?: boolean; [field: string]: unknown }[]
}

/** An unknown tag raises `NotFoundError`. */
export const getInventoryItem = (tag: string) =>
  inventoryApiRequest<InventoryRecord>({ endpoint: urlPath`inventory/item?tag=${tag}` })

/** Puts goods in. A text in place of the answer is a refusal and says why: stop there and show it. */
export const createProduct = <Reply = number>(body: CreateProductBody) =>
  inventoryApiRequest<Reply | string>({ endpoint: 'product/create', config: json('POST', formatGs1Dates(body)) })

/** Makes variants of an item; `location` is a location's id. A text is a refusal. */
export const createVariants = (body: CreateProductBody & { autoGenerate?: { field: string; count: number } }) =>
  createProduct<CreatedVariants[][]>(body)

/** Makes an item, or saves the one whose `_id` is given. Nothing, or no `success`, means not saved. */
export const createNewInventoryItem = (body: { tag?: string; location?: string; [field: string]: unknown }) =>
  inventoryApiRequest<(InventoryRecord & { success?: boolean }) | null>({
    endpoint: 'inventory/item',
    config: json('POST', body),
  })

export const deleteInventoryItem = (id: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`inventory/item?_id=${id}`, config: json('DELETE') })

/** Takes goods out and gives the quantity left, or, for a move, the unit's fields. A text is a refusal. */
export const removeProduct = <IsMove extends boolean = false>(body: RemoveProductBody, moveAtoB?: IsMove) =>
  inventoryApiRequest<(IsMove extends true ? { gs1Fields?: Gs1Fields } : number) | string>({
    endpoint: moveAtoB ? 'product/out?moveAtoB=true' : 'product/out',
    config: json('POST', formatGs1Dates(body)),
  })

export const bulkGoodsOut = (body: object, headers?: Record<string, string>, signal?: AbortSignal) =>
  inventoryApiRequest<{ operationId?: string }>({
    endpoint: 'product/bulk-goods-out',
    config: json('POST', body, headers),
    signal,
    returnRawRequest: true,
  })

export const getListLocationGroup = () =>
  inventoryApiRequest<{ success: boolean; data: { locationGroupId: string }[] }>({
    endpoint: 'location/listLocationGroup',
    config: { headers: jsonHeaders },
  })

export const getFetchUserlocation = (groupId: string) =>
  inventoryApiRequest<{ success: boolean; data: { locationData: { title: string }[] } }>({
    endpoint: urlPath`location/fetchUserlocation/${groupId}`,
    config: { headers: jsonHeaders },
  })

export const getLocationList = () =>
  inventoryApiRequest<Location[]>({ endpoint: 'location/list', config: { headers: jsonHeaders } })

/** A reply without `_id`, like `NotFoundError`, means that no location has the name. */
export const getLocationByName = (name: string) =>
  inventoryApiRequest<Partial<Location> | null>({ endpoint: urlPath`location?name=${name}` })

interface ProductLocationQuery {
  tag?: string
  serialNumber?: string
  tid?: string
  epc?: string
}

/** With `_id` the places that hold the item, else what is known about the code. A text is a refusal to show. */
export function getProductLocationList(
  query: ProductLocationQuery & { _id: string },
): Promise<ProductLocationCount[] | string>
export function getProductLocationList(
  query: ProductLocationQuery & { _id?: undefined },
): Promise<ProductLocationInfo | string>
export function getProductLocationList({ _id, tag, serialNumber, tid, epc }: ProductLocationQuery & { _id?: string }) {
  const query = anyObjectToUrlSearchParams({ inventoryId: _id, tag, serialNumber, tid, epc })
  return inventoryApiRequest<ProductLocationCount[] | ProductLocationInfo | string>({
    endpoint: `product/locations?${query}`,
    config: { headers: jsonHeaders },
  })
}

export const createLocation = (name: string) =>
  inventoryApiRequest<Location>({ endpoint: 'location/create', config: json('POST', { name }) })

export const newOrder = (customerCode: string, eventId: string, isReturn: boolean) =>
  inventoryApiRequest<{ success: boolean; event?: { _id: string; orderCode: string; customerCode: string } }>({
    endpoint: 'order/addorder',
    config: json('POST', { customerCode, eventId, isReturn }),
  })

/** The quantity is negative for a return or a reduction. */
export const addPosProduct = (orderId: string, tag: string, quantity: number, forPos: boolean) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`order/order/add/v2/${orderId}/${tag}`,
    config: json('POST', { quantity, forPos }),
  })

export const finishProcess = (itemId: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`inventory/history/notifyissue/${itemId}`, config: json('POST') })

/** The items of the tags, by position; null for an unknown one. */
export const getItemDetailsByTags = (tags: string[]) =>
  inventoryApiRequest<(InventoryRecord | null)[]>({
    endpoint: 'inventory/itemByTag',
    config: json('POST', { tag: tags }),
  })

export const identifyProducts = (items: IdentifyRequestItem[]) =>
  inventoryApiRequest<IdentifyResponse>({
    endpoint: 'product/identify',
    config: json('POST', { items } satisfies IdentifyRequest),
  })

export const syncOfflineItems = (
  batches: OfflineReplayBatch[],
  headers?: Record<string, string>,
  signal?: AbortSignal,
) =>
  inventoryApiRequest<{ operationId?: string }>({
    endpoint: 'inventory/offlineItems',
    config: json('POST', batches, headers),
    signal,
    returnRawRequest: true,
  })

export const getGuidedPutAwayLocation = (tag: string, quantity: number) =>
  inventoryApiRequest<{ success: boolean; _id?: string; name?: string; message?: string } | string | null>({
    endpoint: urlPath`location/suggestedLocation/${tag}?quantity=${quantity}`,
    config: { headers: jsonHeaders },
  })

export const getAllLocations = () =>
  inventoryApiRequest<{ label: string; value: string }[]>({ endpoint: 'location/getLocations/all' })
