/**
 * Texts of the kit's screen and scan alerts; getFooterData supplies the counter's three values.
 */
export const messages = {
  counter: { id: 'order.detail.kit.counter', defaultMessage: 'KIT {completed}/{total} ({percent}%)' },
  putBackToTheShelf: { id: 'order.alert.putBackToTheShelf', defaultMessage: 'Please put the item back to the shelf.' },
  ok: { id: 'orderKitDetails.ok', defaultMessage: 'OK' },
}
