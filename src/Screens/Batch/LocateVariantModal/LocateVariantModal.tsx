import { LocateSheet } from '@/Components/FindItem/LocateSheet'
import type { Variant } from '@/constants'

interface LocateVariantModalProps {
  visible: boolean
  /** the scanned unit; without an inventory id there is nothing to locate */
  item?: { _id?: string; tag?: string; name?: string; variantData?: Variant | null } | null
  /** Called once the reader was told to stop. */
  onRequestClose: () => void
}

/** Finds one scanned unit by the signal of its tag. */
export const LocateVariantModal = ({ visible, item, onRequestClose }: LocateVariantModalProps) => (
  <LocateSheet
    isVisible={visible}
    onRequestClose={() => onRequestClose()}
    title={item?.name || item?.tag}
    height={0.9}
    findItem={
      item?._id ? { id: item._id, barcode: item.tag ?? '', initialSelectedVariant: item.variantData } : undefined
    }
    testID="locate-variant"
  />
)
