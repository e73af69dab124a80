/**
 * Texts of the pallet label screens. The name in braces must match the key given to formatMessage,
 * such as palletNo for the order's title.
 */
export const messages = {
  deliveryPalletTitle: { id: 'orderInPrintScreen.ordersInPrintTitle', defaultMessage: 'Pallet ID {orderName}' },
  orderPalletTitle: { id: 'orderInPrintScreen.ordersPrintTitle', defaultMessage: 'Pallet ID {palletNo}' },
  titleDelivery: { id: 'orderInPrintScreen.titleDelivery', defaultMessage: 'Delivery Number {deliveryNumber}' },
  attention: { id: 'orderInPrintScreen.printAttention', defaultMessage: 'Attention' },
  printSuccess: { id: 'orderInPrintScreen.title', defaultMessage: 'Successfully Printed!' },
}
