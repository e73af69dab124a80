import { LocateSheet } from '@/Components/FindItem/LocateSheet'
import type { Variant } from '@/constants'

export interface StockCheckLocateVariantModalProps {
  isVisible: boolean
  /** Carries a value unless the user went back or cleared the variant. */
  onRequestClose: (isFinal?: true) => void
  itemDetails?: {
    item?: { tag?: string; name?: string; backgroundColor?: string }
    variant?: Partial<Variant> | null
  } | null
}

/** Locates one unit of an item, over the whole screen. */
export function StockCheckLocateVariantModal({
  isVisible,
  onRequestClose,
  itemDetails,
}: StockCheckLocateVariantModalProps) {
  const { item, variant } = itemDetails ?? {}
  return (
    <LocateSheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={item?.name || 'Item Details'}
      backgroundColor={item?.backgroundColor}
      findItem={{ barcode: item?.tag ?? '', initialSelectedVariant: variant as Variant | undefined }}
      testID="locate-variant"
    />
  )
}
