/**
 * Holds the texts of the item details in three groups, each entry an `id` for the translation and
 * an English `defaultMessage` to fall back on.
 */
export const tabMessages = {
  details: { id: 'itemDetails.tab.details', defaultMessage: 'Details' },
  variants: { id: 'itemDetails.tab.variants', defaultMessage: 'Variants' },
  history: { id: 'itemDetails.tab.history', defaultMessage: 'History' },
}

/**
 * These ids start with `extraInfoSheet`, not `itemDetails`; translations are found by id, so the
 * prefix has to stay.
 */
export const commentMessages = {
  title: { id: 'extraInfoSheet.title', defaultMessage: 'Comment' },
  label: { id: 'extraInfoSheet.label', defaultMessage: 'Comment' },
  placeholder: { id: 'extraInfoSheet.placeholder', defaultMessage: 'Enter Comment' },
  save: { id: 'extraInfoSheet.save', defaultMessage: 'Save' },
}

/**
 * `total` takes a number and picks the noun by it: 1 gives "1 variant", 0 gives "0 variants".
 */
export const variantsMessages = {
  searchPlaceholder: { id: 'itemDetails.variants.searchPlaceholder', defaultMessage: 'Search Items' },
  create: { id: 'itemDetails.variants.create', defaultMessage: 'Create Variant' },
  print: { id: 'itemDetails.variants.print', defaultMessage: 'Print' },
  start: { id: 'itemDetails.variants.start', defaultMessage: 'Search' },
  total: {
    id: 'itemDetails.variants.total',
    defaultMessage: '{total, number} {total, plural, one {variant} other {variants}}',
  },
  empty: { id: 'itemDetails.variants.empty', defaultMessage: 'No variants yet' },
  loadFailed: { id: 'itemDetails.variants.loadFailed', defaultMessage: 'Unable to load variants' },
}
