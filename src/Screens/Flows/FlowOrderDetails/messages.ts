/**
 * Texts of the order details as react-intl descriptors, each with an English default. `step` takes
 * `index`, counted from 1; `subtitleStepCount` takes `count` and picks the plural, so 1 gives "1
 * step" and 3 gives "3 steps". The kind `disabled` is shown to the user as "Locked".
 */
export const messages = {
  title: { id: 'order.title', defaultMessage: 'Orders' },
  success: { id: 'common.success', defaultMessage: 'Success' },
  orderSteps: { id: 'flowOrderDetails.orderSteps', defaultMessage: 'ORDER STEPS' },
  step: { id: 'flowOrderDetails.step', defaultMessage: 'STEP {index}' },
  subtitleStepCount: {
    id: 'flowOrderDetails.subtitleStepCount',
    defaultMessage: '{count, plural, one {# step} other {# steps}}',
  },
  podButton: { id: 'flowOrderDetails.podButton', defaultMessage: 'POD' },
  fulfillButton: { id: 'flowOrderDetails.fulfillButton', defaultMessage: 'Fulfill' },
  orderFulfilled: { id: 'flowOrderDetails.orderFulfilled', defaultMessage: 'Order fulfilled' },
  statusFulfilled: { id: 'flowOrderDetails.statusFulfilled', defaultMessage: 'Fulfilled' },
  statusProcessing: { id: 'flowOrderDetails.statusProcessing', defaultMessage: 'Processing' },
  statusDisabled: { id: 'flowOrderDetails.statusDisabled', defaultMessage: 'Locked' },
  statusPending: { id: 'flowOrderDetails.statusPending', defaultMessage: 'Pending' },
}
