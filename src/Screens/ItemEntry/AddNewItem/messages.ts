/**
 * Texts of the new item form and its alerts, each with a translation id and an English default.
 * `noFields` stands in for the form when the tenant has marked no fields for new items.
 */
export const messages = {
  attention: { id: 'addNewItem.attention', defaultMessage: 'Attention' },
  enter: { id: 'addNewItem.enter', defaultMessage: 'Enter' },
  error: { id: 'addNewItem.error', defaultMessage: 'Error' },
  fieldsRequired: { id: 'addNewItem.fieldsRequired', defaultMessage: 'Fields are required!' },
  itemWillBeRemoved: { id: 'addNewItem.itemWillBeRemoved', defaultMessage: 'Your item will be removed!' },
  noFields: {
    id: 'addNewItem.noFields',
    defaultMessage: 'Please go to settings and enable some required fields for new items.',
  },
  somethingWentWrong: { id: 'addNewItem.somethingWentWrong', defaultMessage: 'Something went wrong' },
}
