export const messages = {
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
  cutOff: {
    id: 'order.alert.cutOff',
    defaultMessage: 'The session ended before these were booked. Scan them again:\n{scans}',
  },
  cutOffUnanswered: {
    id: 'order.alert.cutOffUnanswered',
    defaultMessage: 'The session ended before it was known whether these are booked. Check their lines:\n{scans}',
  },
}
