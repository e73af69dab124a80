export const messages = {
  title: { id: 'Team.scanTeamConfirmTitle', defaultMessage: 'Customer Confirm' },
  codeLabel: { id: 'Team.location', defaultMessage: 'Customer' },
  enter: { id: 'locationRead.enter', defaultMessage: 'Enter' },
  customer: { id: 'scanTeamConfirm.customer', defaultMessage: 'Customer' },
  noCustomerFound: { id: 'scanTeamConfirm.noCustomerFound', defaultMessage: 'No Customer Found.' },
  noNewOrderCreated: { id: 'scanTeamConfirm.noNewOrderCreated', defaultMessage: 'No New Order Created.' },
  mayBeOpened: {
    id: 'scanTeamConfirm.mayBeOpened',
    defaultMessage: 'No reply: the order may have been opened all the same. Check the order list.',
  },
  openedMeanwhile: {
    id: 'scanTeamConfirm.openedMeanwhile',
    defaultMessage: 'Order {orderName} for {customer} was opened. It is in the order list.',
  },
  ok: { id: 'general.Ok', defaultMessage: 'Ok' },
}
