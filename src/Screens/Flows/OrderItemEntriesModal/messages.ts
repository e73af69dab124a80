/**
 * Holds the texts for the entries of an order item, each as an id with an English default, the
 * shape react-intl's `formatMessage` takes. Translations are looked up by id, so a renamed id
 * shows the default text until the translations are renamed with it.
 */
export const messages = {
  entries: { id: 'orderItemEntries.entries', defaultMessage: 'Entries' },
  noEntriesFound: { id: 'orderItemEntries.noEntriesFound', defaultMessage: 'No entries found for this item.' },
  viewInventoryDetails: { id: 'orderItemEntries.viewInventoryDetails', defaultMessage: 'View Inventory Details' },
  fieldTag: { id: 'orderItemEntries.fieldTag', defaultMessage: 'Tag' },
  fieldLocation: { id: 'orderItemEntries.fieldLocation', defaultMessage: 'Location' },
  fieldGps: { id: 'orderItemEntries.fieldGps', defaultMessage: 'GPS' },
  locate: { id: 'orderItemEntries.locate', defaultMessage: 'Locate' },
  remove: { id: 'orderItemEntries.remove', defaultMessage: 'Remove' },
  deleteConfirmTitle: { id: 'orderItemEntries.deleteConfirmTitle', defaultMessage: 'Delete Entry' },
  deleteConfirmMessage: {
    id: 'orderItemEntries.deleteConfirmMessage',
    defaultMessage: 'Are you sure you want to delete this entry?',
  },
}
