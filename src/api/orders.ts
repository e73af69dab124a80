import {
  type CustomerOrder,
  type CustomerOrderItem,
  type ExitOrderDetails,
  type KitItem,
  type OrderItemScanEntry,
  type PagedData,
  RESULT_LIST_CHUNK_LENGTH,
} from '@/constants'
import { getAmazonAWSUrl } from './environments'
import { inventoryApiRequest, json, request } from './request'
import { toQuery } from './toQuery'
import { urlPath } from './urlPath'

/** Says that a quantity counts packs of that size, and not items. */
export type UnitKey = 'defaultQuantity' | 'defaultSecondaryQuantity'

/** A goods-out pick, or what custody tells of an entry. */
type AddItemExtra = { palletId?: string; quantity: number; defaultQuantity?: UnitKey } | { shouldFulfill: boolean }

/** The query of one page of any order list. A direction goes only with a sort key. */
export const orderPageParams = (offset: number, search: string, sort: string, order: number, filters?: object) => ({
  limit: RESULT_LIST_CHUNK_LENGTH,
  offset,
  ...(search && { search }),
  ...(sort && { sort, order }),
  ...(filters && { filters: JSON.stringify(filters) }),
})

export const getOrders = (offset: number, search: string, sort: string, order: number, status?: string) =>
  inventoryApiRequest<PagedData<CustomerOrder>>({
    endpoint: `order/orders?${toQuery(orderPageParams(offset, search, sort, order, status ? { status } : undefined))}`,
  })

export const getOrderDetails = (orderId: string) =>
  inventoryApiRequest<CustomerOrderItem[]>({ endpoint: urlPath`order/order/${orderId}` })

/** The line that a code belongs to, for orders whose lines do not all name a tag. */
export const getOrderTagDetails = (orderId: string, tag: string) =>
  inventoryApiRequest<{ success: boolean; message?: string; data?: CustomerOrderItem } | null>({
    endpoint: urlPath`order/order/${orderId}/tag/${tag}`,
  })

/** Records a pick; `locationBarCode` is a location's name. The answer tells how far the line is filled after it. */
export const addItem = (orderId: string, orderItemId: string, locationBarCode?: string, extra?: AddItemExtra) =>
  inventoryApiRequest<{ success: boolean; message?: string; filledQuantity?: number } | string | null>({
    endpoint: urlPath`order/order/add/v2/${orderId}/${orderItemId}`,
    config: json('POST', { locationBarCode, ...extra }),
  })

export const fulfillOrder = (orderId: string) =>
  inventoryApiRequest<{ success: boolean; message?: string } | null>({
    endpoint: urlPath`order/order/fulfill/${orderId}`,
    config: { method: 'POST' },
  })

export const getOrderKitDetails = (kitTag: string) =>
  inventoryApiRequest<KitItem[]>({ endpoint: urlPath`inventorykit/kititems/${kitTag}` })

export const getOrderItemScanHistory = (orderId: string, orderItemId: string) =>
  inventoryApiRequest<OrderItemScanEntry[]>({ endpoint: urlPath`order/scanHistory/${orderId}/${orderItemId}` })

/** An empty answer leaves open whether the pick was put back: the history tells. */
export const postOrderItemPutBack = (entryId: string) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`order/order/orderHistoryPutBack/${entryId}`,
    config: { method: 'POST' },
  })

/** Has the service print a pallet's label or, with `returnZPL`, hand it over as `result`. */
export const ordersPrintPallet = (
  label: { orderId: string; printerName: string; templateName: string; palletNo: string },
  returnZPL = false,
) =>
  inventoryApiRequest<{ result?: string; status?: boolean; message?: string }>({
    endpoint: returnZPL ? '/printer/print-order?returnZPL=true' : '/printer/print-order',
    config: json('POST', label),
  })

export const getExitProcessOrderDetails = (orderId: string) =>
  inventoryApiRequest<{ data: ExitOrderDetails }>({ endpoint: urlPath`order/item/${orderId}` })

/** `filter` is the kind of list: "property", "wristband" or "exit". */
export const exitProcessGetOrders = async (
  offset: number,
  search: string,
  sort: string,
  order: number,
  filters: object | undefined,
  filter: string,
) =>
  request<PagedData<CustomerOrder>>({
    apiUrl: await getAmazonAWSUrl(),
    endpoint: `/prod/orders-out?${toQuery({ filter, ...orderPageParams(offset, search, sort, order, filters) })}`,
  })

/** `finalDestination` is a location's id. Only a `status` that is set means departed. */
export const exitProcessDepartureOrder = async (orderId: string, finalDestination: string) =>
  request<{ status?: boolean }>({
    apiUrl: await getAmazonAWSUrl(),
    endpoint: '/prod/order-out/order-out-complete',
    config: json('POST', { orderId, finalDestination }),
  })
