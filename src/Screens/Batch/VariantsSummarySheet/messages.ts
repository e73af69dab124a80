export const messages = {
  title: { id: 'variantsSummarySheet.title', defaultMessage: 'Summary' },
  variantsCount: {
    id: 'variantsSummarySheet.variantsCount',
    defaultMessage: '{count, number} {count, plural, one {variant} other {variants}}',
  },
  empty: { id: 'variantsSummarySheet.empty', defaultMessage: 'No variants to show' },
}
