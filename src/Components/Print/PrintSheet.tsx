import { Sheet, type SheetProps } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { useBusy } from '@/utils/useBusy'
import { Print } from './Print'
import type { PrintOrder } from './usePrint'

interface PrintSheetProps extends PrintOrder, Pick<SheetProps, 'isVisible' | 'onRequestClose' | 'title' | 'subtitle'> {
  /** the owner's own print is running */
  isBusy?: boolean
}

/** The print panel in a bottom sheet. */
export function PrintSheet({ isVisible, onRequestClose, isBusy = false, ...shown }: PrintSheetProps) {
  const { title, subtitle, ...order } = useLastShown(isVisible, shown)
  const [isPrinting, whilePrinting] = useBusy()
  return (
    <Sheet
      {...{ isVisible, onRequestClose, title, subtitle }}
      titleType="2xl"
      titleLines={1}
      height={0.95}
      isScrollable={false}
      isLocked={isBusy}
      isBusy={isBusy || isPrinting}
      testID="print-sheet"
    >
      {/* A second tap can reach a sheet that slides away: the owner may book with each print. */}
      <Print
        {...order}
        {...{ whilePrinting }}
        close={onRequestClose}
        onPrintPress={isVisible ? order.onPrintPress : () => {}}
      />
    </Sheet>
  )
}
