import {
  anyObjectToUrlSearchParams,
  type CustomerOrder,
  type PagedData,
  type PosEvent,
  type PosProductLine,
} from '@/constants'
import { orderPageParams } from './orders'
import { inventoryApiAxiosRequest, inventoryApiRequest, json, posApiRequest } from './request'
import { readToken } from './session'
import { toQuery } from './toQuery'
import { urlPath } from './urlPath'

export interface EventQuery {
  offset?: number
  limit: number
  search?: string
  sort?: string
  order?: number
}

export const getPosEvents = (query: EventQuery) =>
  posApiRequest<{ data: PosEvent[] }>({ endpoint: `event/events?${anyObjectToUrlSearchParams(query)}` })

export const joinPos = (eventId: string) =>
  posApiRequest<unknown>({ endpoint: urlPath`event/join/${eventId}`, config: { method: 'PUT' } })

/** One event's sales and returns. A plain call: it brings its own sign-in, and a failure has no name. */
export const getOrders = async (
  offset: number,
  search: string,
  sort: string,
  order: number,
  status: string | undefined,
  eventId: string,
) =>
  inventoryApiAxiosRequest<PagedData<CustomerOrder>>({
    method: 'GET',
    url: 'order/orders',
    params: orderPageParams(offset, search, sort, order, { eventId, status: status || undefined }),
    headers: { authorization: `Bearer ${(await readToken()) ?? ''}` },
  })

export { getOrderDetails as getPosOrderDetails } from './orders'

/** An order's lines with their money values. */
export const getPosProductItem = (orderId: string) =>
  inventoryApiRequest<PagedData<PosProductLine>>({
    endpoint: `order/orders?${toQuery({ asProductList: true, filters: JSON.stringify({ _id: orderId }) })}`,
  })

/** `success` is false when the service keeps the order. */
export const deleteSpecificPosOrder = (eventId: string, orderId: string) =>
  inventoryApiRequest<{ success: boolean }>({
    endpoint: urlPath`order/specificOrderDelete/${orderId}/${eventId}`,
    config: json('DELETE'),
  })

export const deleteSpecificItemInPosOrder = (eventId: string, orderId: string, lineId: string) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`order/specificItemInOrderDelete/${lineId}/${orderId}/${eventId}`,
    config: json('DELETE'),
  })

/** Closes an order with a signed form. The content type is left to the platform, which adds the boundary. */
export const postSignature = async (orderId: string, form: FormData) =>
  inventoryApiAxiosRequest<unknown>({
    method: 'POST',
    url: urlPath`order/closeOrder/${orderId}`,
    data: form,
    headers: { Cookie: `token=${(await readToken()) ?? ''}` },
  })
