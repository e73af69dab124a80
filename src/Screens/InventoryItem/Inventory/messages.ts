/**
 * Text ids and English defaults for the inventory list. summary and variants need a value each,
 * items and count, which formatMessage puts in place of the braces.
 */
export const messages = {
  title: { id: 'inventory.title', defaultMessage: 'Inventory' },
  searchPlaceholder: { id: 'inventory.search.placeholder', defaultMessage: 'Search Items' },
  summary: { id: 'inventory.summary', defaultMessage: 'Items: {items}' },
  somethingWentWrong: { id: 'inventory.somethingWentWrong', defaultMessage: 'Something went wrong' },
  empty: { id: 'parentLinkSelect.empty', defaultMessage: 'No items found' },
  variants: { id: 'inventoryListItem.variants', defaultMessage: '{count} Variants' },
}
