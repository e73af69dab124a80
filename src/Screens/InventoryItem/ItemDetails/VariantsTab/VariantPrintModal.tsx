/*
 * Fills the shared print sheet with an item's tag and name and, where one is given, its variant.
 */
import { PrintSheet } from '@/Components/Print/PrintSheet'
import type { InventoryRecord, Variant } from '@/constants'
import { selectIsLocalPrinting } from '@/printing/printChoices'
import { encodeGTIN } from '@/scanning/codes/encodeGTIN'
import { useAppSelector } from '@/store'

interface VariantPrintModalProps {
  isVisible: boolean
  onRequestClose: () => void
  item?: InventoryRecord
  variant?: Variant
}

/** Prints the label of one variant; without one, that of the item. */
export function VariantPrintModal({ item, variant, ...sheet }: VariantPrintModalProps) {
  const allowLocalPrinting = useAppSelector(selectIsLocalPrinting)
  // The defaults cover a missing item, so the title falls from name to tag to an empty string.
  const { tag = '', name = '' } = item ?? {}
  // Local printing gets one encoded code, and only with both item and variant. The item's tag and
  // name are spread last and win over the variant's own.
  return (
    <PrintSheet
      {...sheet}
      {...{ tag, name, allowLocalPrinting }}
      title={name || tag}
      localPrintData={item && variant ? [encodeGTIN({ ...variant, tag, name })] : []}
      printVariant={variant}
    />
  )
}
