/**
 * The photo field's title when its owner gives no label.
 */
export const messages = { photo: { id: 'photoField.photo', defaultMessage: 'Photo' } }
