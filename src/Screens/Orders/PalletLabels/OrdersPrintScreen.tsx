/*
 * Turns the route's order id, pallet number and status into a title, a heading colour and a print
 * callback for the shared label page, which runs the print and shows its outcome.
 */
import { useIntl } from 'react-intl'
import { getStatusStyles } from '@/Components/OrderDetailsParts/getStatusStyles'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'
import { PalletLabelPage } from './PalletLabelPage'
import { printOrderLabel } from './palletLabels'

/** Prints the label of the pallet that a goods-out order is being picked onto. */
export function OrdersPrintScreen({ route }: ScreenProps<{ orderId: string; palletNo: string; orderStatus: string }>) {
  const { formatMessage } = useIntl()
  // Without route params the ids become empty texts, while the status stays undefined.
  const { orderId = '', palletNo = '', orderStatus } = route.params ?? {}
  return (
    <PalletLabelPage
      title={formatMessage(messages.orderPalletTitle, { palletNo })}
      color={getStatusStyles(orderStatus).color}
      tag={palletNo}
      print={(selection) => printOrderLabel(selection, orderId)}
    />
  )
}
