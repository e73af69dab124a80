import { MultipleBarcodeHandler } from '@/dialogs'

/**
 * The value that the user picks from a code that holds several ("A1,B2"); any other code as it is. Nothing when the
 * user closes the choice.
 */
export async function chooseValue(barcode: string) {
  if (!MultipleBarcodeHandler.checkBarcodeMultiple(barcode)) return barcode
  return new Promise<string | undefined>((resolve) => {
    const dialog = MultipleBarcodeHandler.getRef()
    if (!dialog) return resolve(undefined)
    dialog.showSelection({
      barcode,
      onSelect: (value) => resolve(value || undefined),
      onRequestClose: () => resolve(undefined),
    })
  })
}
