export const messages = {
  headerTitle: {
    id: 'variantSelection.headerTitle',
    defaultMessage:
      'Multiple variants found for scanned items, Please select variants for each item to scan and submit.',
  },
  itemLabel: { id: 'variantSelection.itemLabel', defaultMessage: 'Item: ' },
  totalVariants: { id: 'variantSelection.totalVariants', defaultMessage: 'Total Variants - {count}' },
  prev: { id: 'variantSelection.prev', defaultMessage: 'Prev' },
  next: { id: 'variantSelection.next', defaultMessage: 'Next' },
  submit: { id: 'variantSelection.submit', defaultMessage: 'Submit' },
  itemOfTotal: { id: 'variantSelection.itemOfTotal', defaultMessage: '{current} of {total} item' },
}
