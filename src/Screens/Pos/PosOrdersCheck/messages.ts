export const messages = {
  title: { id: 'pos.title', defaultMessage: 'POS' },
  sale: { id: 'pos.posOrdersCheckSale', defaultMessage: 'Sale' },
  return: { id: 'pos.posOrdersCheckReturn', defaultMessage: 'Return' },
}
