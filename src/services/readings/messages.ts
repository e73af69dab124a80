export const messages = {
  unanswered: {
    id: 'stockCheck.unanswered',
    defaultMessage: 'This count may have arrived. Press Enter again: nothing is counted twice.',
  },
  notTakenBack: {
    id: 'stockCheck.notTakenBack',
    defaultMessage:
      'An earlier try may have arrived. If so, the units that you have removed or moved since are still counted.',
  },
}
