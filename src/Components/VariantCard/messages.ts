/**
 * Pairs each card text's translation id with an English fallback.
 */
export const messages = {
  noLocation: { id: 'inventoryItem.noLocation', defaultMessage: 'No location' },
  showOnMap: { id: 'inventoryItem.showOnMap', defaultMessage: 'Show on map' },
}
