import { json, ordersInApiRequest } from './request'
import { urlPath } from './urlPath'

type Outcome = { success?: boolean; message?: string }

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
