export const messages = {
  pellumo: { id: 'home.pellumo', defaultMessage: 'Pellumo' },
  moveInterrupted: { id: 'home.moveInterrupted', defaultMessage: 'Unfinished move' },
  unitsOnTheirWay: {
    id: 'home.unitsOnTheirWay',
    defaultMessage:
      'These were on their way to another location when the app or the session ended. They may be missing from the stock. Open the move to finish it, or to take it off the list if the stock is right:',
  },
  appVersion: { id: 'home.appVersion', defaultMessage: 'App Version {version} ({build})' },
}
