import { orderPageParams, type UnitKey } from '@/api/orders'
import { json, ordersInApiRequest } from '@/api/request'
import { toQuery } from '@/api/toQuery'
import { urlPath } from '@/api/urlPath'
import type { Delivery, DeliveryPallet, ExceptionFlag, OrderInStatus, PagedData, PalletLine } from '@/constants'

type Outcome = { success?: boolean; message?: string }

/** This service says how it went inside `data`, and why not beside it. */
type Reply<Data> = { data?: Data; message?: string } | null

/** What a box-mode enquiry tells of the scanned item's packs. */
interface Packs {
  defaultQuantity?: number
  defaultUnitName?: string
  defaultSecondaryQuantity?: number
  secondaryUnitName?: string
  requiredQuantity?: number
}

const NO_FLAG: ExceptionFlag = { flagColourCode: '', flagColourId: '', flagName: '' }

export const getAllOrdersIn = (offset: number, search: string, sort: string, order: number, status: string) =>
  ordersInApiRequest<PagedData<Delivery>>({
    endpoint: `orders-in/getOrderInList?${toQuery(orderPageParams(offset, search, sort, order, status ? { status } : undefined))}`,
  })

/** A delivery's pallets: those with work left first, then the complete ones in reverse. */
export async function getOrderInDetails(deliveryNumber: string) {
  const answer = await ordersInApiRequest<Reply<DeliveryPallet[]>>({
    endpoint: urlPath`orders-in-items/getOrderInItemList/${deliveryNumber}?forApp=true`,
  })
  if (!Array.isArray(answer?.data)) return answer
  const isComplete = (pallet: DeliveryPallet) => pallet.totalReceivedQty === pallet.totalQty
  const open = answer.data.filter((pallet) => !isComplete(pallet))
  return { ...answer, data: [...open, ...answer.data.filter(isComplete).reverse()] }
}

export const getProductListOnPallet = (deliveryNumber: string, palletId: string) =>
  ordersInApiRequest<Reply<PalletLine[]>>({
    endpoint: urlPath`orders-in-items/getProductListOnEachPalletId/${palletId}/${deliveryNumber}`,
  })

/** Records a scan or, with `isEnquiry`, asks for its pack sizes. With a `unitKey` the quantity counts packs. */
export const ordersInScanItem = (
  tag: string,
  palletId: string,
  deliveryNumber: string,
  quantity: number,
  isEnquiry: boolean,
  unitKey?: UnitKey,
) =>
  ordersInApiRequest<Reply<Packs & { success?: boolean }>>({
    endpoint: `orders-in-items/scanned-orders${isEnquiry ? '?defaultQuantity=true' : ''}`,
    config: json('POST', {
      PalletID: palletId,
      deliveryNumber,
      tag,
      quantity,
      PickDefaultQuantityKey: unitKey,
      location: { locationId: '', locationName: '' },
      hasScannedException: NO_FLAG,
    }),
  })

export const ordersInUpdateFlag = (body: {
  sku: string
  PalletID: string
  deliveryNumber: string
  scannedId: string
  hasScannedException: ExceptionFlag
}) =>
  ordersInApiRequest<Reply<{ success?: boolean }>>({
    endpoint: 'orders-in-items/flag-update-scanned',
    config: json('POST', body),
  })

/** Closes the whole delivery, whatever the path says. */
export const ordersInCloseDelivery = (deliveryNumber: string) =>
  ordersInApiRequest<Reply<{ status?: `${OrderInStatus}` }>>({
    endpoint: 'orders-in-items/close-pallet',
    config: json('POST', { deliveryNumber }),
  })

/** `tag` is a pallet's id or, with `isPrintAll`, the number of the delivery whose pallets all get a label. */
export const orderInPrintPallet = ({
  tag,
  printerName,
  templateName,
  isPrintAll = false,
}: {
  tag: string
  printerName: string
  templateName: string
  isPrintAll?: boolean
}) =>
  ordersInApiRequest<Outcome | null>(
    isPrintAll
      ? {
          endpoint: 'orders-in/PrintPalletOrdersIn',
          config: json('POST', { deliveryNumber: tag, printerName, templateName }),
        }
      : {
          endpoint: 'orders-in/individualPalletIdPrint',
          config: json('POST', { palletId: tag, printerName, templateName, copy: 1 }),
        },
  )

/** The first call of a put-away: what was received on the pallet, in a form that only the inventory service reads. */
export const getPalletContent = (palletId: string) =>
  ordersInApiRequest<Outcome | null>({ endpoint: urlPath`orders-in-items/itemsDetailsViaPalletId/${palletId}` })

/** The last call of a put-away; `orderInPutAway` keeps their order. */
export const markPalletPutAway = (palletId: string) =>
  ordersInApiRequest<unknown>({
    endpoint: urlPath`orders-in-items/updatePalletStatus/${palletId}`,
    config: json('PUT'),
  })
