import type { Ref } from 'react'
import type { MultipleBarcodeRequest } from '@/platform/alert/dialogs'

export interface MultipleBarcodeSelectionHandle {
  showSelection: (request: MultipleBarcodeRequest) => void
}

/** Lets the user pick one of the values found in a scanned code. */
export function MultipleBarcodeSelectionModal(_props: { ref?: Ref<MultipleBarcodeSelectionHandle> }) {
  return null
}
