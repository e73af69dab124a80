/**
 * The instruction shown when a camera screen gives none itself.
 */
export const messages = {
  instruction: { id: 'scanner.instruction', defaultMessage: 'Scan the barcode!' },
}
