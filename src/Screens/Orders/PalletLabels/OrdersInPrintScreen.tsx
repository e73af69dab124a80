import { useIntl } from 'react-intl'
import type { Delivery, DeliveryPallet } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { getStatusStyles } from '../getStatusStyles'
import { messages } from './messages'
import { PalletLabelPage } from './PalletLabelPage'
import { printDeliveryLabels } from './palletLabels'

interface OrdersInPrintParams {
  order: Delivery
  pallet: DeliveryPallet
  /** a label for each of `palletIds`, in place of the one for `pallet` */
  isPrintAll: boolean
  palletIds: string[]
}

/** Prints the label of one pallet of a delivery, or those of all its pallets. */
export function OrdersInPrintScreen({ route }: ScreenProps<OrdersInPrintParams>) {
  const { formatMessage } = useIntl()
  const { order, pallet, isPrintAll = false, palletIds = [] } = route.params ?? {}
  const deliveryNumber = order?.deliveryNumber ?? ''
  const palletId = pallet?._id ?? ''
  return (
    <PalletLabelPage
      title={
        palletId
          ? formatMessage(messages.deliveryPalletTitle, { orderName: palletId })
          : formatMessage(messages.titleDelivery, { deliveryNumber })
      }
      color={getStatusStyles(order?.status).color}
      tag={isPrintAll || !palletId ? deliveryNumber : palletId}
      print={(selection) =>
        printDeliveryLabels(selection, { palletIds: isPrintAll ? palletIds : [palletId], isPrintAll })
      }
    />
  )
}
